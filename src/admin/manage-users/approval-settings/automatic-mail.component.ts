import {
  Component,
  computed,
  inject,
  Injector,
  input,
  linkedSignal,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { finalize, forkJoin } from 'rxjs';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { openSnackBar } from '../../../core/feedback/open-snack-bar';
import { StringHelper } from '../../../core/helpers/string-helper';
import type { HorizontalMessageType } from '../../../core/member/horizontal-message-type';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import type { CroppedImage, CroppedImageData } from '../../../shared/files/cropped-image';
import { ImageSelectAndCropComponent } from '../../../shared/files/image-select-and-crop.component';
import { injectPreviewEmail } from '../../../shared/mail-preview/preview-email';
import { EditedLanguages } from '../../../shared/messages/edited-languages';
import type { LocalMessage, LocalMessages } from '../../../shared/messages/local-message';
import { LocalMessageWithTitleComponent } from '../../../shared/messages/local-message-with-title.component';
import { FoldCardComponent } from '../../../shared/page-layout/fold-card.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import type { AutomaticMail, HorizontalMessage, HorizontalMessageToSave } from './automatic-mail';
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
      @if (mail().subjectType) {
        <zn-image-select-and-crop
          outputDataType="base64"
          [defaultText]="'addPictureAboveText' | translate"
          [height]="182"
          [imageSrc]="picture()"
          [ratio]="618 / 182"
          [shouldShowRemoveImageButton]="true"
          [width]="618"
          (changed)="choosePicture($event)"
          (removeImage)="removePicture()"
        />
      }
      <zn-local-message-with-title
        [formControl]="texts"
        [height]="300"
        [id]="mail().titleKey"
        [isSimpleEditor]="!mail().subjectType"
        [titleRequired]="!!mail().subjectType"
        (onEditorChanged)="noteChange()"
        (onLanguageChanged)="language.set($event)"
      />
      <div class="line">
        <button type="button" class="btn" [disabled]="isSaving()" (click)="save()">{{ 'save' | translate }}</button>
        @if (mail().subjectType) {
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
  private readonly injector = inject(Injector);
  private readonly previewEmail = injectPreviewEmail();
  private readonly editor = viewChild.required(LocalMessageWithTitleComponent);

  readonly mail = input.required<AutomaticMail>();
  /** The stored texts of all mails. */
  readonly messages = input.required<readonly HorizontalMessage[]>();

  protected readonly texts = new FormControl<LocalMessages>({}, { nonNullable: true });
  protected readonly language = signal(0);
  protected readonly isSaving = signal(false);
  /** Address of the stored picture. */
  protected readonly picture = linkedSignal(
    () =>
      this.messages().findLast((message) => message.eMessageType === this.mail().bodyType && message.imageGuid)
        ?.imageGuid,
  );
  protected readonly summary = computed(() => {
    const { subjectType, bodyType } = this.mail();
    const text = this.storedText(subjectType ?? bodyType, this.languageService.defaultSharedLanguageId());
    return StringHelper.stripHtml(text) ?? '';
  });

  private readonly stored = linkedSignal(() => this.messages());
  private readonly editedBodies = new EditedLanguages();
  private newPicture: CroppedImageData | null = null;
  private isPictureChanged = false;

  ngOnInit(): void {
    const { subjectType, bodyType } = this.mail();
    const languageIds = new Set(this.messages().map(({ sharedLanguageId }) => sharedLanguageId));
    const textIn = (id: number): LocalMessage => ({
      title: subjectType ? this.storedText(subjectType, id) : '',
      bodyTitle: '',
      content: this.storedText(bodyType, id),
    });
    this.texts.setValue(Object.fromEntries([...languageIds].map((id) => [id, textIn(id)])));
  }

  hasChanges(): boolean {
    const { subjectType } = this.mail();
    const isOther = ([id, { title }]: [string, LocalMessage]) =>
      subjectType !== null && title !== this.storedText(subjectType, Number(id));
    return this.isPictureChanged || this.editedBodies.exist || Object.entries(this.texts.value).some(isOther);
  }

  protected noteChange(): void {
    this.editedBodies.note(this.language(), this.textOnShow().content);
  }

  protected choosePicture(picture: CroppedImage | null): void {
    this.newPicture = picture as CroppedImageData | null;
    this.isPictureChanged = true;
  }

  protected removePicture(): void {
    this.choosePicture(null);
    this.picture.set(null);
  }

  protected save(): void {
    if (!this.editor().check()) {
      return;
    }
    const { bodyType, subjectType, event } = this.mail();
    const language = this.language();
    const { title, content } = this.textOnShow();
    const { newPicture } = this;
    const messages = [
      this.messageOf(bodyType, content, newPicture),
      ...(subjectType ? [this.messageOf(subjectType, title)] : []),
    ];
    this.isSaving.set(true);
    forkJoin(messages.map((message) => this.automaticMailsService.updateMessage(message)))
      .pipe(finalize(() => this.isSaving.set(false)))
      .subscribe({
        next: ([body, ...others]) => {
          this.keep([body!, ...others]);
          this.editedBodies.settle(language, content, this.texts.value[language]?.content);
          if (this.newPicture === newPicture) {
            this.picture.update((picture) => body!.imageGuid || newPicture?.dataUrl || picture);
            this.newPicture = null;
            this.isPictureChanged = false;
          }
          void openSnackBar(this.injector, this.languageService.translate('updateSuccessful'));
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

  private textOnShow(): LocalMessage {
    return this.texts.value[this.language()] ?? { title: '', bodyTitle: '', content: '' };
  }

  private messageOf(
    eMessageType: HorizontalMessageType,
    value: string,
    imageBase64: CroppedImageData | null = null,
  ): HorizontalMessageToSave {
    const sharedLanguageId = this.language();
    return {
      id: this.find(eMessageType, sharedLanguageId)?.id ?? 0,
      userId: 0,
      eMessageType,
      sharedLanguageId,
      value,
      imageBase64,
      isExistingImage: !this.newPicture && Boolean(this.picture()),
    };
  }

  private keep(saved: readonly HorizontalMessage[]): void {
    const isOld = (message: HorizontalMessage) =>
      saved.some(
        ({ eMessageType, sharedLanguageId }) =>
          message.eMessageType === eMessageType && message.sharedLanguageId === sharedLanguageId,
      );
    this.stored.update((stored) => [...stored.filter((message) => !isOld(message)), ...saved]);
  }

  private find(type: HorizontalMessageType, languageId: number): HorizontalMessage | undefined {
    return this.stored().findLast(
      ({ eMessageType, sharedLanguageId }) => eMessageType === type && sharedLanguageId === languageId,
    );
  }

  private storedText(type: HorizontalMessageType, languageId: number): string {
    return this.find(type, languageId)?.value ?? '';
  }
}
