import { computed, DestroyRef, inject, Injector, Service, signal } from '@angular/core';
import type { MatSnackBarRef } from '@angular/material/snack-bar';
import {
  AsyncSubject,
  catchError,
  defaultIfEmpty,
  defer,
  firstValueFrom,
  forkJoin,
  map,
  of,
  retry,
  switchMap,
  tap,
  timer,
  type MonoTypeOperatorFunction,
  type Observable,
} from 'rxjs';
import { textDirection, type TextDirection } from '../browser/text-direction';
import { keepAnswer } from '../gateway/keep-answer';
import { quietly, type RequestOptions } from '../gateway/request-options';
import { ZnApiService } from '../gateway/zn-api.service';
import { openSnackBar } from '../feedback/open-snack-bar';
import { orElse } from '../helpers/or-else';
import { LocalStorageKey } from '../storage/local-storage-key';
import { ZnLocalStorageService } from '../storage/zn-local-storage.service';
import { findText, lowerFirst, upperFirst, withNames, type Texts } from './find-text';
import { loadOwnTexts } from './own-texts/load-own-texts';
import type { PlatformLanguage } from './platform-language';
import { TranslationKeyId } from './translation-key-id';
import type { KeyTranslation, LanguageTranslationItem, TranslationKeyValue } from './translation-key-value';

export const CONST_NO_TRANSLATION = 'NO_TRANSLATION';
export const DEFAULT_CULTURE = 'en';

/** How long to wait before texts that did not arrive are asked for again, in milliseconds. */
const PATIENCE = [500, 2000];
const patience = { count: PATIENCE.length, delay: (_: unknown, attempt: number) => timer(PATIENCE[attempt - 1]!) };

/** After that the client goes on with its own texts, and tries again after each such pause. */
const PAUSE = 5000;

/** The platform's languages and the texts of the current one. */
@Service()
export class LanguageService {
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  private readonly znApiService = inject(ZnApiService);
  private readonly znLocalStorageService = inject(ZnLocalStorageService);
  private readonly loads = new Map<number, Observable<boolean>>();

  readonly languages = signal<readonly PlatformLanguage[]>([]);
  readonly defaultSharedLanguageId = signal(1);
  readonly currentLanguage = signal(1);
  /** In which a form for every language opens: the one that is read, unless the community has switched it off. */
  readonly languageToWrite = computed(() => this.offeredOrDefault(this.currentLanguage()));
  /** The platform's texts by key. */
  readonly currentTranslation = signal<Texts>({});
  /** What the client says itself where the platform has no text. */
  private readonly ownTexts = signal<Texts>({});
  /** For sorting titles. */
  readonly currentCulture = computed(() => this.cultureOf(this.currentLanguage()) ?? DEFAULT_CULTURE);

  /** Start-up waits for this; a failure leaves the screens with keys in place of texts until these have arrived. */
  async initLanguages(): Promise<boolean> {
    const languageId = this.storedLanguageId() ?? 1;
    // What is asked for until its texts are there is asked for in it, too.
    this.znApiService.hdrSharedLanguageId = this.storedLanguageId() ?? undefined;
    this.currentTranslation.set({});
    this.defaultSharedLanguageId.set(languageId);
    this.currentLanguage.set(languageId);
    await firstValueFrom(this.initPlatformLanguages());
    const hasTexts = await firstValueFrom(this.initTranslation());
    if (!hasTexts) {
      void this.awaitTexts();
    }
    return hasTexts;
  }

  /** Loads the list of languages once. */
  initPlatformLanguages(isShown = true): Observable<boolean> {
    if (this.languages().length) {
      return of(true);
    }
    return this.requestLanguages(isShown).pipe(
      map((languages) => {
        this.languages.set([...languages]);
        const defaultLanguage = languages.findLast(({ isDefault }) => isDefault);
        if (defaultLanguage) {
          this.adoptDefaultLanguage(defaultLanguage.sharedLanguageId);
        }
        return true;
      }),
      catchError((error: unknown) => {
        console.error('LanguageService; initLanguages(); Error:', error);
        return of(false);
      }),
      defaultIfEmpty(false),
    );
  }

