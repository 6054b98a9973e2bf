/*
 * Edits the subject, text and picture of one mail, one language at a time. The texts wait in a
 * shared store of messages and the picture in a field of its own, and both together decide whether
 * there is something to save. Saving first reads all messages again and lays only the texts of the
 * language on show over them, so what others have stored meanwhile is kept. Its result then
 * becomes the new stored state, from which summary, picture and texts are filled again.
 */
import { Component, computed, inject, input, linkedSignal, type OnInit, signal, viewChild } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { finalize, forkJoin, map, switchMap } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { NoticesService } from '../../../core/feedback/notices.service';
import { StringHelper } from '../../../core/helpers/string-helper';
import type { HorizontalMessageType } from '../../../core/member/horizontal-message-type';
import { isHeld } from '../../../core/saving/hold';
import { injectReadBeforeSaving } from '../../../core/saving/read-before-saving';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import type { CroppedImage, CroppedImageData } from '../../../shared/files/cropped-image';
import { ImageSelectAndCropComponent } from '../../../shared/files/image-select-and-crop.component';
import { injectPreviewEmail } from '../../../shared/mail-preview/preview-email';
import type { LocalMessage, LocalMessages } from '../../../shared/messages/local-message';
import { LocalMessageWithTitleComponent } from '../../../shared/messages/local-message-with-title.component';
import { SharedMessages } from '../../../shared/messages/shared-messages';
import { FoldCardComponent } from '../../../shared/page-layout/fold-card.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { type AutomaticMail, automaticMails, type HorizontalMessage } from './automatic-mail';
import { AutomaticMailsService } from './automatic-mails.service';

