import { HttpContext } from '@angular/common/http';
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, FormRecord } from '@angular/forms';
import { MAT_DIALOG_DATA } from '@angular/material/dialog';
import {
  concatMap,
  debounceTime,
  defer,
  EMPTY,
  forkJoin,
  from,
  ignoreElements,
  map,
  type MonoTypeOperatorFunction,
  Observable,
  of,
  share,
  Subject,
  switchMap,
  tap,
} from 'rxjs';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import type { ApiErrorBody } from '../../core/gateway/api-response';
import { type RequestOptions, TOLD_BY_CALLER } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { orElse } from '../../core/helpers/or-else';
import { injectHasGoneOn } from '../../core/navigation/has-gone-on';
import { saysTheSame } from '../../core/saving/changes-over';
import { settle } from '../../core/saving/settle';
import { LanguageService } from '../../core/translations/language.service';
import type { PlatformLanguage } from '../../core/translations/platform-language';
import type { EventFields } from '../../core/usage-events/platform-event';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { isEmail } from '../../core/validators/email-rule';
import type { ZnMentoringMatchMemberTypeEnum } from '../../mentoring/model/match-member-type';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import {
  type AdminMessageDto,
  type AdminMessageDtoForSend,
  type AdminMessageFieldPatch,
  type AdminMessageTranslation,
  type AdminMessageTranslations,
  AdminMessageType,
} from '../model/admin-message';
import type { DistributionListName } from '../model/distribution-list';
import { AdminMailService, type SurveyOfMessage } from './admin-mail.service';
import { inDoubt, type KnownTexts, textsOver, translationsOf } from './draft-texts';
import type { EmailEntry } from './email-list.component';
import { type MessageAction, type MessageProblem, problemsOf } from './message-problems';

/** Milliseconds without a key after which a text counts as written for now. */
const PAUSE = 1000;

/** Nobody is interrupted for a draft: the form shows that it was refused. Only an ended session concerns the whole page. */
const shownInForm: RequestOptions = {
  context: new HttpContext().set(TOLD_BY_CALLER, [0, 200, 400, 403, 404, 408, 409, 413, 422, 429, 500, 502, 503, 504]),
};

/** What the back end keeps, each with a request of its own. */
type DraftPart = AdminMessageFieldPatch['key'] | 'texts';

const draftParts: readonly DraftPart[] = ['internalName', 'replyEmailAddress', 'texts'];

/** An invitation to a survey, written in a dialog of the survey's page, which sends it. */
export interface SurveyInvitation extends SurveyOfMessage {
  /** Answers with a true value once the message is on its way. A message to test comes through here too. */
  send: (message: AdminMessageDtoForSend) => Observable<unknown>;
}

const text = (value: string | null = '') => new FormControl(value ?? '', { nonNullable: true });

const textsOf = (translation?: AdminMessageTranslation) =>
  new FormGroup({
    subject: text(translation?.subject),
    bodyTitle: text(translation?.bodyTitle),
    bodyText: text(translation?.bodyText),
  });

/**
 * A message while it is being written. The back end keeps a copy, which follows whenever a field is left or typing
 * pauses; invitations to surveys are not kept. Each form has a draft of its own, which belongs to the platform or to one
 * group for good.
 */
@Injectable()
export class MessageDraft {
  private readonly adminMailService = inject(AdminMailService);
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly znApiService = inject(ZnApiService);
  private readonly errors = inject(ZnErrorsService);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly destroyRef = inject(DestroyRef);
  private readonly ask = injectAsk();

  readonly invitation = inject<SurveyInvitation | null>(MAT_DIALOG_DATA, { optional: true });
  /** 0 for the platform. */
  readonly groupId = this.invitation ? 0 : (injectGroupOfPage()()?.groupId ?? 0);
  readonly messageType = this.invitation ? AdminMessageType.SurveyMessage : AdminMessageType.RegularMessage;
  readonly defaultLanguageId = this.languageService.defaultSharedLanguageId();

  readonly form = new FormGroup({
    isSendToAllGroupMembers: new FormControl(this.groupId > 0, { nonNullable: true }),
    listId: new FormControl<number | null>(null),
    mentoringRecipients: new FormControl<ZnMentoringMatchMemberTypeEnum | null>(null),
    internalName: text(),
    texts: new FormRecord<ReturnType<typeof textsOf>>({}),
    buttonText: text(),
    replyEmailAddress: text(),
    testers: new FormControl<readonly EmailEntry[]>([], { nonNullable: true }),
  });
  readonly values = toSignal(this.form.valueChanges.pipe(map(() => this.form.getRawValue())), {
    initialValue: this.form.getRawValue(),
  });
  readonly languages = signal<readonly PlatformLanguage[]>([]);
  readonly languageId = signal(this.defaultLanguageId);
  readonly lists = signal<readonly DistributionListName[]>([]);
  readonly imageUrl = signal<string | null>(null);
  /** When the back end's copy was last up to date. */
  readonly keptAt = signal<Date | null>(null);