  /** Loads the texts of a language, or only those of the given keys that are still missing. */
  initTranslation(languageId?: number | null, keys: readonly (string | number)[] = []): Observable<boolean> {
    const id = this.offeredOrDefault(
      languageId || this.storedLanguageId() || this.znApiService.hdrSharedLanguageId || this.defaultSharedLanguageId(),
    );
    const missingKeys = keys.filter((key) => !this.currentTranslation()[key]);
    if (missingKeys.length) {
      return this.load(id, { params: { TranslationKeys: missingKeys } });
    }
    const load = this.loads.get(id) ?? this.load(id);
    this.loads.set(id, load);
    return load;
  }

  /**
   * For a list whose entries others name too: what is new in it since it was read last comes with the name that it has by
   * now.
   */
  withTexts<T>(keysOf: (list: T) => readonly string[]): MonoTypeOperatorFunction<T> {
    let known: readonly string[] = [];
    return switchMap((list) => {
      const keys = keysOf(list);
      const added = keys.filter((key) => !known.includes(key));
      known = keys;
      return added.length ? this.refresh(added).pipe(map(() => list)) : of(list);
    });
  }

  /** The text of a key, with the platform's names filled in. A key without a text stands for itself. */
  translate(key: string | number | null | undefined): string {
    if (!key) {
      return CONST_NO_TRANSLATION;
    }
    const name = typeof key === 'number' ? (TranslationKeyId[key] ?? TranslationKeyId[TranslationKeyId.Unknown]) : key;
    return withNames(this.getCurrentTranslation(name), this.znApiService);
  }

  /** Fills the words "#param0", "#param1" … in this order, each with the text of its parameter. */
  translateParameterized(key: string, parameters: readonly string[]): string {
    if (!key) {
      return CONST_NO_TRANSLATION;
    }
    let next = 0;
    return (this.find(key) ?? key)
      .split(' ')
      .map((word) => (word === `#param${next}` ? this.getCurrentTranslation(parameters[next++] ?? '') : word))
      .join(' ');
  }

  /** Puts the value, as it is, in place of the word "#param0". */
  mapTranslateParameter(key: string, value: string | number): string {
    if (!key) {
      return CONST_NO_TRANSLATION;
    }
    const words = this.getCurrentTranslation(key).split(' ');
    const position = words.indexOf('#param0');
    return position < 0 ? key : words.with(position, String(value)).join(' ');
  }

  /** The texts of keys that are joined by commas. */
  translateMany(keys: string | null | undefined): string {
    return keys
      ? keys
          .split(',')
          .map((key) => this.translate(key.trim()))
          .join(', ')
      : '';
  }

  /** The text as it is stored, with its placeholders. */
  getCurrentTranslation(key: string): string {
    return this.find(key) ?? key;
  }

  setDirectionRtl(text: string | null | undefined): TextDirection {
    return textDirection(text);
  }

  getLanguagesForAdmin(options?: RequestOptions): Observable<PlatformLanguage[]> {
    return this.requestLanguages(false, options);
  }

  /** Tells whether the texts were saved; the request leaves whether or not anybody listens. */
  setTranslation(pairs: readonly TranslationKeyValue[], languageId = this.currentLanguage()): Observable<boolean> {
    return this.save('/Translation/', { TranslationKeyValues: pairs, SharedLanguageId: languageId }, () => {
      if (languageId === this.currentLanguage()) {
        this.takeOver(pairs);
      }
    });
  }

  updateTranslations(items: readonly LanguageTranslationItem[], silent = false): Observable<boolean> {
    return this.save('/Translation/edit', items, () => {
      const ofCurrentLanguage = items.filter(({ sharedLanguageId }) => sharedLanguageId === this.currentLanguage());
      this.takeOver(ofCurrentLanguage.map(({ translationData }) => translationData));
      if (!silent) {
        this.announceUpdate();
      }
    });
  }

