import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { type AbstractControl, ValueChangeEvent } from '@angular/forms';
import { MAT_DIALOG_DATA } from '@angular/material/dialog';
import { forkJoin, map, type Observable, of, tap } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { LanguageService } from '../../core/translations/language.service';
import type { PlatformLanguage } from '../../core/translations/platform-language';
import type { EventFields } from '../../core/usage-events/platform-event';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { isEmail } from '../../core/validators/email-rule';
import {
  type AdminMessageDtoForSend,
  type AdminMessageFieldPatch,
  type AdminMessageTranslation,
  AdminMessageType,
} from '../model/admin-message';
import type { DistributionListName } from '../model/distribution-list';
import { AdminMailService, type SurveyOfMessage } from './admin-mail.service';
import { DraftCopy } from './draft-copy';
import { messageForm, textsForm, translationsOf } from './message-form';
import { type MessageAction, type MessageProblem, problemsOf, textWithNewPicture } from './message-problems';

/** An invitation to a survey, written in a dialog of the survey's page, which sends it. */
export interface SurveyInvitation extends SurveyOfMessage {
  /** Answers with a true value once the message is on its way. A message to test comes through here too. */
  send: (message: AdminMessageDtoForSend) => Observable<unknown>;
}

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

  readonly invitation = inject<SurveyInvitation | null>(MAT_DIALOG_DATA, { optional: true });
  /** 0 for the platform. */
  readonly groupId = this.invitation ? 0 : (injectGroupOfPage()()?.groupId ?? 0);
  readonly messageType = this.invitation ? AdminMessageType.SurveyMessage : AdminMessageType.RegularMessage;
  readonly defaultLanguageId = this.languageService.defaultSharedLanguageId();

  readonly form = messageForm(this.groupId > 0);
  /** Also once the page has been left: the last words are stored with what colleagues have written by then. */
  readonly values = toSignal(this.form.valueChanges.pipe(map(() => this.form.getRawValue())), {
    initialValue: this.form.getRawValue(),
    manualCleanup: true,
  });
  readonly languages = signal<readonly PlatformLanguage[]>([]);
  readonly languageId = signal(this.defaultLanguageId);
  /** Invitations are written in the default language alone. */
  readonly hasLanguages = computed(() => !this.invitation && this.languages().length > 1);
  readonly lists = signal<readonly DistributionListName[]>([]);
  /** Where it is kept while it is being written. */
  readonly copy = new DraftCopy(this.form, this.groupId, !this.invitation, () => this.build('send'));

  /** What was tried in vain; until then nothing is held against the form. */
  private readonly tried = signal<MessageAction | null>(null);
  readonly problems = computed<readonly MessageProblem[]>(() => {
    const action = this.tried();
    return action ? problemsOf(action, this.build(action), this.defaultLanguageId, this.values().testers.length) : [];
  });

  /** What analytics have heard of each field: there it counts when a field is left. */
  private readonly logged = new WeakMap<AbstractControl, string>();

  constructor() {
    this.form.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      // Nobody here has written what others have.
      if (event instanceof ValueChangeEvent && !event.source.dirty) {
        this.logged.set(event.source, String(event.source.value).trim());
      }
    });
    // Whoever leaves the page may be in the middle of a sentence.
    inject(DestroyRef).onDestroy(() => this.keepTexts('bodyText'));
  }

  load(): Observable<unknown> {
    return forkJoin({
      languages: this.languageService.getLanguagesForAdmin(),
      lists: this.invitation?.programId ? of([]) : this.adminMailService.getDistributionLists(this.groupId),
      stored: this.invitation ? of(null) : this.copy.read(),
    }).pipe(
      tap(({ languages, lists, stored }) => {
        const shown = languages.filter(({ isShow }) => isShow);
        this.languages.set(shown);
        this.lists.set(lists ?? []);
        for (const id of new Set([this.defaultLanguageId, ...shown.map(({ sharedLanguageId }) => sharedLanguageId)])) {
          this.form.controls.texts.addControl(String(id), textsForm());
        }
        this.copy.open(stored);
      }),
    );
  }

  textsIn(languageId: number) {
    return this.form.controls.texts.controls[languageId]!;
  }

  /** Whoever leaves the page while a picture is uploaded leaves it behind so. Answers whether there is such a picture. */
  leadToNewPicture(): boolean {
    const languageId = textWithNewPicture(this.form.getRawValue().texts);
    if (languageId) {
      this.languageId.set(Number(languageId));
    }
    return languageId !== undefined;
  }

  chooseLanguage(languageId: number): void {
    this.languageId.set(languageId);
    this.log('message_users_change_language', { target: String(languageId) });
  }

  /** Takes what was written for the back end's copy, once its field has been left. */
  keepField(key: AdminMessageFieldPatch['key']): void {
    const control = this.form.controls[key];
    const value = control.value.trim();
    if (isEmail(value) || key !== 'replyEmailAddress') {
      this.logChange(control, key);
    }
    if (value !== control.value) {
      control.setValue(value);
    }
    this.copy.keep();
  }

  keepTexts(field: keyof AdminMessageTranslation): void {
    const texts = this.form.controls.texts.controls[this.languageId()];
    // Somebody may leave before the message has arrived.
    if (texts) {
      this.logChange(texts.controls[field], field);
      this.copy.keep();
    }
  }

  /** Without an image the banner is taken out. */
  changeBanner(image: File | null): void {
    const { banner } = this.form.controls;
    banner.markAsDirty();
    banner.setValue(image);
    this.copy.keep();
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
      id: this.copy.id,
      messageType: this.messageType,
      groupId: this.groupId || undefined,
      isSendToAllGroupMembers: isToAll,
      testRecipientEmails:
        action === 'test' ? values.testers.filter(({ invalid }) => !invalid).map(({ value }) => value) : null,
      imageUrl: values.banner instanceof File ? null : values.banner,
      internalName: values.internalName,
      adminMessageTranslations: translationsOf(values.texts, this.defaultLanguageId),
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

  private logChange(control: AbstractControl<string>, field: string): void {
    const keywords = control.value.trim();
    if (!this.invitation && keywords !== (this.logged.get(control) ?? '')) {
      this.logged.set(control, keywords);
      this.log(`message_users_upsert_${field}`, { keywords });
    }
  }
}
