import { HttpContext } from '@angular/common/http';
import { createEnvironmentInjector, DestroyRef, EnvironmentInjector, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type AbstractControl, FormGroup, ValueChangeEvent } from '@angular/forms';
import {
  catchError,
  concat,
  concatMap,
  debounceTime,
  defer,
  EMPTY,
  exhaustMap,
  filter,
  finalize,
  from,
  ignoreElements,
  map,
  merge,
  type Observable,
  of,
  repeat,
  Subject,
  switchMap,
  tap,
  throwError,
  throwIfEmpty,
  timer,
  toArray,
} from 'rxjs';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import type { ApiErrorBody } from '../../core/gateway/api-response';
import { type RequestOptions, TOLD_BY_CALLER } from '../../core/gateway/request-options';
import { orElse } from '../../core/helpers/or-else';
import { stripHtml } from '../../core/helpers/strip-html';
import { injectHasGoneOn } from '../../core/navigation/has-gone-on';
import { UnsavedChangesService } from '../../core/navigation/unsaved-changes.service';
import { askBeforeClosing } from '../../core/saving/ask-before-closing';
import { saysTheSame } from '../../core/saving/changes-over';
import { eachPart, settle } from '../../core/saving/settle';
import { LanguageService } from '../../core/translations/language.service';
import { isEmail } from '../../core/validators/email-rule';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import type { AdminMessageDto, AdminMessageDtoForSend, AdminMessageTranslation } from '../model/admin-message';
import { AdminMailService } from './admin-mail.service';
import { type MessageForm, textsForm } from './message-form';

/**
 * Milliseconds without a key after which a text counts as written for now, and from one round to the next. An editor tells
 * of what is being typed every 1500.
 */
const PAUSE = 1600;

/** So often the copy is read after the last key. What it says then is what the back end makes of the words. */
const MOST_LOOKS = 4;

/** Nobody is interrupted for a draft: the form shows that it was refused. Only an ended session concerns the whole page. */
const shownInForm: RequestOptions = {
  context: new HttpContext().set(TOLD_BY_CALLER, [0, 200, 400, 403, 404, 408, 409, 413, 422, 429, 500, 502, 503, 504]),
};

/**
 * What the back end keeps, each with a request of its own. The texts come first: they are stored as a whole, and a colleague
 * may change them as soon as they have been read.
 */
const parts = ['texts', 'internalName', 'replyEmailAddress', 'banner'] as const;
type Part = (typeof parts)[number];

/** What the copy says in place of a text now, and what it said when it was last read. */
interface StoredText {
  field: AbstractControl<string>;
  now?: string;
  before?: string;
}

/**
 * The back end's copy of a message, in which several people may write. It follows the form in rounds: each reads the copy,
 * shows what others have written there, and stores what was changed here. What is dirty in the form has yet to be sent, and
 * there is another round until the copy is seen to have what was.
 */
export class DraftCopy {
  private readonly adminMailService = inject(AdminMailService);
  private readonly languageService = inject(LanguageService);
  private readonly errors = inject(ZnErrorsService);
  private readonly unsavedChanges = inject(UnsavedChangesService);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly ask = injectAsk();

  private readonly due = new Subject<void>();
  /** As it was last read, but for an id or a banner that it has got since then. */
  private stored: Partial<AdminMessageDto> | null = null;
  /** The fields that were sent since then, and whether their words were written here. */
  private readonly sent = new Map<AbstractControl, boolean>();
  /** How often it was read since the last key to see whether it has what was sent. */
  private looks = 0;
  /** The question about another message was closed. It comes again once something else is written. */
  private isSetAside = false;

  /** Some of the changes were refused, or could not be sent. */
  readonly isRefused = signal(false);
  /** When the form and the copy last said the same. */
  readonly keptAt = signal<Date | null>(null);

