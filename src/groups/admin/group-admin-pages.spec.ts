/*
 * Runs three administration pages in the test bed and checks what they send when the stored state
 * has changed since they were opened. A save first fetches that state again and only then sends
 * the merged values, so a test answers the same address several times and the order of the answers
 * matters. What is typed between two answers stands for work done while a save is under way.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NoticesService } from '../../core/feedback/notices.service';
import { GroupType } from '../../core/groups/group';
import type { Label } from '../../core/labels/label';
import { UsersService } from '../../core/member/users.service';
import { UnsavedChangesService } from '../../core/navigation/unsaved-changes.service';
import { answer, provideTestGateway } from '../../testing/gateway';
import { GroupAdminDetailsComponent } from './details/group-admin-details.component';
import { GroupAdminMembersComponent } from './members/group-admin-members.component';
import { GroupAdminSettingsComponent } from './settings/group-admin-settings.component';
import type { UserTypePermissionUpdate } from './settings/group-rights';

describe('a group that two administrators change at once', () => {
  // Gives components an observer that does nothing, for a test environment that may have none.
  beforeEach(() =>
    vi.stubGlobal(
      'ResizeObserver',
      class {
        observe = vi.fn();
        unobserve = vi.fn();
        disconnect = vi.fn();
      },
    ),
  );

  // Signs in a user and goes to the address before the component is created, because the pages
  // take their group, here 15, from the address. The catch-all route lets the navigation succeed
  // without real pages.
  const open = async (component: Type<unknown>) => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([{ path: '**', children: [] }]),
        { provide: NoticesService, useValue: { tell: vi.fn() } },
      ],
    });
    TestBed.inject(UsersService).currentUser.set({ id: 5, isSchoolAdmin: true } as never);
    await TestBed.inject(Router).navigateByUrl('/groups/15/admin');
    const fixture = TestBed.createComponent(component);
    const element = fixture.nativeElement as HTMLElement;
    fixture.detectChanges();
    return {
      element,
      // Parts of the pages wait for lists of their own all the time.
      settle: async () => {
        // Lets waiting promises finish before the tick renders their results.
        await new Promise((resolve) => setTimeout(resolve));
        TestBed.tick();
      },
      save: () => element.querySelector<HTMLElement>('.save-bar .btn.primary')!.click(),
      type: (selector: string, text: string) => {
        const field = element.querySelector<HTMLInputElement>(selector)!;
        field.value = text;
        // Angular's forms take over a text on this event; setting the value alone would leave the
        // control unchanged.
        field.dispatchEvent(new Event('input'));
      },
    };
  };
  const hasChanges = () => TestBed.inject(UnsavedChangesService).exist();

  it('keeps the details of both, and what is typed while they are saved', async () => {
    const details = { id: 15, name: 'Rowing', website: null, description: '<p>Boats</p>' };
    const { element, save, settle, type } = await open(GroupAdminDetailsComponent);
    answer('/groups/15/admin/details', details);
    await settle();
    const name = '#-group-name';
    type(name, 'Rowers');
    save();
    // Answers the fetch that precedes the save: somebody else has changed the description
    // meanwhile.
    answer('/groups/15/admin/details', { ...details, description: '<p>Oars</p>' });
    // Typed after the update has left, so it must not appear in that request.
    type(name, 'Rowers of 1990');
    const stored = { ...details, name: 'Rowers', description: '<p>Oars</p>' };
    const { request } = answer('/groups/15/admin/details', stored);
    // The name comes from this form as it was at the click, the description from the other
    // administrator.
    expect(JSON.parse((request.body as FormData).get('json') as string)).toMatchObject({
      name: 'Rowers',
      description: '<p>Oars</p>',
    });
    await settle();
    // The answer says "Rowers", yet the longer text stays in the field and still counts as
    // unsaved.
    expect([element.querySelector<HTMLInputElement>(name)!.value, hasChanges()]).toEqual(['Rowers of 1990', true]);
    save();
    answer('/groups/15/admin/details', stored);
    answer('/groups/15/admin/details', { ...stored, name: 'Rowers of 1990' });
    // The second save sends the remaining text, after which nothing is left to save.
    expect(hasChanges()).toBe(false);
  });

  it('keeps an administrator whom somebody else has named, and no place that was taken out', async () => {
    const { element, save, settle, type } = await open(GroupAdminMembersComponent);
    // The back end numbers places anew each time.
    let lastId = 0;
    // One load of this page takes three requests. Oslo gets id 1 in the first answer, 2 in the
    // second and 3 in the third.
    const answerWith = (...admins: object[]) => {
      const locations = [{ id: ++lastId, formattedAddress: 'Oslo' }];
      answer('/groups/15/admin/member-filters', { userTypeIds: [1], locations });
      answer('/GeneralSettings/active-additional-settings', []);
      answer('/groups/15/taggable-users/type/3', admins);
    };
    const [ann, bo] = [
      { id: 5, firstName: 'Ann', lastName: 'Lee' },
      { id: 6, firstName: 'Bo', lastName: 'Reed' },
    ];
    answerWith(ann);
    await settle();
    answer('/UserTypes', [{ id: 1, eTranslationId: 52 }]);
    await settle();
    type('zn-location input', '');
    save();
    // The state fetched for the save now has Bo as well, and Oslo under its new id.
    answerWith(ann, bo);
    // Oslo was taken out as id 1 and comes back as id 2, so it has to be recognised by something
    // other than its id. Bo is kept although this form never held him.
    expect(answer('/groups/15/admin/member-filters', true).request.body).toMatchObject({
      groupAdminIds: [5, 6],
      locations: [],
      userTypeIds: [1],
    });
    expect(hasChanges()).toBe(false);
    // After the save the header and the three lists are fetched again, which brings Bo onto the
    // page.
    answer('/groups/15/header', { actions: [], labels: [], isGroupAdmin: true });
    answerWith(ann, bo);
    await settle();
    expect(element.textContent).toContain('Bo Reed');
  });

  it('keeps a label that somebody else has given, and one that is written while the settings are saved', async () => {
    const sport = { id: 1, name: 'Sport' };
    const { element, save, settle, type } = await open(GroupAdminSettingsComponent);
    const settings = { groupPrivacyType: 0, groupPrivacyInviteType: null, groupAccessType: 0, groupType: 0 };
    // Leaving the field is what turns the typed text into a label.
    const addLabel = (name: string) => {
      type('labels-control input', name);
      element.querySelector('labels-control input')!.dispatchEvent(new Event('blur'));
    };
    answer('/groups/15/admin/settings', { ...settings, groupLabels: [sport] });
    await settle();
    addLabel('Boats');
    save();
    answer('/groups/15/admin/settings', { ...settings, groupLabels: [sport, { id: 2, name: 'Music' }] });
    // The request is already on its way, so this label has to wait for the next save.
    addLabel('Oars');
    const { groupLabels } = answer('/groups/15/admin/settings', settings).request.body as { groupLabels: Label[] };
    // Stored labels come first, with Music from the other administrator among them, then the one
    // added here.
    expect(groupLabels.map(({ name }) => name)).toEqual(['Sport', 'Music', 'Boats']);
    const stored = groupLabels.map((label, index) => ({ ...label, id: index + 1 }));
    // A further answer after the save, in which Boats has received id 3.
    answer('/groups/15/admin/settings', { ...settings, groupLabels: stored });
    await settle();
    expect(hasChanges()).toBe(true);
    const labels = () =>
      [...element.querySelectorAll('labels-control mat-chip-row')].map((chip) =>
        chip.textContent.replace('cancel', ''),
      );
    // Music is stored but not yet shown, because the form still holds the unsaved Oars.
    expect(labels()).toEqual(['Sport', 'Boats', 'Oars']);
    save();
    answer('/groups/15/admin/settings', { ...settings, groupLabels: stored });
    answer('/groups/15/admin/settings', settings);
    expect(hasChanges()).toBe(false);
    await settle();
    // With nothing unsaved left, the page shows the merged labels, those of the stored state
    // before the new one.
    expect(labels()).toEqual(['Sport', 'Music', 'Boats', 'Oars']);
  });

  it('hides a page from an affiliation beside the one that somebody else has hidden', async () => {
    const { element, settle } = await open(GroupAdminSettingsComponent);
    // Answers with two rights, Jobs with id 0 and Album with id 1, both active except the one
    // named as hidden.
    const rights = (hidden?: string) => {
      const view = ['Jobs', 'Album'].map((name, id) => ({
        id,
        translationKeyEnum: name,
        eUserActionEnum: name,
        isActivated: name !== hidden,
      }));
      answer('/groups/15/admin/permissions', [{ id: 1, translationKey: 'alumni', membersCount: 3, actions: { view } }]);
    };
    answer('/groups/15/admin/settings', { groupType: 0 });
    await settle();
    rights();
    await settle();
    element.querySelector<HTMLElement>('zn-user-type-edit-permission td button')!.click();
    await settle();
    // Looked up in the whole document, since a dialog is attached outside the component's element.
    const dialog = document.querySelector('zn-checkbox-list-dialog')!;
    // The second box belongs to Album, which is thereby switched off.
    dialog.querySelectorAll('input')[1]!.click();
    dialog.querySelector<HTMLElement>('.btn.primary')!.click();
    // Fetched again before saving; by now somebody else has hidden Jobs.
    rights('Jobs');
    const { actions } = answer('/groups/15/admin/permissions', true).request.body as UserTypePermissionUpdate;
    // Both are sent as inactive, one from each administrator. The ids sent are the names of the
    // rights and not their numbers 0 and 1.
    expect(actions.map(({ id, isActivated }) => [id, isActivated])).toEqual([
      ['Jobs', false],
      ['Album', false],
    ]);
  });

  it('saves the settings where the back end leaves out empty lists', async () => {
    const { save, settle } = await open(GroupAdminSettingsComponent);
    // The labels are absent and the links null, yet the page has to load, and the request must
    // carry an empty list of labels.
    const settings = { groupType: GroupType.Premium, socialMediaLinks: null };
    answer('/groups/15/admin/settings', settings);
    await settle();
    save();
    answer('/groups/15/admin/settings', settings);
    const { request } = answer('/groups/15/admin/settings', settings);
    expect(JSON.parse(request.serializeBody() as string)).toMatchObject({ groupLabels: [] });
  });
});
