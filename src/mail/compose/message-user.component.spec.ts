import { HttpTestingController } from '@angular/common/http/testing';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { MAT_DIALOG_DATA } from '@angular/material/dialog';
import { provideRouter, Router } from '@angular/router';
import { of } from 'rxjs';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { UnsavedChangesService } from '../../core/navigation/unsaved-changes.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { eventually } from '../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import type { AdminMessageDto, AdminMessageDtoForSend } from '../model/admin-message';
import type { SurveyInvitation } from './message-draft';
import { MessageUserComponent } from './message-user.component';

const stored: AdminMessageDto = {
  id: 7,
  internalName: 'Supper',
  replyEmailAddress: '',
  imageUrl: null,
  adminMessageTranslations: { 1: { subject: 'Supper is served', bodyTitle: '', bodyText: '<p>Come!</p>' } },
};
const languages = [
  { sharedLanguageId: 1, title: 'English', isShow: true },
  { sharedLanguageId: 2, title: 'עברית', isShow: true },
];

describe('MessageUserComponent', () => {
  let fixture: ComponentFixture<MessageUserComponent>;
  let page: HTMLElement;

  // The editor waits until it has been laid out.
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
  afterEach(() => vi.unstubAllGlobals());

  const open = async (address: string, invitation?: SurveyInvitation) => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([{ path: '**', children: [] }]),
        { provide: EventLogService, useValue: { log: vi.fn() } },
        {
          provide: LanguageService,
          useValue: {
            translate: (key: string) => key,
            translateMany: (keys = '') => keys,
            defaultSharedLanguageId: () => 1,
            currentLanguage: () => 1,
            currentCulture: () => 'en',
            languages: () => languages,
            getLanguagesForAdmin: () => of(languages),
          },
        },
        ...(invitation ? [{ provide: MAT_DIALOG_DATA, useValue: invitation }] : []),
      ],
    });
    await TestBed.inject(Router).navigateByUrl(address);
    fixture = TestBed.createComponent(MessageUserComponent);
    page = fixture.nativeElement as HTMLElement;
    fixture.detectChanges();
  };
  const type = (selector: string, text: string) => {
    const field = page.querySelector<HTMLInputElement>(selector)!;
    field.value = text;
    field.dispatchEvent(new Event('input'));
    field.dispatchEvent(new Event('blur'));
  };
  const press = async (id: string) => {
    page.querySelector<HTMLElement>(`#${id}`)!.click();
    await fixture.whenStable();
  };
  const errors = () =>
    [...page.querySelectorAll('message-problem .error')].map((error) => error.lastChild?.textContent?.trim());

  it('keeps what is written for a group with that group, when typing pauses and when the page is left in a hurry', async () => {
    await open('/groups/42/messaging/message-users');
    await eventually(() => answer('/groups/42/distribution-lists/mailing-view', []));
    answer('/groups/42/admin-messages', stored);
    await eventually(() => expect(page.querySelector('#messageUserSubjectInput')).toBeTruthy());

    const subject = page.querySelector<HTMLInputElement>('#messageUserSubjectInput')!;
    subject.dispatchEvent(new Event('blur'));
    type('#messageUserMessageNameInput', ' Supper ');
    type('#messageUserFromEmailInput', 'no address');
    type('#messageUserFromEmailInput', 'a@b.example');
    answer('/groups/42/admin-messages', stored);
    expect(answer('/groups/42/admin-messages/0', 8).request.body).toEqual({
      id: 7,
      key: 'replyEmailAddress',
      value: 'a@b.example',
    });

    const write = (text: string) => {
      subject.value = text;
      subject.dispatchEvent(new Event('input'));
    };
    write('Supper is');
    await eventually(() => answer('/groups/42/admin-messages/translation', 8));
    write('Supper is late');
    await TestBed.inject(Router).navigateByUrl('/admin/mail/message-users');
    fixture.destroy();
    const draft = answer('/groups/42/admin-messages/translation', 8).request.body as AdminMessageDtoForSend;
    expect([draft.id, draft.groupId, draft.adminMessageTranslations['1']?.subject]).toEqual([8, 42, 'Supper is late']);
  });

  it('shows that the back end does not take what was written, and holds the page meanwhile', async () => {
    await open('/admin/mail/message-users');
    await eventually(() => answer('/distribution-lists/mailing-view', []));
    answer('/admin-messages', stored);
    await eventually(() => expect(page.querySelector('#messageUserMessageNameInput')).toBeTruthy());
    const hasChanges = () => TestBed.inject(UnsavedChangesService).exist();
    type('#messageUserMessageNameInput', 'Lunch');
    answer('/admin-messages', stored);
    expect(hasChanges()).toBe(false);
    const told = vi.spyOn(TestBed.inject(ZnErrorsService), 'notifyZnApiResponseWrapperError');
    requestTo('/admin-messages/0').flush(null, { status: 400, statusText: '' });
    expect(hasChanges()).toBe(true);
    await fixture.whenStable();
    expect(told).not.toHaveBeenCalled();
    expect(page.querySelector('.save-bar [role=status]')?.textContent).toContain('draftNotSaved');
    // Another try is no success yet.
    type('#messageUserMessageNameInput', 'Lunch');
    expect(hasChanges()).toBe(true);
    answer('/admin-messages/0', 7);
    expect(hasChanges()).toBe(false);
  });

  it('replaces what somebody else has written meanwhile only when told to', async () => {
    await open('/admin/mail/message-users');
    await eventually(() => answer('/distribution-lists/mailing-view', []));
    answer('/admin-messages', { ...stored, imageUrl: 'supper.png' });
    await eventually(() => expect(page.querySelector('#messageUserMessageNameInput')).toBeTruthy());
    const choose = async (key: string) => {
      const buttons = () => [...document.querySelectorAll<HTMLElement>('zn-approve-dialog button')];
      await eventually(() =>
        buttons()
          .find(({ textContent }) => textContent.trim() === key)!
          .click(),
      );
      await eventually(() => expect(document.querySelector('zn-approve-dialog')).toBeNull());
    };
    const theirs = { ...stored, id: 9, internalName: 'Picnic', replyEmailAddress: 'c@d.example' };
    type('#messageUserMessageNameInput', 'Lunch');
    type('#messageUserSubjectInput', 'Lunch is served');
    [...page.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === 'RemoveImage')!.click();
    // Several changes at once are one question, and none of them is left over.
    answer('/admin-messages', theirs);
    await choose('draftGoOn');
    TestBed.inject(HttpTestingController).expectNone(({ url }) => url.endsWith('/admin-messages'));
    expect(page.querySelector<HTMLInputElement>('#messageUserMessageNameInput')!.value).toBe('Picnic');

    type('#messageUserSubjectInput', 'Bring a rug');
    answer('/admin-messages', { ...theirs, internalName: 'Regatta' });
    await choose('replaceUpperCase');
    const sent = ['/admin-messages/0', '/admin-messages/0', '/admin-messages/translation'].map(
      (path) => answer(path, 9).request.body as object,
    );
    expect(sent).toMatchObject([
      { id: 9, value: 'Picnic' },
      { id: 9, value: 'c@d.example' },
      { id: 9, adminMessageTranslations: { 1: { subject: 'Bring a rug' } } },
    ]);
  });

  it('sends nothing before it is complete, and then to the chosen list', async () => {
    await open('/admin/mail/message-users');
    await eventually(() => answer('/distribution-lists/mailing-view', [{ id: 3, name: 'Staff' }]));
    answer('/admin-messages', { ...stored, adminMessageTranslations: null });
    await eventually(() => expect(page.querySelector('#messageUserSendButton')).toBeTruthy());
    await press('messageUserSendButton');
    expect(errors()).toEqual(['chooseList', 'requiredSubject', 'requiredContent', 'emailIsRequired']);
    await press('messageUserPreviewButton');
    expect(errors()).toEqual(['requiredSubject', 'requiredContent']);
  });

  it('lets a page of surveys send its invitations, and keeps nothing of them', async () => {
    const send = vi.fn(() => of(true));
    await open('/admin/surveys', { surveyId: 's1', programId: 'p1', send });
    await eventually(() => expect(page.querySelector('#button-text')).toBeTruthy());
    type('#messageUserSubjectInput', 'Three questions');
    await press('messageUserSendButton');
    expect(errors()).toEqual([
      'surveys_RequiredRecipients',
      'requiredContent',
      'surveys_RequiredTemplateButtonText',
      'emailIsRequired',
    ]);
    fixture.destroy();
    expect(() => requestTo('/admin-messages/translation')).toThrow();
  });
});
