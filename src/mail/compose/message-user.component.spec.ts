import { HttpTestingController } from '@angular/common/http/testing';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { MAT_DIALOG_DATA } from '@angular/material/dialog';
import { By } from '@angular/platform-browser';
import { provideRouter, Router } from '@angular/router';
import { of } from 'rxjs';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { UnsavedChangesService } from '../../core/navigation/unsaved-changes.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { ImageSelectAndCropComponent } from '../../shared/files/image-select-and-crop.component';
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
  const removeBanner = () =>
    [...page.querySelectorAll('button')].find(({ textContent }) => textContent.trim() === 'RemoveImage')!.click();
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
  const choose = async (key: string) => {
    const buttons = () => [...document.querySelectorAll<HTMLElement>('zn-approve-dialog button')];
    await eventually(() =>
      buttons()
        .find(({ textContent }) => textContent.trim() === key)!
        .click(),
    );
    await eventually(() => expect(document.querySelector('zn-approve-dialog')).toBeNull());
    // The fields are those of the message that was chosen.
    fixture.detectChanges();
  };
  const errors = () =>
    [...page.querySelectorAll('message-problem .error')].map((error) => error.lastChild?.textContent?.trim());
  /** The fields that are marked as wrong, each with what describes it. */
  const marked = () =>
    [...page.querySelectorAll('[aria-invalid=true]')].map((field) => {
      const ids = field.getAttribute('aria-describedby')!.split(' ');
      return `${field.id}: ${ids.map((id) => page.querySelector(`#${id}`)?.lastChild?.textContent?.trim()).join()}`;
    });

  it('keeps what is written for a group with that group, when typing pauses and when the page is left in a hurry', async () => {
    await open('/groups/42/messaging/message-users');
    await eventually(() => answer('/groups/42/distribution-lists/mailing-view', []));
    answer('/groups/42/admin-messages', stored);
    await eventually(() => expect(page.querySelector('#messageUserSubjectInput')).toBeTruthy());

    const subject = page.querySelector<HTMLInputElement>('#messageUserSubjectInput')!;
    subject.dispatchEvent(new Event('blur'));
    type('#messageUserMessageNameInput', ' Supper ');
    expect(TestBed.inject(EventLogService).log).not.toHaveBeenCalled();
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
    const kept = { ...stored, id: 8, replyEmailAddress: 'a@b.example' };
    write('Supper is');
    await eventually(() => answer('/groups/42/admin-messages', kept));
    answer('/groups/42/admin-messages/translation', 8);
    write('Supper is late');
    await TestBed.inject(Router).navigateByUrl('/admin/mail/message-users');
    fixture.destroy();
    // Until they are stored, the last words would go with the window or the member.
    const mayLeave = vi.fn();
    TestBed.inject(UnsavedChangesService).mayLeave('/').subscribe(mayLeave);
    expect([mayLeave.mock.calls, TestBed.inject(UnsavedChangesService).exist()]).toEqual([[], true]);
    // Whoever comes back at once reads them as well: until then the page asks for nothing.
    await TestBed.inject(Router).navigateByUrl('/groups/42/messaging/message-users');
    TestBed.createComponent(MessageUserComponent).detectChanges();
    const theirs = { subject: 'ארוחת ערב', bodyTitle: '', bodyText: '' };
    const texts = { ...stored.adminMessageTranslations, 2: theirs };
    await eventually(() => answer('/groups/42/admin-messages', { ...kept, adminMessageTranslations: texts }));
    const draft = answer('/groups/42/admin-messages/translation', 8).request.body as AdminMessageDtoForSend;
    expect([draft.id, draft.groupId, draft.adminMessageTranslations['1']?.subject]).toEqual([8, 42, 'Supper is late']);
    expect(draft.adminMessageTranslations['2']).toEqual(theirs);
    await eventually(() => answer('/groups/42/admin-messages', { ...kept, ...draft }));
    expect(TestBed.inject(UnsavedChangesService).exist()).toBe(false);
    answer('/groups/42/admin-messages', { ...kept, ...draft });
  });

  it('shows that the back end does not take what was written, and holds the page meanwhile', async () => {
    await open('/admin/mail/message-users');
    await eventually(() => answer('/distribution-lists/mailing-view', []));
    answer('/admin-messages', stored);
    await eventually(() => expect(page.querySelector('#messageUserMessageNameInput')).toBeTruthy());
    const hasChanges = () => TestBed.inject(UnsavedChangesService).exist();
    type('#messageUserMessageNameInput', 'Lunch');
    answer('/admin-messages', stored);
    expect(hasChanges()).toBe(true);
    const told = vi.spyOn(TestBed.inject(ZnErrorsService), 'notifyZnApiResponseWrapperError');
    requestTo('/admin-messages/0').flush(null, { status: 400, statusText: '' });
    expect(hasChanges()).toBe(true);
    await fixture.whenStable();
    expect(told).not.toHaveBeenCalled();
    expect(page.querySelector('.save-bar [role=status]')?.textContent).toContain('draftNotSaved');
    // Another try is no success yet.
    type('#messageUserMessageNameInput', 'Lunch');
    answer('/admin-messages', stored);
    await fixture.whenStable();
    expect(page.querySelector('.save-bar [role=status]')?.textContent).toContain('draftNotSaved');
    answer('/admin-messages/0', 7);
    await fixture.whenStable();
    expect(page.querySelector('.save-bar [role=status]')?.textContent).not.toContain('draftNotSaved');
    expect(hasChanges()).toBe(false);
    await eventually(() => answer('/admin-messages', { ...stored, internalName: 'Lunch' }));
  });

  it('replaces what somebody else has written meanwhile only when told to', async () => {
    await open('/admin/mail/message-users');
    await eventually(() => answer('/distribution-lists/mailing-view', []));
    answer('/admin-messages', { ...stored, imageUrl: 'supper.png' });
    await eventually(() => expect(page.querySelector('#messageUserMessageNameInput')).toBeTruthy());
    const next = (internalName: string): AdminMessageDto => ({
      id: 9,
      internalName,
      replyEmailAddress: 'c@d.example',
      imageUrl: null,
      adminMessageTranslations: { 1: { subject: internalName, bodyTitle: '', bodyText: '' } },
    });
    type('#messageUserMessageNameInput', 'Lunch');
    type('#messageUserSubjectInput', 'Lunch is served');
    removeBanner();
    // Several changes at once are one question, and none of them is left over.
    answer('/admin-messages', next('Picnic'));
    await choose('draftGoOn');
    answer('/admin-messages', next('Picnic'));
    TestBed.inject(HttpTestingController).expectNone(({ method }) => method !== 'GET');
    expect(page.querySelector<HTMLInputElement>('#messageUserMessageNameInput')!.value).toBe('Picnic');

    // Closed without an answer, the question comes again with the next change, but not because a field is left.
    type('#messageUserSubjectInput', 'Bring a chair');
    answer('/admin-messages', next('Regatta'));
    const subject = page.querySelector<HTMLInputElement>('#messageUserSubjectInput')!;
    subject.dispatchEvent(new Event('blur'));
    await choose('close');
    subject.dispatchEvent(new Event('blur'));
    TestBed.inject(HttpTestingController).expectNone(({ url }) => url.endsWith('/admin-messages'));
    expect(subject.value).toBe('Bring a chair');
    expect(page.querySelector('.save-bar [role=status]')?.textContent).toContain('draftNotSaved');
    type('#messageUserSubjectInput', 'Bring a rug');
    answer('/admin-messages', next('Regatta'));
    await choose('replaceUpperCase');
    answer('/admin-messages', next('Regatta'));
    const sent = ['/admin-messages/translation', '/admin-messages/0'].map(
      (path) => answer(path, 9).request.body as object,
    );
    expect(sent).toMatchObject([
      { id: 9, adminMessageTranslations: { 1: { subject: 'Bring a rug' } } },
      { id: 9, value: 'Picnic' },
    ]);
  });

  const letter = { subject: 'Supper is served', bodyTitle: '', bodyText: '<p>Come on Friday!</p>' };
  it.each([
    [
      'has worked on every text',
      letter,
      { subject: 'Lunch', bodyText: '<p>Please come on Friday! Bring a chair.</p>' },
      0,
    ],
    ['has written the word to its end', { subject: 'Sup' }, { subject: 'Supper is served' }, 0],
    ['has begun the next message', letter, { subject: 'Regatta', bodyText: '<p>Rowers wanted.</p>' }, 1],
    ['has changed the same text', letter, { ...letter, bodyTitle: 'Welcome!' }, 1],
    ['has begun an empty draft, too', null, { subject: 'Regatta' }, 0],
    ['has begun it in the same place', null, { bodyTitle: 'Regatta' }, 1],
    ['has made a word of it bold', { bodyTitle: 'Our boats' }, { bodyTitle: 'Our <b>boats</b>' }, 1],
    ['has left blank lines there', { bodyText: '<p>&nbsp;</p>' }, { bodyText: '<p>&nbsp;</p>' }, 0],
    ['has put a picture there', null, { bodyTitle: '<img src="a.png">' }, 1],
    ['has left a picture there', { bodyText: '<img src="a.png">' }, { bodyText: '<img src="a.png">' }, 0],
  ])('asks only where one of two versions has to go: somebody else %s', async (_, before, now, questions) => {
    await open('/admin/mail/message-users');
    await eventually(() => answer('/distribution-lists/mailing-view', []));
    const draft = (texts: object | null) => ({ ...stored, adminMessageTranslations: texts && { 1: texts } });
    answer('/admin-messages', draft(before));
    await eventually(() => expect(page.querySelector('#txtBodyTitle')).toBeTruthy());
    type('#txtBodyTitle', 'Hello!');
    answer('/admin-messages', draft(now));
    expect(document.querySelectorAll('zn-approve-dialog')).toHaveLength(questions);
    expect(TestBed.inject(HttpTestingController).match(({ method }) => method === 'PATCH')).toHaveLength(1 - questions);
  });

  it.each([
    ['replaceUpperCase', 'Hello!'],
    ['draftGoOn', 'Welcome back!'],
  ])('decides only about the text in question: %s', async (key, bodyTitle) => {
    await open('/admin/mail/message-users');
    await eventually(() => answer('/distribution-lists/mailing-view', []));
    answer('/admin-messages', stored);
    await eventually(() => expect(page.querySelector('#txtBodyTitle')).toBeTruthy());
    const read = (changes: object) => {
      const texts = { ...stored.adminMessageTranslations![1], bodyTitle: 'Welcome!', ...changes };
      answer('/admin-messages', { ...stored, adminMessageTranslations: { 1: texts } });
    };
    type('#txtBodyTitle', 'Hello!');
    type('#messageUserMessageNameInput', 'Lunch');
    read({});
    await choose(key);
    // Somebody has gone on writing until the answer.
    read({ bodyTitle: 'Welcome back!', subject: 'Supper is late' });
    const values = ['#txtBodyTitle', '#messageUserMessageNameInput', '#messageUserSubjectInput'].map(
      (selector) => page.querySelector<HTMLInputElement>(selector)!.value,
    );
    expect(values).toEqual([bodyTitle, 'Lunch', 'Supper is late']);
  });

  it('changes in the draft only what was written here, and shows what others have written', async () => {
    await open('/admin/mail/message-users');
    await eventually(() => answer('/distribution-lists/mailing-view', []));
    answer('/admin-messages', stored);
    await eventually(() => expect(page.querySelector('#messageUserSubjectInput')).toBeTruthy());
    const bodyTitle = page.querySelector<HTMLInputElement>('#txtBodyTitle')!;
    const texts = () =>
      (answer('/admin-messages/translation', 7).request.body as AdminMessageDtoForSend).adminMessageTranslations;
    const read = (adminMessageTranslations: object) =>
      eventually(() => answer('/admin-messages', { ...stored, adminMessageTranslations }));
    type('#messageUserSubjectInput', 'Supper is late');
    // A colleague's heading makes no other message of it.
    await read({ 1: { ...stored.adminMessageTranslations![1], bodyTitle: 'Welcome!' } });
    expect(texts()[1]).toEqual({ subject: 'Supper is late', bodyTitle: 'Welcome!', bodyText: '<p>Come!</p>' });

    // Somebody has read the texts before they were stored, and saves over them.
    const theirs = { subject: 'ארוחת ערב', bodyTitle: '', bodyText: '' };
    await read({ 1: { subject: 'Supper is served', bodyTitle: 'Come!', bodyText: '' }, 2: theirs });
    const merged = { 1: { subject: 'Supper is late', bodyTitle: 'Come!', bodyText: '<p>Come!</p>' }, 2: theirs };
    expect(texts()).toEqual(merged);
    bodyTitle.dispatchEvent(new Event('blur'));
    expect(bodyTitle.value).toBe('Come!');
    // What the back end tidies up is as good as stored.
    const tidied = { ...merged, 1: { ...merged[1], subject: '<b>Supper</b> is late ' } };
    await read(tidied);
    expect(TestBed.inject(UnsavedChangesService).exist()).toBe(false);
    expect(vi.mocked(TestBed.inject(EventLogService).log).mock.calls.map(([, event]) => event)).toEqual([
      'message_users_upsert_subject',
    ]);

    // What was sent in vain may be stored all the same.
    type('#txtBodyTitle', 'Hurry!');
    await read(tidied);
    requestTo('/admin-messages/translation').flush(null, { status: 504, statusText: '' });
    type('#txtBodyTitle', 'Come!');
    await read({ ...tidied, 1: { ...tidied[1], bodyTitle: 'Hurry!' } });
    expect(texts()).toEqual(merged);
    // Nobody else has written what it has tidied up.
    await read(tidied);
    expect(page.querySelector<HTMLInputElement>('#messageUserSubjectInput')!.value).toBe('Supper is late');
  });

  it('comes to an end where the back end keeps something else', async () => {
    await open('/admin/mail/message-users');
    await eventually(() => answer('/distribution-lists/mailing-view', []));
    answer('/admin-messages', stored);
    await eventually(() => expect(page.querySelector('#messageUserSubjectInput')).toBeTruthy());
    vi.useFakeTimers();
    type('#messageUserSubjectInput', 'Supper is late');
    const asked = (method: string) =>
      TestBed.inject(HttpTestingController).match((request) => request.method === method);
    let rounds = 0;
    for (let [look] = asked('GET'); look && rounds < 20; [look] = asked('GET')) {
      look.flush({ content: { isSuccess: true, data: stored } });
      asked('PATCH').forEach((request) => request.flush({ content: { isSuccess: true, data: 7 } }));
      vi.advanceTimersByTime(60_000);
      rounds++;
    }
    vi.useRealTimers();
    expect(rounds).toBeLessThan(20);
    expect(page.querySelector<HTMLInputElement>('#messageUserSubjectInput')!.value).toBe('Supper is late');
  });

  it('removes the banner only after the words that are stored with it', async () => {
    await open('/admin/mail/message-users');
    await eventually(() => answer('/distribution-lists/mailing-view', []));
    const withBanner = { ...stored, imageUrl: 'supper.png' };
    answer('/admin-messages', withBanner);
    await eventually(() => expect(page.querySelector('#messageUserSubjectInput')).toBeTruthy());
    type('#messageUserSubjectInput', 'Supper is late');
    removeBanner();
    answer('/admin-messages', withBanner);
    TestBed.inject(HttpTestingController).expectNone(({ method }) => method === 'DELETE');
    expect(answer('/admin-messages/translation', 7).request.body).toMatchObject({ imageUrl: 'supper.png' });
    expect(answer('/admin-messages/banner/7', 7).request.method).toBe('DELETE');
  });

  it.each([
    ['it has an address', 200, 'lunch.png'],
    ['it is refused', 413, 'supper.png'],
  ])('sends nothing with a new banner until %s', async (_, status, shown) => {
    await open('/admin/mail/message-users');
    await eventually(() => answer('/distribution-lists/mailing-view', []));
    answer('/admin-messages', { ...stored, imageUrl: 'supper.png' });
    await eventually(() => expect(page.querySelector('#messageUserSendButton')).toBeTruthy());
    const held = async () => {
      await fixture.whenStable();
      return ['Send', 'SendTest', 'Preview'].filter((name) => page.querySelector(`#messageUser${name}Button:disabled`));
    };
    const picker = fixture.debugElement.query(By.directive(ImageSelectAndCropComponent));
    picker.triggerEventHandler('changed', Object.assign(new Blob(['x']), { fileName: 'lunch.png' }));
    expect(await held()).toEqual(['Send', 'SendTest', 'Preview']);
    answer('/admin-messages', { ...stored, imageUrl: 'supper.png' });
    const content = { isSuccess: true, data: { id: 7, imageUrl: 'lunch.png' } };
    requestTo('/admin-messages/banner/0/7').flush({ content }, { status, statusText: '' });
    expect(await held()).toEqual([]);
    expect((picker.componentInstance as ImageSelectAndCropComponent).imageSrc()).toBe(shown);
  });

  it('stores the whole message anew where the draft is gone', async () => {
    await open('/admin/mail/message-users');
    await eventually(() => answer('/distribution-lists/mailing-view', []));
    answer('/admin-messages', stored);
    await eventually(() => expect(page.querySelector('#messageUserSubjectInput')).toBeTruthy());
    type('#messageUserSubjectInput', 'Supper is late');
    answer('/admin-messages', null);
    expect(answer('/admin-messages/translation', 9).request.body).toMatchObject({
      id: 0,
      adminMessageTranslations: { 1: { subject: 'Supper is late', bodyText: '<p>Come!</p>' } },
    });
    expect(answer('/admin-messages/0', 9).request.body).toEqual({ id: 9, key: 'internalName', value: 'Supper' });
  });

  it.each([
    ['of words once their page is left', 1, 500, () => fixture.destroy()],
    ['of a banner', 1, 500, () => removeBanner()],
    ['of words that the form shows', 0, 500, () => undefined],
    ['of an ended session, which the gateway tells', 0, 401, () => fixture.destroy()],
  ])('tells of a failure %s: %s times', async (_, times, status, act) => {
    await open('/admin/mail/message-users');
    await eventually(() => answer('/distribution-lists/mailing-view', []));
    answer('/admin-messages', { ...stored, imageUrl: 'supper.png' });
    await eventually(() => expect(page.querySelector('#messageUserSubjectInput')).toBeTruthy());
    const told = vi.spyOn(TestBed.inject(ZnErrorsService), 'notifyGenericError');
    type('#messageUserSubjectInput', 'Supper is late');
    act();
    requestTo('/admin-messages').flush({ httpStatusCode: status }, { status, statusText: '' });
    expect(told).toHaveBeenCalledTimes(times);
  });

  it('opens the text in which a picture still has no address', async () => {
    await open('/groups/42/messaging/message-users');
    await eventually(() => answer('/groups/42/distribution-lists/mailing-view', []));
    const picture = { subject: '', bodyTitle: '', bodyText: '<img src="data:image/png;base64,eA==">' };
    answer('/groups/42/admin-messages', {
      ...stored,
      adminMessageTranslations: { ...stored.adminMessageTranslations, 2: picture },
    });
    const language = () => page.querySelector('#messageUserMessagePanel details[open] .tab.on');
    await eventually(() => expect(language()?.textContent).toContain('עברית'));

    await press('messageUserPreviewButton');
    expect(errors()).toContain('pictureNotUploaded');
    expect(language()?.textContent).toContain('עברית');
  });

  it('sends nothing before it is complete, and then to the chosen list', async () => {
    await open('/admin/mail/message-users');
    await eventually(() => answer('/distribution-lists/mailing-view', [{ id: 3, name: 'Staff' }]));
    answer('/admin-messages', { ...stored, adminMessageTranslations: null });
    await eventually(() => expect(page.querySelector('#messageUserSendButton')).toBeTruthy());
    await press('messageUserSendButton');
    expect(errors()).toEqual(['chooseList', 'requiredSubject', 'requiredContent', 'emailIsRequired']);
    expect(marked()).toEqual([
      'messageUserChooseList: chooseList',
      'messageUserSubjectInput: requiredSubject',
      'messageUserFromEmailInput: emailIsRequired',
    ]);
    await press('messageUserPreviewButton');
    expect(errors()).toEqual(['requiredSubject', 'requiredContent']);
    expect(marked()).toEqual(['messageUserSubjectInput: requiredSubject']);
    await press('messageUserSendTestButton');
    expect(errors()).toEqual(['requiredSubject', 'requiredContent', 'emailIsRequired']);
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
