import { Component, computed, inject, linkedSignal, untracked } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import {
  FormControl,
  FormGroup,
  FormRecord,
  ReactiveFormsModule,
  type ValidationErrors,
  Validators,
} from '@angular/forms';
import { MatInput } from '@angular/material/input';
import { finalize, map, switchMap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { FileHelper } from '../../core/files/file-helper';
import { UrlHelper } from '../../core/helpers/url-helper';
import { LanguageService } from '../../core/translations/language.service';
import type { PlatformLanguage } from '../../core/translations/platform-language';
import { ZnValidators } from '../../core/validators/zn-validators';
import type { CroppedImage } from '../../shared/files/cropped-image';
import { ImageSelectAndCropComponent } from '../../shared/files/image-select-and-crop.component';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { settle } from '../../shared/form-field/settle';
import { valuesOver } from '../../shared/form-field/values-over';
import { LanguageToggleComponent } from '../../shared/messages/language-toggle.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { SwitchComponent } from '../../shared/small-controls/switch.component';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import type { ExternalJobWidgetSettings, ExternalJobWidgetTranslation } from '../settings/external-job-widget';
import { ExternalJobService } from '../settings/external-job.service';

const emptySettings: ExternalJobWidgetSettings = { imageUrl: '', show: false, link: null, widgetTranslations: {} };

const text = (value = '', maxLength: number) =>
  new FormControl(value, { nonNullable: true, validators: Validators.maxLength(maxLength) });

const textsOf = (translation?: ExternalJobWidgetTranslation) =>
  new FormGroup({
    title: text(translation?.title, 100),
    description: text(translation?.description, 500),
    buttonText: text(translation?.buttonText, 20),
  });

/** Writes the banner above the jobs board, in every language of the platform. */
@Component({
  selector: 'external-job',
  imports: [
    AwaitedComponent,
    FieldErrorPipe,
    FORM_FIELD,
    ImageSelectAndCropComponent,
    LanguageToggleComponent,
    MatInput,
    ReactiveFormsModule,
    SwitchComponent,
    TranslatePipe,
  ],
  templateUrl: './external-job.component.html',
  host: { class: 'card stack' },
})
export class ExternalJobComponent {
  private readonly externalJobService = inject(ExternalJobService);
  private readonly languageService = inject(LanguageService);
  private readonly loadingService = inject(ZnLoadingService);

  protected readonly stored = rxResource({
    stream: () => this.externalJobService.getExternalJobWidgetSettings().pipe(map((answer) => answer ?? emptySettings)),
  });
  private readonly loaded = computed(() => (this.stored.hasValue() ? this.stored.value() : emptySettings));
  /** As they were saved last. */
  private readonly settings = linkedSignal(() => this.loaded());
  protected readonly isShown = linkedSignal(computed(() => this.settings().show));
  protected readonly imageUrl = linkedSignal(computed(() => this.settings().imageUrl));
  /** The picker shows a new picture before it has been uploaded. */
  protected readonly shownBanner = linkedSignal<string | null | undefined>(() => this.imageUrl());
  protected readonly isBusy = this.loadingService.isPageLoading;

  protected readonly languageId = linkedSignal(() => this.languageService.languageToWrite());
  protected readonly form = computed(() => {
    const settings = this.loaded();
    const languages = this.languageService.languages();
    return untracked(() => this.buildForm(settings, languages));
  });
  protected readonly texts = computed(() => this.form().controls.texts.controls[this.languageId()]!);

  constructor() {
    protectChanges(() => this.hasChanges());
  }

  protected hasChanges(): boolean {
    const { show, imageUrl } = this.settings();
    return this.form().dirty || this.isShown() !== show || this.imageUrl() !== imageUrl;
  }

  /** The banner appears with the next save, and disappears at once. */
  protected show(isShown: boolean): void {
    this.isShown.set(isShown);
    if (!isShown && this.settings().show) {
      this.store(() => this.isShown.set(true));
    }
  }

  protected chooseLanguage(id: number): void {
    this.languageId.set(id);
    this.form().updateValueAndValidity();
  }

  protected upload(image: CroppedImage | null): void {
    if (image instanceof Blob) {
      this.loadingService.start();
      this.externalJobService
        .uploadExternalJobBanner(FileHelper.blobToFile(image, image.fileName))
        .pipe(finalize(() => this.loadingService.stop()))
        .subscribe({ next: (url) => this.imageUrl.set(url), error: () => this.shownBanner.set(this.imageUrl()) });
    }
  }

  /** Texts that are too long in another language come into view. */
  protected save(): void {
    const form = this.form();
    const { controls } = form.controls.texts;
    form.markAllAsTouched();
    if (form.valid) {
      this.store();
    } else if (this.texts().valid) {
      const wrongLanguage = Object.keys(controls).find((id) => controls[id]!.invalid);
      this.chooseLanguage(Number(wrongLanguage ?? this.languageId()));
    }
  }

  /** Others change the same banner: only what was changed here is put into what is stored by now. */
  private store(whenRefused?: () => void): void {
    const form = this.form();
    const show = this.isShown();
    const imageUrl = this.imageUrl();
    const isSwitched = show !== this.settings().show;
    let sent: unknown;
    this.loadingService.start();
    this.externalJobService
      .getExternalJobWidgetSettings()
      .pipe(
        switchMap((answer) => {
          const stored = answer ?? emptySettings;
          // Texts that are not right yet stay in the form.
          sent = form.valid ? form.getRawValue() : null;
          return this.externalJobService.postExternalJobWidgetSettings({
            ...(form.valid ? this.written(stored, imageUrl) : stored),
            show: isSwitched ? show : stored.show,
          });
        }),
        finalize(() => this.loadingService.stop()),
      )
      .subscribe({
        next: (stored) => {
          const chosenUrl = this.imageUrl();
          settle(form, sent);
          // Saving keeps a form in which somebody is writing on.
          (form.pristine ? this.stored : this.settings).set(stored ?? emptySettings);
          if (chosenUrl !== imageUrl) {
            this.imageUrl.set(chosenUrl);
          }
          this.loadingService.stop('UpdateSuccessful');
        },
        error: whenRefused ?? failureIsTold,
      });
  }

  /** A button leads somewhere: without an address no language has one. */
  private written(stored: ExternalJobWidgetSettings, imageUrl: string): ExternalJobWidgetSettings {
    const { link, texts } = this.form().controls;
    const address = link.dirty ? UrlHelper.getFormattedUrl(link.value, true) || null : stored.link;
    const translations = Object.entries(texts.controls).map(([id, words]) => {
      const known = stored.widgetTranslations[Number(id)] ?? words.getRawValue();
      return [id, { ...known, ...valuesOver(known, words), ...(!address && { buttonText: '' }) }] as const;
    });
    return {
      ...stored,
      imageUrl: imageUrl === this.settings().imageUrl ? stored.imageUrl : imageUrl,
      link: address,
      widgetTranslations: { ...stored.widgetTranslations, ...Object.fromEntries(translations) },
    };
  }

  private buildForm({ link, widgetTranslations }: ExternalJobWidgetSettings, languages: readonly PlatformLanguage[]) {
    const texts = languages.map(({ sharedLanguageId: id }) => [id, textsOf(widgetTranslations[id])] as const);
    return new FormGroup(
      {
        link: new FormControl(link ?? '', { nonNullable: true, validators: ZnValidators.znUrl }),
        texts: new FormRecord<ReturnType<typeof textsOf>>(Object.fromEntries(texts)),
      },
      (form) => this.checkButton(form as FormGroup),
    );
  }

  /** The button on show needs an address, and an address needs a button in some language. */
  private checkButton({ value }: FormGroup): ValidationErrors | null {
    const { link, texts } = value as { link: string; texts: Record<number, ExternalJobWidgetTranslation> };
    if (!link) {
      return texts[this.languageId()]?.buttonText ? { isLinkMissing: true } : null;
    }
    return Object.values(texts).some(({ buttonText }) => buttonText) ? null : { isTextMissing: true };
  }
}