  /** What was tried in vain; until then nothing is held against the form. */
  private readonly tried = signal<MessageAction | null>(null);
  readonly problems = computed<readonly MessageProblem[]>(() => {
    const action = this.tried();
    return action ? problemsOf(action, this.build(action), this.defaultLanguageId) : [];
  });

  private readonly translations = computed(() => translationsOf(this.values().texts, this.defaultLanguageId));
  private id = 0;
  /** The back end's copy with which the form was filled. */
  private opened: AdminMessageDto | null = null;
  /** What is written here may go there: all who write to the same people share that copy. */
  private isOurs = this.invitation !== null;
  /** Words and a banner can change at once: both wait for the same answer. */
  private look$: Observable<unknown> | null = null;
  private isBannerWaiting = false;
  /** The texts as they were stored when they were last read or saved; null when they are to be replaced as a whole. */
  private known: KnownTexts | null = null;
  private kept: Partial<Record<DraftPart, string>> = { texts: '{}' };
  /** What the back end did not take; it may not take it later either. */
  private readonly refused = signal<readonly DraftPart[]>([]);
  /** Something that was written would be gone with the page. */
  readonly isAtRisk = computed(() => this.refused().length > 0);
  /** As analytics have heard of them: there it counts when a field is left. */
  private readonly logged: Partial<Record<DraftPart, string>> = { texts: '{}' };
  private readonly saves = new Subject<Observable<number>>();

  constructor() {
    // One after the other, so that the latest words win.
    this.saves.pipe(concatMap((save$) => save$.pipe(orElse(null)))).subscribe((id) => {
      if (id !== null) {
        this.id = id;
        this.keptAt.set(new Date());
      }
    });
    this.form.valueChanges.pipe(debounceTime(PAUSE), takeUntilDestroyed()).subscribe(() => {
      draftParts.forEach((part) => this.keep(part));
    });
    // Whoever leaves the page may be in the middle of a sentence.
    this.destroyRef.onDestroy(() => this.keepTexts('bodyText'));
  }

  load(): Observable<unknown> {
    return forkJoin({
      languages: this.languageService.getLanguagesForAdmin(),
      lists: this.invitation?.programId ? of([]) : this.adminMailService.getDistributionLists(this.groupId),
      stored: this.invitation ? of(null) : this.adminMailService.getAdminMessage(this.groupId),
    }).pipe(
      tap(({ languages, lists, stored }) => {
        this.languages.set(languages.filter(({ isShow }) => isShow));
        this.lists.set(lists ?? []);
        this.start(stored);
      }),
    );
  }

  textsIn(languageId: number) {
    return this.form.controls.texts.controls[languageId]!;
  }

  chooseLanguage(languageId: number): void {
    this.languageId.set(languageId);
    this.log('message_users_change_language', { target: String(languageId) });
  }

  /** Takes what was written for the back end's copy, once its field has been left. */
  keepField(key: AdminMessageFieldPatch['key']): void {
    const control = this.form.controls[key];
    const value = control.value.trim();
    if (value !== control.value) {
      control.setValue(value);
    }
    this.keep(key);
    this.logChange(key, key, value);
  }

  keepTexts(field: keyof AdminMessageTranslation): void {
    this.keep('texts');
    this.logChange('texts', field, this.translations()[this.languageId()]?.[field].trim() ?? '');
  }

  uploadBanner(image: File): Observable<unknown> {
    return this.changeBanner(() =>
      this.adminMailService.postBanner(this.messageType, this.id, image, this.groupId),
    ).pipe(
      tap(({ id, imageUrl }) => {
        this.id = id;
        this.imageUrl.set(imageUrl);
      }),
    );
  }

  /** An invitation has no copy from which the banner would have to go, nor has a message that is not stored yet. */
  removeBanner(): Observable<unknown> {
    return this.changeBanner<unknown>(() =>
      this.invitation || !this.id ? of(null) : this.adminMailService.deleteBanner(this.id, this.groupId),
    ).pipe(tap(() => this.imageUrl.set(null)));
  }

