/*
 * Tests the template pages through the real routes, with a test gateway in place of the server.
 * The open helper sets up the providers, goes to an address and answers the first requests, then
 * returns small functions to type, click and wait. Requests have to be answered in the order in
 * which the code sends them, and settle() is needed before looking at rendered results. One test
 * skips the pages and checks the form's validity directly.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { NoticesService } from '../../core/feedback/notices.service';
import { UnsavedChangesService } from '../../core/navigation/unsaved-changes.service';
import { type MessageTemplate, MessageTemplateType } from '../../core/offers/message-template';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { answer, provideTestGateway } from '../../testing/gateway';
import { templateForm } from './template-form';
import { templatesRoutes } from './templates.routes';

const language = { culture: 'en-GB', isDefault: true, isShow: true };
/**
 * Texts exist in language 1 only, so the French fields start empty.
 */
const texts = (title: string, body = '<p>Hello</p>') => ({ 1: { title, body, header: '' } });
/**
 * The third has no title, as templateOf stores it for help options. Its subTypeId 101 matches the
 * offered option that open() answers with.
 */
const templates: MessageTemplate[] = [
  {
    localizedItemId: 1,
    type: MessageTemplateType.MentoringTemplates,
    subTypeId: 1,
    messageTemplateTranslations: texts('One'),
  },
  {
    localizedItemId: 2,
    type: MessageTemplateType.MentoringTemplates,
    subTypeId: 3,
    messageTemplateTranslations: texts('Two'),
  },
  {
    localizedItemId: 3,
    type: MessageTemplateType.WillingToHelpTemplates,
    subTypeId: 101,
    messageTemplateTranslations: texts(''),
  },
];

describe('message templates', () => {
  const open = async (address: string) => {
    // Replaces the browser's observer with one that does nothing, so the tests do not depend on
    // measured sizes.
    vi.stubGlobal(
      'ResizeObserver',
      class {
        observe = vi.fn();
        unobserve = vi.fn();
        disconnect = vi.fn();
      },
    );
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([{ path: 'templates', children: templatesRoutes }]),
        { provide: EventLogService, useValue: { log: vi.fn() } },
        { provide: NoticesService, useValue: { tell: vi.fn() } },
      ],
    });
    // Set before the page opens, because the form takes its languages once, when it is built.
    const languageService = TestBed.inject(LanguageService);
    languageService.languages.set([
      { ...language, sharedLanguageId: 1, title: 'English' },
      { ...language, sharedLanguageId: 2, title: 'Français', isDefault: false },
    ]);
    const harness = await RouterTestingHarness.create(address);
    // The page waits for both answers together: the templates and the help options. Neither is
    // shown before the other has come.
    answer('/message-templates', templates);
    answer('/mentorship/settings', {
      willingToHelpSeeking: [{ id: 201, translationKey: 250 }],
      willingToHelpOffering: [{ id: 101, translationKey: 250 }],
    });
    // The timeout lets pending promises finish first; only then is the result rendered.
    const settle = async () => {
      await new Promise((resolve) => setTimeout(resolve));
      harness.detectChanges();
    };
    await settle();
    const element = harness.routeNativeElement!;
    // Assigning a value from code fires no event, so the input event is sent by hand for the form
    // control to notice the text.
    const write = (selector: string, text: string) => {
      const field = element.querySelector<HTMLInputElement>(selector)!;
      field.value = text;
      field.dispatchEvent(new Event('input'));
    };
    const press = (selector: string) => element.querySelector<HTMLElement>(selector)!.click();
    return { element, press, settle, write };
  };
  // The stub is global and would otherwise remain for later tests.
  afterEach(() => vi.unstubAllGlobals());

  it('keep what was begun in one of them when another one is saved', async () => {
    const { element, press, settle, write } = await open('/templates');
    // The number in a selector is the id of the template, which keeps the fields of several open
    // forms apart.
    write('#subject_1', 'One, half written');
    write('#subject_2', 'Two, done');
    press('#save_2');
    // Saving a stored template first reads the list again, so this request is answered before the
    // update itself.
    answer('/message-templates', templates);
    const request = answer('/message-templates/2', true);
    // The audience 3 and the untouched body must be sent along with the new title.
    expect(request.request.body).toMatchObject({
      subTypeId: 3,
      messageTemplateTranslations: { 1: { title: 'Two, done', body: '<p>Hello</p>' } },
    });
    await settle();
    expect([...element.querySelectorAll('h2')].map((heading) => heading.textContent)).toContain('Two, done');
    // The list was changed by the save, yet the other form must not be built anew.
    expect(element.querySelector<HTMLInputElement>('#subject_1')!.value).toBe('One, half written');
  });

  it('keep what was written while they were being saved, as a change', async () => {
    const { press, settle, write } = await open('/templates');
    const hasChanges = () => TestBed.inject(UnsavedChangesService).exist();
    write('#subject_1', 'One, sent');
    press('#save_1');
    // Typed after the save was pressed and before its answers, so it is not part of what was sent.
    write('#subject_1', 'One, sent and changed');
    answer('/message-templates', templates);
    answer('/message-templates/1', true);
    await settle();
    // The first save must not mark the later text as stored. Only the second save, with nothing
    // typed in between, leaves no changes.
    expect(hasChanges()).toBe(true);
    press('#save_1');
    answer('/message-templates', templates);
    answer('/message-templates/1', true);
    expect(hasChanges()).toBe(false);
  });

  // The first case has an empty title on a mentoring template, the second an empty list of
  // initiatives. Both would be refused in a new template.
  it.each([
    ['a subject', null, { type: MessageTemplateType.MentoringTemplates, subTypeId: 1 }, ''],
    [
      'initiatives',
      { groupId: 1, isVolunteer: true, isInitiative: false },
      { type: MessageTemplateType.VolunteersTemplates, subTypeIds: [] },
      'Thursday',
    ],
  ])('can be saved without %s once they are stored', (_, group, template, title) => {
    const messageTemplateTranslations = { 1: { title, header: 'Tea', body: '<p>Hello</p>' } };
    expect(templateForm([1], 1, group, { localizedItemId: 4, ...template, messageTemplateTranslations }).valid).toBe(
      true,
    );
  });

  // Only a French title is written, while the default language is English. Saving has to switch
  // back to English and show the missing text there.
  it('need their texts in the default language, which comes into view', async () => {
    const { element, press, settle, write } = await open('/templates/create');
    element.querySelectorAll<HTMLInputElement>('[name=templateType]')[1]!.click();
    await settle();
    const [english, french] = element.querySelectorAll<HTMLElement>('zn-language-toggle button');
    french!.click();
    await settle();
    write('#subject_0', 'Bonjour');
    press('#create');
    await settle();
    expect(english!.getAttribute('aria-pressed')).toBe('true');
    expect(element.querySelector('.error:last-child')?.textContent).toContain('enterDescription');
    french!.click();
    await settle();
    // Switching languages must not lose what was typed; the id in the selector is 0 because the
    // template is new.
    expect(element.querySelector<HTMLInputElement>('#subject_0')!.value).toBe('Bonjour');
  });
});