  /**
   * The key says exactly these texts from now on; in the other languages it says what the default language says. Where it
   * is `known` what it said before, only the languages that say something else are sent: others write in theirs.
   */
  replaceTranslations(
    key: string,
    texts: readonly KeyTranslation[],
    known?: readonly KeyTranslation[],
  ): Observable<boolean> {
    const textIn = (list: readonly KeyTranslation[], id: number) =>
      list.find(({ sharedLanguageId }) => sharedLanguageId === id)?.value ?? null;
    const items = this.languages().map(({ sharedLanguageId }) => ({
      sharedLanguageId,
      translationData: { TranslationKey: key, TranslationValue: textIn(texts, sharedLanguageId) },
    }));
    this.setTranslationCurrentLanguage(items);
    const changed = items.filter(({ sharedLanguageId: id }) => !known || textIn(texts, id) !== textIn(known, id));
    return changed.length
      ? this.updateTranslations(changed, true).pipe(
          switchMap((isSaved) => this.refresh([key]).pipe(map(() => isSaved))),
        )
      : of(true);
  }

  removeAllTranslationsForKey(key: string): Observable<boolean> {
    return key
      ? this.save('/Translation/RemoveTranslationsForKey', {
          TranslationKeyValues: [{ TranslationKey: key, TranslationValue: null }],
          SharedLanguageId: 0,
        })
      : of(false);
  }

  getAllKeyTranslations(key: string, withDefaults = false): Observable<KeyTranslation[]> {
    return (
      this.znApiService
        .get<KeyTranslation[] | null>(
          `/Translation/${withDefaults ? 'translations-with-defaults' : 'TranslationsByKey'}/${key}`,
        )
        // A language may stand there without a text.
        .pipe(map((translations) => (translations ?? []).filter(({ value }) => value != null)))
    );
  }

  /** The current language never loses its text: without one it takes that of the default language. */
  setTranslationCurrentLanguage(items: readonly LanguageTranslationItem[]): void {
    const dataOf = (id: number) => items.find(({ sharedLanguageId }) => sharedLanguageId === id)?.translationData;
    const current = dataOf(this.currentLanguage());
    if (current && current.TranslationValue == null) {
      current.TranslationValue = dataOf(this.defaultSharedLanguageId())?.TranslationValue ?? null;
    }
  }

  setLanguageCulture(languageId: number): void {
    const culture = this.cultureOf(languageId);
    if (culture) {
      this.znApiService.hrdSharedLanguageCulture = culture;
      this.znLocalStorageService.set(LocalStorageKey.culture, culture);
    }
  }

  /** Says that the texts were saved. */
  announceUpdate(): void {
    const message = this.translateParameterized('updatedMessage', ['categoryFieldsTableHeaderUserType']);
    void openSnackBar(this.injector, message);
  }

  /** Tries on, and says so meanwhile. */
  private async awaitTexts(): Promise<void> {
    const languageId = this.offeredOrDefault(this.storedLanguageId() ?? this.defaultSharedLanguageId());
    // Whoever is offline gets no notice either.
    const notice = this.tellOfMissingTexts(languageId).catch(() => null);
    const isWaiting = () => !this.destroyRef.destroyed && Object.keys(this.currentTranslation()).length === 0;
    while (isWaiting()) {
      await firstValueFrom(timer(PAUSE));
      // Whoever has signed in since then may read another language.
      if (isWaiting()) {
        // A platform that is away has been told of by then.
        await firstValueFrom(this.load(languageId, quietly));
      }
    }
    (await notice)?.dismiss();
  }

  private async tellOfMissingTexts(languageId: number): Promise<MatSnackBarRef<unknown> | undefined> {
    this.ownTexts.set(await loadOwnTexts(this.cultureOf(languageId)));
    return openSnackBar(this.injector, this.translate('textsNotThereYet'), undefined, {});
  }