  /** What stands in the way; it is shown until it has been put right. */
  check(action: MessageAction): readonly MessageProblem[] {
    this.tried.set(action);
    const problems = this.problems();
    if (!problems.length) {
      this.tried.set(null);
    }
    return problems;
  }

  build(action: MessageAction): AdminMessageDtoForSend {
    const values = this.values();
    const isToAll = this.groupId > 0 && values.isSendToAllGroupMembers;
    return {
      id: this.id,
      messageType: this.messageType,
      groupId: this.groupId || undefined,
      isSendToAllGroupMembers: isToAll,
      testRecipientEmails:
        action === 'test' ? values.testers.filter(({ invalid }) => !invalid).map(({ value }) => value) : null,
      imageUrl: this.imageUrl(),
      internalName: values.internalName,
      adminMessageTranslations: this.translations(),
      replyEmailAddress: values.replyEmailAddress.trim(),
      isSendTest: action === 'test',
      ...(!this.invitation?.programId && {
        recipientsListId: action !== 'send' ? -1 : isToAll ? null : values.listId,
      }),
      ...(this.invitation && {
        templateData: {
          mentoringRecipients: values.mentoringRecipients,
          templateButtonText: values.buttonText,
          templateButtonLink: `${this.znApiService.urlAddress}/survey/${this.invitation.surveyId}?viaEmail=true`,
        },
      }),
    };
  }

  log(event: string, fields: EventFields = {}): void {
    this.eventLogService.log('adminend', event, {
      ...fields,
      type: AdminMessageType[this.messageType],
      group_id: this.groupId ? String(this.groupId) : null,
    });
  }

  private start(stored: AdminMessageDto | null): void {
    this.opened = stored;
    const translations = stored?.adminMessageTranslations ?? {};
    const shownIds = this.languages().map(({ sharedLanguageId }) => String(sharedLanguageId));
    // The message before may have texts in a language that is not shown.
    const writtenIds = Object.keys({ ...this.form.controls.texts.controls, ...translations });
    for (const id of new Set([String(this.defaultLanguageId), ...shownIds, ...writtenIds])) {
      this.form.controls.texts.setControl(id, textsOf(translations[id]));
    }
    if (stored) {
      const { id, internalName, replyEmailAddress, imageUrl } = stored;
      this.id = id;
      this.imageUrl.set(imageUrl);
      this.form.patchValue({ internalName: internalName ?? '', replyEmailAddress: replyEmailAddress ?? '' });
    }
    const { internalName, replyEmailAddress, texts } = this.form.getRawValue();
    this.known = texts;
    const parts = { internalName, replyEmailAddress, texts: JSON.stringify(this.translations()) };
    Object.assign(this.kept, parts);
    Object.assign(this.logged, parts);
  }

  /** Null for what is not kept: invitations, and an address that is none yet. */
  private contentOf(part: DraftPart): string | null {
    if (this.invitation) {
      return null;
    }
    if (part === 'texts') {
      return JSON.stringify(this.translations());
    }
    const value = this.form.controls[part].value.trim();
    return part !== 'replyEmailAddress' || isEmail(value) ? value : null;
  }

  private keep(part: DraftPart): void {
    const value = this.contentOf(part);
    if (value === null || value === this.kept[part]) {
      return;
    }
    this.kept[part] = value;
    const { opened } = this;
    // A choice between two messages settles what there is to store.
    const unlessSettled = <T>(next$: Observable<T>) => defer(() => (this.opened === opened ? next$ : EMPTY));
    const save$ = defer(() =>
      part === 'texts' ? this.saveTexts() : this.saveField({ id: this.id, key: part, value }),
    );
    // What was not stored is new again.
    this.saves.next(
      unlessSettled(this.takeOver()).pipe(
        switchMap(() => unlessSettled(save$)),
        tap({
          next: () => this.refused.update((parts) => parts.filter((other) => other !== part)),
          error: () => {
            delete this.kept[part];
            this.refused.update((parts) => [...parts.filter((other) => other !== part), part]);
          },
        }),
      ),
    );
  }

  /** Texts are stored with the banner that was read right before: it waits for its turn. */
  private changeBanner<T>(change: () => Observable<T>): Observable<T> {
    const inTurn$ = new Observable<T>((subscriber) =>
      this.saves.next(defer(change).pipe(tap(subscriber), ignoreElements())),
    );
    return this.takeOver(true).pipe(switchMap(() => inTurn$));
  }