  /** `message` is the whole message as the form has it. Of one that is not kept, the banner alone is stored. */
  constructor(
    private readonly form: MessageForm,
    private readonly groupId: number,
    private readonly isKept: boolean,
    private readonly message: () => AdminMessageDtoForSend,
  ) {
    merge(...parts.map((part) => form.controls[part].events))
      .pipe(
        // What a round shows was not written here.
        filter((event) => event instanceof ValueChangeEvent && event.source.dirty),
        tap(() => {
          this.isSetAside = false;
          this.looks = 0;
        }),
        debounceTime(PAUSE),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.keep());

    // The last words go on by themselves when the page is left, but not without the window or the member.
    const whileNeeded = createEnvironmentInjector([], inject(EnvironmentInjector));
    whileNeeded.runInContext(() => this.holdMember());
    const rounds = new Subject<unknown>();
    this.due
      .pipe(
        filter(() => this.hasChanges() && !this.isSetAside),
        exhaustMap(() => this.follow()),
        finalize(() => whileNeeded.destroy()),
      )
      .subscribe(rounds);
    inject(DestroyRef).onDestroy(() => {
      // Whoever leaves what was refused has been asked, and gives it up.
      if (!this.isRefused()) {
        this.keep();
      }
      if (this.hasChanges()) {
        this.adminMailService.lastRounds.set(groupId, rounds);
      }
      this.due.complete();
    });
  }

  get id(): number {
    return this.stored?.id ?? 0;
  }

  /** Stores what was changed. */
  keep(): void {
    this.due.next();
  }

  /** Whoever comes back at once finds the last words, too. */
  read(): Observable<AdminMessageDto | null> {
    const { adminMailService, groupId } = this;
    const lastRounds$ = adminMailService.lastRounds.get(groupId) ?? EMPTY;
    return concat(lastRounds$.pipe(ignoreElements()), adminMailService.getAdminMessage(groupId));
  }

  /** The form says what is stored, and nothing else. */
  open(stored: AdminMessageDto | null): void {
    parts.forEach((part) => this.form.controls[part].reset());
    this.stored = null;
    this.show(stored);
  }

  private holdMember(): void {
    const hasChanges = () => this.hasChanges();
    askBeforeClosing(hasChanges);
    // Signing out leads to the visitors' page.
    const hold = { mustAsk: (address: string) => address === '/' && hasChanges() };
    inject(DestroyRef).onDestroy(this.unsavedChanges.hold(hold));
  }

  private hasChanges(): boolean {
    return parts.some((part) => this.isChanged(part));
  }

  private isChanged(part: Part): boolean {
    const { replyEmailAddress, banner, [part]: control } = this.form.controls;
    if (part === 'banner') {
      // The address of a stored picture has no request of its own.
      return control.dirty && typeof banner.value !== 'string';
    }
    // Half an address for replies waits until it is whole.
    const isWhole = part !== 'replyEmailAddress' || isEmail(replyEmailAddress.value.trim());
    return control.dirty && isWhole && this.isKept;
  }

  private follow(): Observable<unknown> {
    return defer(() => this.round()).pipe(
      // Texts are stored as a whole: a colleague who has read them before may be saving over them.
      repeat({ delay: () => (this.sent.size || this.hasChanges() ? timer(PAUSE * ++this.looks) : EMPTY) }),
      tap({
        next: () => this.isRefused.set(false),
        complete: () => this.keptAt.set(this.isKept ? new Date() : null),
      }),
      catchError((failure: ApiErrorBody) => of(this.refuse(failure))),
    );
  }

  private round(): Observable<unknown> {
    return (this.isKept ? this.look() : of(null)).pipe(
      switchMap(() => from(parts.filter((part) => this.isChanged(part)))),
      // What is refused does not hold up the others.
      concatMap((part) => this.store(part).pipe(catchError((failure: ApiErrorBody) => of(failure)))),
      toArray(),
      switchMap((answers) => {
        const failure = answers.find(Boolean);
        return failure ? throwError(() => failure) : of(null);
      }),
    );
  }

  /** Reads the copy, and settles what is to be written. */
  private look(): Observable<unknown> {
    return this.adminMailService.getAdminMessage(this.groupId, shownInForm).pipe(
      // Nobody gets an answer while signing out.
      throwIfEmpty((): Partial<ApiErrorBody> => ({ httpStatusCode: 401 })),
      switchMap((stored: AdminMessageDto | null) => {
        const texts = this.textsIn(stored);
        // What was sent a moment ago is not gone, though it may not be there yet.
        if (!this.sent.size && texts.some(({ before }) => wordsOf(before)) && !texts.some(isStillThere)) {
          const replace = () => this.replace(stored);
          return texts.some(({ now }) => now) ? this.choose(texts, replace, () => this.open(stored)) : of(replace());
        }
        const show = () => this.show(stored ?? this.stored);
        const contested = texts.filter((text) => this.isContested(text));
        const showTheirs = () => {
          contested.forEach(({ field }) => field.markAsPristine());
          show();
        };
        return contested.length ? this.choose(contested, show, showTheirs) : of(show());
      }),
    );
  }

