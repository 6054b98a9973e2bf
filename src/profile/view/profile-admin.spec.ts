/*
 * Runs the form of ProfileAdminComponent against a test gateway whose requests wait until the test
 * answers them, so that typing can fall between the reading and the storing of a save. One test
 * follows changes made by others, one a save whose answer is lost, and the last calls noteChanges
 * directly. For the first two, open builds the component and hands back the helpers that click and
 * type.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, provideRouter } from '@angular/router';
import { of } from 'rxjs';
import { NoticesService } from '../../core/feedback/notices.service';
import type { CurrentUser } from '../../core/member/current-user';
import { UsersService } from '../../core/member/users.service';
import { UnsavedChangesService } from '../../core/navigation/unsaved-changes.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import type { AdminNote, UserProfile } from '../model/user-profile';
import { noteChanges } from './note-changes';
import { ProfileAdminComponent } from './profile-admin.component';
import { ProfilePage } from './profile-page';

/**
 * An undefined id stands for a note that is not stored yet. The author is 3, the viewer in open is
 * 4, so the two can be told apart.
 */
const note = (id: number | undefined, text: string): AdminNote => ({
  id,
  text,
  modifiedUserId: 3,
  modifiedUserFullName: 'Ada Lane',
  modifiedDate: '2020-01-02T00:00:00Z',
});

describe('what administrators write about a member', () => {
  // The blank after K-1 has to outlast a save in which nobody touched the field.
  const profile = {
    id: 7,
    uniqueId: 'K-1 ',
    dateOfBirth: null,
    adminNotes: [note(1, 'Sings')],
    donations: [],
  } as unknown as UserProfile;

  const open = () => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        ProfilePage,
        { provide: ActivatedRoute, useValue: { data: of({ userProfile: profile }) } },
        { provide: EventLogService, useValue: { log: vi.fn() } },
        { provide: NoticesService, useValue: { tell: vi.fn() } },
      ],
    });
    TestBed.inject(UsersService).currentUser.set({ id: 4, firstName: 'Bo', lastName: 'Reed' } as CurrentUser);
    const fixture = TestBed.createComponent(ProfileAdminComponent);
    const element = fixture.nativeElement as HTMLElement;
    // Looks at how a label or text ends, since the name of an icon may stand before the words in a
    // button's text.
    const press = async (name: string) => {
      // Menus open beside the page.
      const buttons = [...document.querySelectorAll('button')];
      buttons
        .find((button) => [button.ariaLabel, button.textContent.trim()].some((text) => text?.endsWith(name)))!
        .click();
      await fixture.whenStable();
    };
    const type = (selector: string, text: string) => {
      const field = element.querySelector<HTMLInputElement>(selector)!;
      field.value = text;
      field.dispatchEvent(new Event('input'));
      field.dispatchEvent(new Event('blur'));
    };
    return { element, fixture, press, type };
  };

  it('stays while others change the profile, and while it is saved', async () => {
    const { element, fixture, press, type } = open();
    await fixture.whenStable();
    type('#viewUserProfileUniqueIdInput', 'K-20');
    await press('addNote');
    type('textarea', 'Cooks');
    // A change to another part of the profile must not reset the form.
    TestBed.inject(ProfilePage).change(7, { userTypes: [] });
    await press('save');
    // The reading before the save finds a second note, and with the next line a birthday, both
    // stored by others.
    const others = [note(1, 'Sings'), note(5, 'Rows')];
    answer('/UserProfile/7', { ...profile, adminNotes: others, dateOfBirth: '1990-05-01' });
    // Typed after 'K-20' was taken for the save, so it may not appear in this request and has to
    // stay in the field.
    type('#viewUserProfileUniqueIdInput', 'K-204');
    await press('more');
    await press('edit');
    type('textarea', 'Sings bass');

    const saved = answer('/UserProfile/7/updateAdminData', true).request.body as UserProfile;
    expect([saved.uniqueId, saved.dateOfBirth?.slice(0, 10)]).toEqual(['K-20', '1990-05-01']);
    expect(saved.adminNotes.map(({ text }) => text)).toEqual(['Sings', 'Rows', 'Cooks']);
    answer('/UserProfile/7', { ...profile, uniqueId: 'K-20', adminNotes: [...others, note(6, 'Cooks')] });
    await fixture.whenStable();
    expect(element.querySelector<HTMLInputElement>('#viewUserProfileUniqueIdInput')!.value).toBe('K-204');
    expect(element.textContent).toContain('Rows');

    await press('save');
    answer('/UserProfile/7', { ...profile, uniqueId: 'K-20', adminNotes: [...others, note(6, 'Cooks')] });
    const { adminNotes } = requestTo('/UserProfile/7/updateAdminData').request.body as UserProfile;
    // The edited note now bears the viewer's 4. 'Cooks' has the stored 3, since the note from the
    // second reading took the place of the one written here.
    expect(adminNotes.map(({ id, text, modifiedUserId }) => [id, text, modifiedUserId])).toEqual([
      [1, 'Sings bass', 4],
      [5, 'Rows', 3],
      [6, 'Cooks', 3],
    ]);
  });

  it('is stored once, also when the answer to the first save was lost', async () => {
    const { fixture, press, type } = open();
    await fixture.whenStable();
    // The stored 'K-1 ' differs from its trimmed form, yet counts as no change.
    expect(TestBed.inject(UnsavedChangesService).exist()).toBe(false);
    await press('addNote');
    type('textarea', 'Cooks');
    await press('save');
    answer('/UserProfile/7', profile);
    requestTo('/UserProfile/7/updateAdminData').error(new ProgressEvent('error'));
    await fixture.whenStable();
    await press('save');
    const stored = [note(1, 'Sings'), { ...note(6, 'Cooks'), modifiedUserId: 4 }];
    answer('/UserProfile/7', { ...profile, adminNotes: stored });
    // 'Cooks' is found in the fresh reading by its text and goes out with 6, where without an id
    // it would be stored a second time.
    const { adminNotes, uniqueId } = requestTo('/UserProfile/7/updateAdminData').request.body as UserProfile;
    expect(uniqueId).toBe('K-1 ');
    expect(adminNotes.map(({ id, text }) => [id, text])).toEqual([
      [1, 'Sings'],
      [6, 'Cooks'],
    ]);
  });

  it('is told to analytics by what became of each note', () => {
    // Note 1 stays the same and is told nowhere; 2 has new words, 3 and 4 are gone.
    const before = [note(1, 'Sings'), note(2, 'Cooks'), note(3, 'Old'), note(4, 'Older')];
    const after = [note(1, 'Sings'), note(2, 'Bakes'), note(undefined, 'Runs'), note(undefined, 'Reads')];
    const by = 'Modified by(UserId): 4, Modified date: today';
    // Three blanks stand before the second added note: one ends the separator, and two frame the
    // place of the missing heading.
    expect(noteChanges(before, after, 4, () => 'today')).toBe(
      ` *Added admin notes: Text: Runs, ${by} |   Text: Reads, ${by} ` +
        ` *Edited admin notes: Note Id: 2, New Text: Bakes, ${by} ` +
        ' *Deleted admin notes ids: 3, 4',
    );
  });
});
