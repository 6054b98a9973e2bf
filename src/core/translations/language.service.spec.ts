/*
 * Drives the translation service through a simulated back end, from the choice of the first
 * language to the saving of edited texts. Tests of loading answer the language list and text
 * tables step by step, while tests of lookup put texts straight into currentTranslation. Failed
 * loads are retried after pauses, so those tests run on a faked clock. A request that a test
 * neither expects nor answers makes it fail at the end, which is how the tests prove that nothing
 * superfluous was sent.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { ZnEnvironment } from '../environment/zn-environment';
import { ZnApiService } from '../gateway/zn-api.service';
import { eventually } from '../../testing/eventually';
import { LanguageService } from './language.service';
import { TranslationKeyId } from './translation-key-id';

/**
 * Hebrew, number 3, is the default although it comes second, so a service that simply took the
 * first language would be caught.
 */
const languages = [
  { sharedLanguageId: 1, title: 'English', culture: 'en-US', isDefault: false, isShow: true },
  { sharedLanguageId: 3, title: 'עברית', culture: 'he-IL', isDefault: true, isShow: true },
];
const answer = (data: unknown) => ({ content: { isSuccess: true, data, errors: [] } });

describe('LanguageService', () => {
  let service: LanguageService;
  let http: HttpTestingController;
  // Matches the whole address, so a request for single keys, which carries a query, does not count
  // as one for the table. It fails on two open requests as well as on none.
  const table = (languageId: number) => http.expectOne(`https://api/Translation/v2/${languageId}`);

  beforeEach(() => {
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: ZnEnvironment, useValue: { baseUrl: 'https://api' } },
      ],
    });
    vi.spyOn(console, 'error').mockReturnValue();
    service = TestBed.inject(LanguageService);
    http = TestBed.inject(HttpTestingController);
    // This is the name that the placeholders for the school are filled with below.
    TestBed.inject(ZnApiService).schoolName = 'Oakwood';
  });

  // Fails the test if a request is still open, which gives the calls that should send nothing
  // their check.
  afterEach(() => http.verify());

  // An empty choice and the number 7, which is not in the list, both have to end at language 3.
  it.each([
    ['nobody has chosen one', ''],
    ['the one that was chosen has been switched off', '7'],
  ])('starts in the default language of the platform, with one request for its texts, where %s', async (_, stored) => {
    localStorage.setItem('language', stored);
    const isReady = service.initLanguages();
    http.expectOne('https://api/Horizontal/Languages?isShown=true').flush(answer(languages));
    // Gives pending promise callbacks a turn before the request for the texts is looked for.
    await Promise.resolve();
    table(3).flush(answer({ hello: 'שלום' }));
    expect(await isReady).toBe(true);
    expect(service.currentLanguage()).toBe(3);
    expect(service.currentCulture()).toBe('he-IL');
    expect(localStorage.getItem('culture')).toBe('he-IL');
  });

  it('says that texts are missing when it starts, and tries on until they are there', async () => {
    vi.useFakeTimers();
    const isReady = service.initLanguages();
    // Only English is left and it is not marked as default, yet the service has to start with it.
    http.expectOne('https://api/Horizontal/Languages?isShown=true').flush(answer(languages.slice(0, 1)));
    await vi.advanceTimersByTimeAsync(0);
    // Three attempts are answered with a failure, with 500 and then 2000 milliseconds between
    // them. The last 0 only lets the outcome settle: after the third failure the start reports
    // false instead of waiting on.
    for (const patience of [500, 2000, 0]) {
      table(1).flush({ httpStatusCode: 500 }, { status: 500, statusText: '' });
      await vi.advanceTimersByTimeAsync(patience);
    }
    expect(await isReady).toBe(false);
    await eventually(() => expect(document.body.textContent).toContain('We keep trying'));
    // The attempts go on after the start has given its answer. The next one is due within these
    // 5000 milliseconds, and its success takes the notice off the page.
    await vi.advanceTimersByTimeAsync(5000);
    table(1).flush(answer({ hello: 'Hello' }));
    vi.useRealTimers();
    await eventually(() => expect(document.body.textContent).not.toContain('We keep trying'));
    expect(service.translate('hello')).toBe('Hello');
  });

  it('asks again for texts that did not arrive, even after some of them were loaded by key', async () => {
    vi.useFakeTimers();
    const failed = firstValueFrom(service.initTranslation(1));
    for (const patience of [500, 2000, 0]) {
      table(1).flush({ httpStatusCode: 500 }, { status: 500, statusText: '' });
      vi.advanceTimersByTime(patience);
    }
    vi.useRealTimers();
    expect(await failed).toBe(false);

    // Loads the text of one key only. This must not mark the language as loaded, or the full
    // request below would never be sent.
    const policy = firstValueFrom(service.initTranslation(1, [843]));
    http
      .expectOne('https://api/Translation/v2/1?TranslationKeys=843')
      .flush(answer({ privacyPolicyRichText: 'Privacy' }));
    await policy;

    const all = firstValueFrom(service.initTranslation(1));
    table(1).flush(answer({ hello: 'Hello' }));
    await all;
    // The table is complete now, so this sends nothing; an extra request would be found open after
    // the test.
    service.initTranslation(1).subscribe();
    // The table is added to the text that was loaded by key and does not replace it.
    expect([service.translate('hello'), service.translate('privacyPolicyRichText')]).toEqual(['Hello', 'Privacy']);
  });

  it('says itself what the platform has no text for, and changes both languages at once', async () => {
    service.languages.set(languages);
    const load = async (languageId: number, texts: Record<string, string>) => {
      const isLoaded = firstValueFrom(service.initTranslation(languageId));
      // Read while the request is still open. For language 3 both texts must still be the English
      // ones, so that the page never shows a mixture of two languages.
      const before = [service.translate('next'), service.translate('previous')];
      table(languageId).flush(answer(texts));
      await isLoaded;
      return [before, [service.translate('next'), service.translate('previous')]];
    };
    const [, english] = await load(1, { next: 'Onwards' });
    // The table has no text for 'previous', so the service supplies its own, in the language that
    // was loaded.
    expect(english).toEqual(['Onwards', 'Previous']);
    expect(await load(3, { next: 'קדימה' })).toEqual([english, ['קדימה', 'הקודם']]);
  });

  // The lookup forgives a different first letter and nothing else: 'Greeting' finds 'greeting',
  // but 'greeTing' comes back as it was asked for. Only the first #SchoolName# of a text is filled
  // in. An empty text counts as missing, and 'constructor' must not find what objects inherit.
  it.each<[string, unknown, string]>([
    ['an empty key', '', 'NO_TRANSLATION'],
    ['no key', undefined, 'NO_TRANSLATION'],
    ['a key with a capital first letter', 'Greeting', 'Welcome to Oakwood at #SchoolName#'],
    ['a key that the platform has with a capital first letter', 'whoCanWrite', 'Who can write to you?'],
    ['a key with other letters changed', 'greeTing', 'greeTing'],
    ['a key with an empty text', 'empty', 'empty'],
    ['a key that every object has', 'constructor', 'constructor'],
    ['a number', TranslationKeyId.Company, 'Employer'],
    ['a number without a key', 3, 'Unknown'],
  ])('translates %s', (_, key, text) => {
    service.currentTranslation.set({
      greeting: 'Welcome to #SchoolName# at #SchoolName#',
      company: 'Employer',
      WhoCanWrite: 'Who can write to you?',
      empty: '',
    });
    expect(service.translate(key as string)).toBe(text);
  });

  // A placeholder is filled only when blanks or the ends of the text set it apart, so '#param0,'
  // stays as it is. Parameters are translated first where they are keys: 'jobs' becomes 'Jobs',
  // while 'Oakwood' has no text and is used unchanged.
  it('fills placeholders that stand as words of their own', () => {
    service.currentTranslation.set({
      updated: 'The #param0 of #param1 were saved',
      comma: 'Dear #param0, welcome',
      jobs: 'Jobs',
      limit: 'At most #param0 characters',
    });
    expect(service.translateParameterized('updated', ['jobs', 'Oakwood'])).toBe('The Jobs of Oakwood were saved');
    expect(service.translateParameterized('comma', ['Ann'])).toBe('Dear #param0, welcome');
    expect(service.mapTranslateParameter('limit', 200)).toBe('At most 200 characters');
    // With no placeholder that can be filled, this method answers the key, whereas
    // translateParameterized above answers the text.
    expect(service.mapTranslateParameter('comma', 200)).toBe('comma');
  });

  it('takes over saved texts of the current language only, and only once they are saved', async () => {
    service.currentTranslation.set({ title: 'Old' });
    const item = (sharedLanguageId: number, TranslationValue: string) => ({
      sharedLanguageId,
      translationData: { TranslationKey: 'title', TranslationValue },
    });
    service.updateTranslations([item(1, 'New'), item(3, 'חדש')], true);
    // The request is still open, so the old text has to stay on show.
    expect(service.translate('title')).toBe('Old');
    http.expectOne('https://api/Translation/edit').flush(answer(null));
    // The item for language 3 was saved as well, but does not show up among the texts of the
    // current language.
    expect(service.translate('title')).toBe('New');

    const isSaved = firstValueFrom(service.setTranslation([{ TranslationKey: 'title', TranslationValue: 'Newer' }]));
    http.expectOne('https://api/Translation/').flush({ httpStatusCode: 500 }, { status: 500, statusText: '' });
    // A failed save arrives as the value false and not as an error of the stream, and the text on
    // show stays the one saved last.
    expect(await isSaved).toBe(false);
    expect(service.translate('title')).toBe('New');
  });

  // The key and the table differ in their first letter. Had the new text merely been added beside
  // the old one, one of the two spellings would still give 'Trade' at the end.
  it.each([
    ['Industry', 'industry'],
    ['industry', 'Industry'],
  ])('replaces the texts of the key %s in every language, where the table has it as %s', (key, spelling) => {
    service.languages.set(languages);
    // Language 1 is given no text below, so the text of the default language, 3, is sent for it
    // too.
    service.defaultSharedLanguageId.set(3);
    service.currentTranslation.set({ [spelling]: 'Trade' });
    service.replaceTranslations(key, [{ sharedLanguageId: 3, value: 'ענף' }]);
    const request = http.expectOne('https://api/Translation/edit');
    // The language on show never loses its text.
    expect(request.request.body).toMatchObject(
      [1, 3].map((id) => ({ sharedLanguageId: id, translationData: { TranslationValue: 'ענף' } })),
    );
    request.flush(answer(null));
    expect([service.translate('industry'), service.translate('Industry')]).toEqual(['ענף', 'ענף']);
  });

  it('sends of the texts that were known only those that were changed', () => {
    // A third language is needed to show a removal beside an unchanged and a changed text.
    service.languages.set([...languages, { ...languages[0]!, sharedLanguageId: 7 }]);
    const text = (sharedLanguageId: number, value: string) => ({ sharedLanguageId, value });
    const known = [text(1, 'Trade'), text(3, 'ענף'), text(7, 'Branche')];
    // Language 1 has the same text as before and is not sent, language 3 is sent with its new one,
    // and language 7, known but no longer given, is sent with null.
    service.replaceTranslations('industry', [text(1, 'Trade'), text(3, 'תחום')], known);
    expect(http.expectOne('https://api/Translation/edit').request.body).toEqual([
      { sharedLanguageId: 3, translationData: { TranslationKey: 'industry', TranslationValue: 'תחום' } },
      { sharedLanguageId: 7, translationData: { TranslationKey: 'industry', TranslationValue: null } },
    ]);
    // Nothing differs from what was known, so no request may go out; the check after the test
    // would find it.
    service.replaceTranslations('industry', known, known);
  });
});