  private textsIn(stored: AdminMessageDto | null): StoredText[] {
    return Object.entries(this.form.controls.texts.controls).flatMap(([id, { controls }]) => {
      const [now, before] = [stored, this.stored].map((message) => message?.adminMessageTranslations?.[id]);
      const names = Object.keys(controls) as (keyof AdminMessageTranslation)[];
      return names.map((name) => ({ field: controls[name], now: now?.[name], before: before?.[name] }));
    });
  }

  /** What was changed here, and not sent yet, has been changed there as well. */
  private isContested({ field, now, before }: StoredText): boolean {
    // A text that was only sent along may have been tidied up, too, and a new picture has got its address.
    const isSame = this.sent.has(field) || before?.includes('src="data:') ? hasSameWords : saysTheSame;
    const isChangedThere = !isBlank(now) && ![before, field.value].some((text) => isSame(text, now));
    return isChangedThere && field.dirty && !this.sent.get(field);
  }

  /** Only one of the two can stay: somebody has begun another message, or has written in the same text. */
  private choose(texts: StoredText[], replace: () => void, goOnWithTheirs: () => void): Observable<unknown> {
    const answer$ = from(
      this.ask({
        dialogTitleKey: 'draftIsAnother',
        dialogContentKey: 'draftIsAnotherExplanation',
        approveButtonTextKey: 'replaceUpperCase',
        cancelButtonTextKey: 'draftGoOn',
        hasXButton: true,
        isWarning: true,
      }),
    );
    return answer$.pipe(
      switchMap((isReplaced) => {
        if (isReplaced === undefined) {
          this.isSetAside = true;
          throw new Error('Neither was chosen.');
        }
        (isReplaced ? replace : goOnWithTheirs)();
        if (isReplaced) {
          texts.forEach(({ field }) => this.sent.set(field, true));
        }
        // Others may have gone on writing until the answer. Where that was replaced nobody is asked again.
        return this.look();
      }),
    );
  }

  private show(stored: Partial<AdminMessageDto> | null): void {
    const { texts } = this.form.controls;
    // Quietly: nobody has written there yet.
    Object.keys(stored?.adminMessageTranslations ?? {}).forEach((id) =>
      texts.addControl(id, textsForm(), { emitEvent: false }),
    );
    this.compare(this.form, valuesOf(stored), valuesOf(this.stored));
    this.stored = stored;
  }

  /**
   * Shows what others have written, and marks what was sent in vain. An empty text takes nothing away: the back end may
   * have emptied the copy once the message was sent.
   */
  private compare(control: AbstractControl<unknown>, now: unknown, before: unknown): void {
    const isWrittenHere = this.sent.get(control);
    const isSent = this.sent.delete(control);
    // What the back end has tidied up is as good as stored. In a text that was only sent along somebody else may have been.
    const isTidied = isSent && (isWrittenHere || isBlank(now)) && hasSameWords(now, control.value);
    if (control instanceof FormGroup) {
      const part = (values: unknown, name: string) => (values as Record<string, unknown> | null | undefined)?.[name];
      eachPart(control, (field, name) => this.compare(field, part(now, name), part(before, name)));
    } else if (saysTheSame(control.value, now)) {
      control.markAsPristine();
    } else if (isWrittenHere && !wordsOf(now).includes(wordsOf(control.value))) {
      // Somebody who had read it before has saved over it.
      if (this.looks < MOST_LOOKS) {
        control.markAsDirty();
      }
    } else if (!control.dirty && !isTidied && now && !saysTheSame(now, before)) {
      control.setValue(now);
    }
  }

  /** The whole message takes the place of the other, or of one that is gone, not only what has changed in it. */
  private replace(stored: AdminMessageDto | null): void {
    this.stored = stored;
    this.form.markAllAsDirty();
  }

