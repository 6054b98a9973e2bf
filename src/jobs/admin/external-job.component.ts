/*
 * Edits the jobs banner: its picture, link, switch and the texts in each language. What is stored
 * flows from the resource into settings, and from there into a newly built form and the two
 * signals of the switch. Saving goes through store(), which lays the form's values over settings
 * that are read again first, so that what others saved in the meantime survives. Switching off
 * takes the same way at once, even while the form is invalid, whereas switching on waits for the
 * next save.
 */
import { Component, computed, inject, linkedSignal, untracked } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, FormRecord, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatInput } from '@angular/material/input';
import { finalize, map, type Observable, switchMap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { FileHelper } from '../../core/files/file-helper';
import { UrlHelper } from '../../core/helpers/url-helper';
import { injectReadBeforeSaving } from '../../core/saving/read-before-saving';
import { SharedForm } from '../../core/saving/shared-form';
import { LanguageService } from '../../core/translations/language.service';
import type { PlatformLanguage } from '../../core/translations/platform-language';
import { ZnValidators } from '../../core/validators/zn-validators';
import type { CroppedImage } from '../../shared/files/cropped-image';
import { ImageSelectAndCropComponent } from '../../shared/files/image-select-and-crop.component';
import { FieldErrorPipe } from '../../shared/form-field/field-error.pipe';
import { FORM_FIELD } from '../../shared/form-field/form-field';
import { injectFormValue } from '../../shared/form-field/form-value';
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
  private readonly notices = inject(NoticesService);
  private readonly readBeforeSaving = injectReadBeforeSaving();

  protected readonly stored = rxResource({ stream: () => this.read() });
  /**
   * Until there is an answer, or when reading has failed, the form is built from empty settings.
   */
  private readonly settings = computed(() => (this.stored.hasValue() ? this.stored.value() : emptySettings));
  /** As it was saved last. */
  private readonly wasShown = linkedSignal(() => this.settings().show);
  /**
   * Follows wasShown when that changes, and otherwise holds what was chosen on the page. The two
   * differ while a switch is unsaved.
   */
  protected readonly isShown = linkedSignal(() => this.wasShown());
  protected readonly isBusy = this.loadingService.isPageLoading;

  protected readonly languageId = linkedSignal(() => this.languageService.languageToWrite());
  protected readonly form = computed(() => {
    const settings = this.settings();
    const languages = this.languageService.languages();
    // Only settings and languages may rebuild the form. Any other signal read while building it
    // would become a dependency too, and its next change would throw away what has been typed.
    return untracked(() => this.buildForm(settings, languages));
  });
  private readonly shared = new SharedForm(
    this.form,
    () => this.read(),
    (settings) => this.buildForm(settings, this.languageService.languages()),
  );
  private readonly value = injectFormValue(this.form);
  /** The picker shows a new picture before it has been uploaded. */
  protected readonly shownBanner = linkedSignal<string | null | undefined>(() => this.value().imageUrl);
  protected readonly texts = computed(() => this.form().controls.texts.controls[this.languageId()]!);
  /** The button on show, or one written just now, needs an address, and an address needs a button in some language. */
  protected readonly isLinkRequired = computed(() => {
    // Stored words in a language out of view do not count unless they were edited. With Come
    // emptied in language 1 on show and Venez untouched in language 2, no link is required; saving
    // without one then clears Venez as well.
    const { texts } = this.value();
    const { controls } = this.form().controls.texts;
    return Object.keys(texts).some(
      (id) => texts[id]?.buttonText && (Number(id) === this.languageId() || controls[id]!.controls.buttonText.dirty),
    );
  });
  protected readonly isTextRequired = computed(() => {
    // The text on show is not looked at, so the field stays required while it is being typed. With
    // a link and Venez stored in language 2, language 1 may do without a button text.
    const { link, texts } = this.value();
    return (
      Boolean(link) && Object.keys(texts).every((id) => Number(id) === this.languageId() || !texts[id]?.buttonText)
    );
  });

  constructor() {
    protectChanges(() => this.hasChanges());
  }

  protected hasChanges(): boolean {
    // The switch is no form control, so the form's dirty flag knows nothing of it.
    return this.form().dirty || this.isShown() !== this.wasShown();
  }

  /** The banner appears with the next save, and disappears at once. */
  protected show(isShown: boolean): void {
    this.isShown.set(isShown);
    // Switching off a banner that was not saved as shown needs no request. When the request for a
    // shown one fails, the switch has to be set back explicitly, because wasShown has not changed
    // and so does not reset it.
    if (!isShown && this.wasShown()) {
      this.store(() => this.isShown.set(true));
    }
  }

  protected upload(image: CroppedImage | null): void {
    if (image instanceof Blob) {
      this.loadingService.start();
      this.externalJobService
        .uploadExternalJobBanner(FileHelper.blobToFile(image, image.fileName))
        .pipe(finalize(() => this.loadingService.stop()))
        .subscribe({
          next: (url) => this.useBanner(url),
          // The form still holds the earlier address, so its value does not change and the preview
          // has to be put back explicitly.
          error: () => this.shownBanner.set(this.form().controls.imageUrl.value),
        });
    }
  }

  protected useBanner(url: string): void {
    const { imageUrl } = this.form().controls;
    imageUrl.setValue(url);
    // Setting a value from code leaves a control pristine. Without this mark the new picture would
    // not count as an unsaved change.
    imageUrl.markAsDirty();
  }

  /** Texts that are wrong in another language come into view. */
  protected save(): void {
    const form = this.form();
    const { controls } = form.controls.texts;
    form.markAllAsTouched();
    // What one language lacked may stand in another by now.
    Object.values(controls).forEach((words) => words.controls.buttonText.updateValueAndValidity());
    if (form.valid) {
      this.store();
    } else if (this.texts().valid) {
      // The texts on show are right, so the fault lies in another language or outside the texts.
      // The first language with an invalid group is opened; when there is none, as with a wrong
      // link, the language stays.
      const wrongLanguage = Object.keys(controls).find((id) => controls[id]!.invalid);
      this.languageId.set(Number(wrongLanguage ?? this.languageId()));
    }
  }

  /** Texts that are not right yet stay in the form. */
  private store(whenRefused: () => void = failureIsTold): void {
    const form = this.form();
    const show = this.isShown();
    // A switch left alone here must not undo somebody else's: if isShown and wasShown are both
    // true but the settings read now say false, false is sent.
    const isSwitched = show !== this.wasShown();
    const send = (settings: ExternalJobWidgetSettings) =>
      this.externalJobService.postExternalJobWidgetSettings({ ...settings, show: isSwitched ? show : settings.show });
    this.loadingService.start();
    // With an invalid form only the switch is written, onto the settings as they are stored now. A
    // banner can thus be taken down while one of its texts is too long.
    (form.valid
      ? this.shared.save((value, stored) => send(writtenOver(stored, value)))
      : this.readBeforeSaving(this.read()).pipe(switchMap(send))
    )
      .pipe(finalize(() => this.loadingService.stop()))
      .subscribe({
        next: (answer) => {
          const stored = answer ?? emptySettings;
          // Needed even when the resource is left alone below, since hasChanges() would otherwise
          // go on reporting a switch that has been saved.
          this.wasShown.set(stored.show);
          // Saving keeps a form in which somebody is writing on.
          if (form.pristine) {
            this.stored.set(stored);
          }
          this.notices.tell('UpdateSuccessful');
        },
        error: whenRefused,
      });
  }

  private read(): Observable<ExternalJobWidgetSettings> {
    return this.externalJobService.getExternalJobWidgetSettings().pipe(map((answer) => answer ?? emptySettings));
  }

  private buildForm(
    { imageUrl, link, widgetTranslations }: ExternalJobWidgetSettings,
    languages: readonly PlatformLanguage[],
  ) {
    // A language without a translation gets empty texts, so it can be written in as well.
    const texts = languages.map(({ sharedLanguageId: id }) => [id, textsOf(widgetTranslations[id])] as const);
    return new FormGroup({
      imageUrl: new FormControl(imageUrl, { nonNullable: true }),
      link: new FormControl(link ?? '', { nonNullable: true, validators: ZnValidators.znUrl }),
      texts: new FormRecord<ReturnType<typeof textsOf>>(Object.fromEntries(texts)),
    });
  }
}

/** A button leads somewhere: without an address no language has one. */
function writtenOver(
  stored: ExternalJobWidgetSettings,
  { imageUrl, link, texts }: { imageUrl: string; link: string; texts: Record<string, ExternalJobWidgetTranslation> },
): ExternalJobWidgetSettings {
  const address = UrlHelper.getFormattedUrl(link, true) || null;
  // Later spreads win: stored fields that the form does not have stay, the form's words replace
  // the stored ones, and a missing address empties the button text last.
  const translations = Object.entries(texts).map(
    ([id, words]) =>
      [id, { ...stored.widgetTranslations[Number(id)], ...words, ...(!address && { buttonText: '' }) }] as const,
  );
  // Translations in languages that the form has no group for are carried over from what is stored.
  return {
    ...stored,
    imageUrl,
    link: address,
    widgetTranslations: { ...stored.widgetTranslations, ...Object.fromEntries(translations) },
  };
}