/** Edits one of the mails about registrations. Each language is saved on its own. */
@Component({
  selector: 'automatic-mail',
  imports: [
    FoldCardComponent,
    ImageSelectAndCropComponent,
    LocalMessageWithTitleComponent,
    MatIcon,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    <zn-fold-card [heading]="mail().titleKey | translate" [icon]="mail().icon" [now]="summary()">
      @if (!mail().isPlain) {
        <zn-image-select-and-crop
          outputDataType="base64"
          [defaultText]="'addPictureAboveText' | translate"
          [height]="182"
          [imageSrc]="picture()"
          [position]="picturePosition()"
          [ratio]="618 / 182"
          [shouldShowRemoveImageButton]="true"
          [width]="618"
          (changed)="choosePicture($event)"
          (removeImage)="removePicture()"
        />
      }
      <zn-local-message-with-title
        [formControl]="texts.control"
        [height]="300"
        [id]="mail().titleKey"
        [isSimpleEditor]="!!mail().isPlain"
        [titleRequired]="!mail().isPlain"
        (input)="isChanged.set(true)"
        (onEditorChanged)="noteChange()"
        (onLanguageChanged)="language.set($event); noteChange()"
      />
      <div class="line">
        <button
          type="button"
          class="btn"
          [disabled]="!isChanged() || isSaving() || isHeld(texts.control)"
          (click)="save()"
        >
          {{ 'save' | translate }}
        </button>
        @if (!mail().isPlain) {
          <button type="button" class="btn quiet" (click)="preview()">
            <mat-icon class="i">visibility</mat-icon>{{ 'preview' | translate }}
          </button>
          <span class="small soft">{{ 'previewShowsWhatIsSaved' | translate }}</span>
        }
      </div>
    </zn-fold-card>
  `,
})
export class AutomaticMailComponent implements OnInit {
  private readonly automaticMailsService = inject(AutomaticMailsService);
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);
  private readonly readBeforeSaving = injectReadBeforeSaving();
  private readonly previewEmail = injectPreviewEmail();
  private readonly editor = viewChild.required(LocalMessageWithTitleComponent);

  readonly mail = input.required<AutomaticMail>();
  /** The stored texts of all mails. */
  readonly messages = input.required<readonly HorizontalMessage[]>();

  protected readonly texts = new SharedMessages();
  /**
   * Zero until the editor reports the language on show. The template sets it before it calls
   * noteChange, which looks at this language.
   */
  protected readonly language = signal(0);
  /** There is something to save in the language on show. */
  protected readonly isChanged = signal(false);
  protected readonly isSaving = signal(false);
  protected readonly isHeld = isHeld;
  /**
   * Starts from the input and is replaced after each save, so the summary follows without the
   * parent loading again.
   */
  private readonly stored = linkedSignal(() => this.messages());
  /** Address of the stored picture. */
  protected readonly picture = linkedSignal(() => this.pictureOf(this.messages()));
  /**
   * Counts only mails that have a picture. The mail is found by identity, so the input has to be
   * one of the objects in automaticMails.
   */
  protected readonly picturePosition = computed(() =>
    automaticMails.filter(({ isPlain }) => !isPlain).indexOf(this.mail()),
  );
  /**
   * Shows what is stored in the default language, not what is being typed: the subject, or the
   * text itself for a plain mail. It is empty when there is none.
   */
  protected readonly summary = computed(() => {
    const { subjectType, bodyType, isPlain } = this.mail();
    const languageId = this.languageService.defaultSharedLanguageId();
    return StringHelper.stripHtml(find(this.stored(), isPlain ? bodyType : subjectType, languageId)?.value) ?? '';
  });

  /** Null takes the stored one away. */
  private newPicture?: CroppedImageData | null;
  /** Addresses of what was taken away here. The other languages keep it until they are saved, too. */
  private removedPictures: readonly HorizontalMessage['imageGuid'][] = [];

  /**
   * A required input cannot be read in the constructor yet, so the texts are filled here.
   */
  ngOnInit(): void {
    this.texts.fill(this.textsOf(this.messages()));
  }

  hasChanges(): boolean {
    // Null counts as a change, because it means that the picture is to be removed; only undefined
    // means untouched. A removed picture that other languages still hold does not count here.
    return this.newPicture !== undefined || this.texts.hasChanges();
  }

  protected choosePicture(picture: CroppedImage | null): void {
    // A null from the cropper means removal, as in removePicture. The cast rests on the template
    // asking for base64.
    this.newPicture = picture as CroppedImageData | null;
    this.noteChange();
  }

  protected removePicture(): void {
    this.newPicture = null;
    // Clears the view at once, while the stored messages keep the picture until the save has
    // succeeded.
    this.picture.set(null);
    this.noteChange();
  }

  protected noteChange(): void {
    // Also decides for languages that were not edited: if "lake" was removed while saving one
    // language and another still holds it, that one can be saved too, even with the same text.
    const picture = find(this.stored(), this.mail().bodyType, this.language())?.imageGuid;
    this.isChanged.set(
      this.newPicture !== undefined ||
        this.texts.isChanged(this.language()) ||
        (Boolean(picture) && this.removedPictures.includes(picture)),
    );
  }

  protected save(): void {
    if (!this.editor().check()) {
      return;
    }
    const { bodyType, subjectType, event } = this.mail();
    // Language, texts and picture are noted before the request, since the user may go on editing
    // while it runs. What comes back is compared with these, not with the present state.
    const language = this.language();
    const sent = { [language]: this.texts.textIn(language) };
    const { newPicture } = this;
    this.isSaving.set(true);
    this.readBeforeSaving(this.automaticMailsService.getMessages())
      .pipe(
        switchMap((stored) => {
          // A subject that was not edited here takes the value just read, so it does not overwrite
          // what somebody else has written.
          const { title, content } = this.texts.over(this.textsOf(stored), sent)[language]!;
          // Tells the back end to keep the present picture. It is false for a plain mail, for a
          // new or removed picture, and when the fresh read finds none that counts.
          const isExistingImage = !this.mail().isPlain && newPicture === undefined && Boolean(this.pictureOf(stored));
          // The id comes from the fresh read, as the message may have been stored anew under
          // another one. It is zero when this language has no such message yet.
          const save = (type: HorizontalMessageType, value: string, imageBase64: CroppedImageData | null = null) =>
            this.automaticMailsService.updateMessage({
              id: find(stored, type, language)?.id ?? 0,
              userId: 0,
              eMessageType: type,
              sharedLanguageId: language,
              value,
              imageBase64,
              isExistingImage,
            });
          // The text goes first, because saved[0] is read below as the message with the picture.
          // If one write fails, the whole fails, none of the steps after saving run, and the edits
          // stay.
          return forkJoin([save(bodyType, content, newPicture ?? null), save(subjectType, title)]).pipe(
            map((saved) => ({ stored, saved })),
          );
        }),
        finalize(() => this.isSaving.set(false)),
      )
      .subscribe({
        next: ({ stored, saved }) => {
          // The saved messages have to stand last: find takes the last match, so they win over the
          // ones read before them.
          const messages = [...stored, ...saved];
          if (newPicture === null) {
            // Messages without a picture add an empty address to this list, which is why
            // noteChange and pictureOf first ask whether there is one.
            this.removedPictures = stored.map(({ imageGuid }) => imageGuid);
          }
          this.stored.set(messages);
          this.texts.settle(sent);
          this.texts.fill(this.textsOf(messages));
          // If another picture was chosen or the present one removed while saving, the two differ,
          // and the later choice stays to be saved next.
          if (this.newPicture === newPicture) {
            this.newPicture = undefined;
            // An untouched picture is taken from the messages just read and a removed one stays
            // null. A new one gets the address from the answer, or its own data if the answer has
            // none.
            this.picture.set(
              newPicture === undefined
                ? this.pictureOf(stored)
                : newPicture && (saved[0].imageGuid || newPicture.dataUrl),
            );
          }
          // Has to come after the texts are filled and the picture is settled, or the button would
          // stay enabled for what has just been saved.
          this.noteChange();
          this.notices.tell('updateSuccessful');
          this.eventLogService.log('adminend', event);
        },
        error: failureIsTold,
      });
  }

  protected preview(): void {
    this.automaticMailsService.getPreview(this.mail().status, this.language()).subscribe({
      next: (dialogContent) => void this.previewEmail({ dialogContent }),
      error: failureIsTold,
    });
  }

  private textsOf(messages: readonly HorizontalMessage[]): LocalMessages {
    const { subjectType, bodyType } = this.mail();
    const textIn = (id: number): LocalMessage => ({
      title: find(messages, subjectType, id)?.value ?? '',
      bodyTitle: '',
      content: find(messages, bodyType, id)?.value ?? '',
    });
    // Several messages of one language give the same entry, so repeating it does no harm. A
    // language with only a subject gets an empty text, and one without messages gets no entry.
    return Object.fromEntries(messages.map(({ sharedLanguageId: id }) => [id, textIn(id)]));
  }

  /** One picture stands above the text of every language. */
  private pictureOf(messages: readonly HorizontalMessage[]): string | null | undefined {
    // Looks through all languages and takes the last picture that was not removed here. With
    // "lake" removed and "hill" stored in another language, the result is "hill".
    return messages.findLast(
      ({ eMessageType, imageGuid }) =>
        eMessageType === this.mail().bodyType && imageGuid && !this.removedPictures.includes(imageGuid),
    )?.imageGuid;
  }
}

/** Of several the last one counts. */
const find = (messages: readonly HorizontalMessage[], type: HorizontalMessageType, languageId: number) =>
  messages.findLast(({ eMessageType, sharedLanguageId }) => eMessageType === type && sharedLanguageId === languageId);