  private saveField(patch: AdminMessageFieldPatch): Observable<number> {
    const save$ = this.adminMailService.patchField(this.messageType, patch, this.groupId, shownInForm);
    return save$.pipe(this.tellFailure());
  }

  /** Others write in the same draft: only what was changed here is changed in it, and theirs shows. */
  private saveTexts(): Observable<number> {
    return (this.known ? this.read() : of(null)).pipe(
      switchMap((stored) => {
        if (!stored && this.known && this.id) {
          this.replace(null);
          return EMPTY;
        }
        const written = this.form.controls.texts.getRawValue();
        const theirs = stored?.adminMessageTranslations;
        const texts = textsOver(theirs, this.known, written);
        const message = this.build('send');
        const next = {
          ...message,
          id: stored?.id ?? message.id,
          internalName: stored?.internalName || message.internalName,
          replyEmailAddress: stored?.replyEmailAddress || message.replyEmailAddress,
          imageUrl: stored?.imageUrl || message.imageUrl,
          adminMessageTranslations: translationsOf({ ...theirs, ...texts }, this.defaultLanguageId),
        };
        return this.adminMailService.patchTranslations(next, this.groupId, shownInForm).pipe(
          this.tellFailure(),
          tap({
            next: () => this.show(written, texts),
            error: () => (this.known &&= inDoubt(this.known, written)),
          }),
        );
      }),
    );
  }

  /** What others have written is no change of this page. */
  private show(written: AdminMessageTranslations, stored: AdminMessageTranslations): void {
    const upToDate = [this.kept, this.logged].filter(({ texts }) => texts === this.contentOf('texts'));
    this.known = settle(this.form.controls.texts, written, stored) as KnownTexts;
    const texts = this.contentOf('texts')!;
    upToDate.forEach((parts) => (parts.texts = texts));
  }

  private read(): Observable<AdminMessageDto | null> {
    return this.adminMailService.getAdminMessage(this.groupId, shownInForm).pipe(this.tellFailure());
  }

  /**
   * The form shows what is not stored, but no banner that waits, nor anything once it has been left. Who was asked before
   * leaving knows, and the gateway tells that a session has ended.
   */
  private tellFailure<T>(): MonoTypeOperatorFunction<T> {
    return tap({
      error: ({ httpStatusCode }: ApiErrorBody) => {
        if (httpStatusCode !== 401 && (this.isBannerWaiting || (this.hasGoneOn() && !this.isAtRisk()))) {
          this.errors.notifyGenericError(this.languageService.translate('draftChangeNotSaved'));
        }
      },
    });
  }

  /**
   * Looks before the first change whether somebody has written another message since the form was filled. Ends without an
   * answer when the form goes on with that one.
   */
  private takeOver(isForBanner = false): Observable<unknown> {
    return defer(() => {
      if (this.isOurs) {
        return of(true);
      }
      this.isBannerWaiting ||= isForBanner;
      return (this.look$ ??= this.look());
    });
  }

  private look(): Observable<unknown> {
    const end = () => {
      this.look$ = null;
      this.isBannerWaiting = false;
    };
    return this.read().pipe(
      switchMap((stored) => {
        if (saysTheSame(stored, this.opened)) {
          return of(true);
        }
        return stored ? this.choose(stored) : of(this.replace(null));
      }),
      tap({ next: () => (this.isOurs = true), error: end, complete: end }),
      share(),
    );
  }

  private choose(stored: AdminMessageDto): Observable<unknown> {
    if (this.destroyRef.destroyed && this.isAtRisk()) {
      // They have left though they were told that their words are not kept.
      return EMPTY;
    }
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
          throw new Error('Neither was chosen.');
        }
        if (!isReplaced) {
          this.refused.set([]);
          this.start(stored);
          return EMPTY;
        }
        this.replace(stored);
        return stored.imageUrl && !this.imageUrl()
          ? this.adminMailService.deleteBanner(this.id, this.groupId)
          : of(true);
      }),
    );
  }

  /** The whole message takes the place of the other, or of one that is gone, not only what has changed in it. */
  private replace(stored: AdminMessageDto | null): void {
    this.opened = stored;
    this.id = stored?.id ?? 0;
    this.kept = {};
    this.known = null;
    draftParts.forEach((part) => this.keep(part));
  }

  private logChange(part: DraftPart, field: string, keywords: string): void {
    const content = this.contentOf(part);
    if (content !== null && content !== this.logged[part]) {
      this.logged[part] = content;
      this.log(`message_users_upsert_${field}`, { keywords });
    }
  }
}