  /** Answers nothing, or fails. */
  private store(part: Part): Observable<null> {
    const control = this.form.controls[part];
    const written = control.getRawValue();
    const answer$: Observable<Partial<AdminMessageDto>> =
      part === 'banner' ? this.sendBanner() : this.sendWords(part).pipe(map((id) => ({ id })));
    return answer$.pipe(
      map((stored) => {
        this.stored = { ...this.stored, ...stored };
        // A new banner has an address by now.
        settle(control, written, stored.imageUrl);
        return null;
      }),
    );
  }

  private sendWords(part: Exclude<Part, 'banner'>): Observable<number> {
    const { adminMailService, groupId, stored } = this;
    const { banner, [part]: control } = this.form.controls;
    fieldsOf(control).forEach((field) => this.sent.set(field, field.dirty));
    const message = this.message();
    if (part !== 'texts') {
      const change = { id: message.id, key: part, value: message[part].trim() };
      return adminMailService.patchField(message.messageType, change, groupId, shownInForm);
    }
    // They are stored with the rest of the message, which may be in the middle of a change of its own.
    const whole = {
      ...message,
      internalName: stored?.internalName || message.internalName,
      replyEmailAddress: stored?.replyEmailAddress || message.replyEmailAddress,
      imageUrl: (banner.dirty && message.imageUrl) || (stored?.imageUrl ?? null),
    };
    return adminMailService.patchTranslations(whole, groupId, shownInForm);
  }

  /** Where it is refused, the banner stays as it was, and the gateway tells why. */
  private sendBanner(): Observable<Partial<AdminMessageDto>> {
    const { adminMailService, groupId, id, stored } = this;
    const { value } = this.form.controls.banner;
    const removed$ = () => (id && stored?.imageUrl ? adminMailService.deleteBanner(id, groupId) : of(null));
    const answer$: Observable<Partial<AdminMessageDto>> =
      value instanceof File
        ? adminMailService.postBanner(this.message().messageType, id, value, groupId)
        : removed$().pipe(map(() => ({ imageUrl: null })));
    return answer$.pipe(orElse({ imageUrl: stored?.imageUrl ?? null }));
  }

  /**
   * The form shows words that are not stored, but no banner that waits, nor anything once it has been left. Who was asked
   * before leaving knows, and the gateway tells that a session has ended.
   */
  private refuse({ httpStatusCode }: ApiErrorBody): void {
    const isBannerWaiting = this.isChanged('banner');
    if (isBannerWaiting) {
      this.form.controls.banner.reset(this.stored?.imageUrl ?? null);
    }
    if (httpStatusCode !== 401 && (isBannerWaiting || (this.hasGoneOn() && this.hasChanges() && !this.isRefused()))) {
      this.errors.notifyGenericError(this.languageService.translate('draftChangeNotSaved'));
    }
    this.isRefused.set(this.hasChanges());
  }
}

const valuesOf = (stored: Partial<AdminMessageDto> | null) => ({
  ...stored,
  texts: stored?.adminMessageTranslations,
  banner: stored?.imageUrl,
});

/** Whoever works on a text leaves most of its words. The next message shares about a third of them by chance. */
function isStillThere({ now, before }: StoredText): boolean {
  const there = stripHtml(now).split(/\s+/);
  const words = stripHtml(before).split(/\s+/).filter(Boolean);
  return words.filter((word) => there.some((other) => other.startsWith(word))).length > words.length / 2;
}

const fieldsOf = (control: AbstractControl): AbstractControl[] =>
  control instanceof FormGroup ? Object.values<AbstractControl>(control.controls).flatMap(fieldsOf) : [control];

/** Blanks, markup and capital letters are what a back end may tidy up. */
const wordsOf = (text: unknown) =>
  stripHtml(text as string | null)
    .replace(/\s/g, '')
    .toLowerCase();

const hasSameWords = (one: unknown, other: unknown): boolean => wordsOf(one) === wordsOf(other);

/** Blank lines say nothing, but a picture does. */
const isBlank = (text: unknown): boolean =>
  !text || (typeof text === 'string' && wordsOf(text) === '' && !/<img\b/i.test(text));