  private load(languageId: number, options?: RequestOptions): Observable<boolean> {
    const platformTexts = this.znApiService
      .get<Texts | null>(`/Translation/v2/${languageId}`, options)
      // Without its texts a page shows their keys: a moment of patience is better.
      .pipe(retry(patience));
    const ownTexts = defer(() => loadOwnTexts(this.cultureOf(languageId))).pipe(
      retry(patience),
      catchError((error: unknown) => {
        console.error('LanguageService; own texts; Error:', error);
        return of(this.ownTexts());
      }),
    );
    // Both change at once: no page stands half in one language and half in another.
    return forkJoin([platformTexts, ownTexts]).pipe(
      map(([texts, own]) => {
        this.currentTranslation.update((table) => ({ ...table, ...texts }));
        this.ownTexts.set(own);
        if (languageId !== this.currentLanguage()) {
          // Its texts are covered now: whoever goes back to it needs them again.
          this.loads.delete(this.currentLanguage());
          this.currentLanguage.set(languageId);
        }
        this.znApiService.hdrSharedLanguageId = languageId;
        this.setLanguageCulture(languageId);
        return true;
      }),
      keepAnswer(),
      catchError((error: unknown) => {
        console.error('LanguageService; initTranslation(); Error:', error);
        return of(false);
      }),
      defaultIfEmpty(false),
    );
  }

  /** What these keys say by now in the language on show. Without an answer they say what they said. */
  private refresh(keys: readonly string[]): Observable<unknown> {
    const options = { ...quietly, params: { TranslationKeys: keys } };
    return this.znApiService.get<Texts | null>(`/Translation/v2/${this.currentLanguage()}`, options).pipe(
      tap((texts) =>
        this.takeOver(
          Object.entries(texts ?? {}).map(([TranslationKey, TranslationValue]) => ({
            TranslationKey,
            TranslationValue,
          })),
        ),
      ),
      orElse(null),
    );
  }

  private adoptDefaultLanguage(languageId: number): void {
    const isNew = languageId !== this.defaultSharedLanguageId() && this.storedLanguageId() === null;
    this.defaultSharedLanguageId.set(languageId);
    this.znApiService.hdrSharedLanguageId = this.offeredOrDefault(this.storedLanguageId() ?? languageId);
    if (isNew) {
      this.initTranslation(languageId).subscribe();
    }
  }

  private save(path: string, body: unknown, onSaved?: () => void): Observable<boolean> {
    const isSaved = new AsyncSubject<boolean>();
    this.znApiService
      .post(path, body)
      .pipe(
        tap(onSaved),
        map(() => true),
        catchError((error: unknown) => {
          console.error('The error is:', error);
          return of(false);
        }),
        defaultIfEmpty(false),
      )
      .subscribe(isSaved);
    return isSaved.asObservable();
  }

  private takeOver(pairs: readonly TranslationKeyValue[]): void {
    this.currentTranslation.update((table) => {
      const spellingOf = (key: string) => [key, lowerFirst(key), upperFirst(key)].find((name) => name in table) ?? key;
      const texts = pairs.map((pair) => [spellingOf(pair.TranslationKey), pair.TranslationValue ?? '']);
      return { ...table, ...(Object.fromEntries(texts) as Texts) };
    });
  }

  private find(key: string): string | undefined {
    return findText(this.currentTranslation(), key) ?? findText(this.ownTexts(), key);
  }

  /** The community may have switched off the language that somebody used to read. */
  private offeredOrDefault(languageId: number): number {
    const ids = this.languages().map(({ sharedLanguageId }) => sharedLanguageId);
    return ids.length === 0 || ids.includes(languageId) ? languageId : this.defaultSharedLanguageId();
  }

  private cultureOf(languageId: number): string | undefined {
    return this.languages().find(({ sharedLanguageId }) => sharedLanguageId === languageId)?.culture;
  }

  private storedLanguageId(): number | null {
    return Number.parseInt(this.znLocalStorageService.get(LocalStorageKey.language) ?? '', 10) || null;
  }

  private requestLanguages(isShown: boolean, options?: RequestOptions): Observable<PlatformLanguage[]> {
    return this.znApiService.get(`/Horizontal/Languages?isShown=${isShown}`, options);
  }
}
