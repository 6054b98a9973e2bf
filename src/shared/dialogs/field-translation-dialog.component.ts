import { Component, computed, inject, input, linkedSignal, model, output, untracked } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormControl, FormRecord, ReactiveFormsModule, Validators } from '@angular/forms';
import { ErrorStateMatcher, MatOption } from '@angular/material/core';
import { MatInput } from '@angular/material/input';
import { MatSelect } from '@angular/material/select';
import { map } from 'rxjs';
import { LanguageService } from '../../core/translations/language.service';
import type { KeyTranslation } from '../../core/translations/translation-key-value';
import { ZnValidators } from '../../core/validators/zn-validators';
import { FORM_FIELD } from '../form-field/form-field';
import { SendingDirective } from '../form-field/sending.directive';
import { TranslatePipe } from '../pipes/translate.pipe';
import type { FieldTranslation, FieldTranslationSubmit } from './field-translation';
import { FormDialogComponent } from './form-dialog.component';
import { AwaitedComponent } from '../widgets/awaited.component';

/** The form outlives its dialog, so "submitted" says nothing about this opening. */
const shownOnceTouched: ErrorStateMatcher = { isErrorState: (control) => !!control?.invalid && control.touched };

/** Names an item in every language of the platform. Each opening starts from the given translations. */
@Component({
  selector: 'zn-field-translation-dialog',
  imports: [
    AwaitedComponent,
    FORM_FIELD,
    FormDialogComponent,
    MatInput,
    MatOption,
    MatSelect,
    ReactiveFormsModule,
    SendingDirective,
    TranslatePipe,
  ],
  templateUrl: './field-translation-dialog.component.html',
  providers: [{ provide: ErrorStateMatcher, useValue: shownOnceTouched }],
})
export class FieldTranslationDialogComponent {
  private readonly languageService = inject(LanguageService);

  readonly translationsForLanguage = input<readonly FieldTranslation[]>([]);
  /** Takes the translations of this key in place of the given ones. */
  readonly translationKey = input<string | null>();
  readonly title = input<string>();
  readonly cancelBtnTitle = input<string>();
  readonly submitBtnTitle = input<string>();
  readonly maxlength = input(100);
  readonly dropDownOptions = input<readonly { id: number | string; title: string }[] | null>();
  readonly dropDownOptionSelected = input<number | string | null>();
  readonly dropDownPlaceholder = input<string>();
  /** Saves the translations and answers whether that was done: until then the dialog stays as it is. */
  readonly dialogSubmit = input.required<(typed: FieldTranslationSubmit) => Promise<boolean>>();
  readonly shouldShow = model(false);
  readonly dialogClose = output();
  readonly dialogCancel = output();

  /** The default language first. */
  protected readonly languages = computed(() =>
    this.languageService
      .languages()
      .toSorted((a, b) => Number(b.isDefault) - Number(a.isDefault) || (a.title < b.title ? -1 : 1)),
  );

  /** The translations of a key, loaded by each opening. Without them nothing can be saved: the others would be lost. */
  protected readonly stored = rxResource({
    params: () => (this.shouldShow() && this.translationKey()) || undefined,
    stream: ({ params: key }) =>
      this.languageService
        .getAllKeyTranslations(key)
        .pipe(
          map((translations: KeyTranslation[] | null) =>
            (translations ?? []).map((translation) => ({ ...translation, id: translation.id ?? 0 })),
          ),
        ),
  });
  private readonly translations = computed(() =>
    this.translationKey() ? (this.stored.hasValue() ? this.stored.value() : []) : this.translationsForLanguage(),
  );

  /** Built afresh for each opening; a dialog that fades out keeps what it shows. */
  protected readonly form = linkedSignal<unknown, FormRecord<FormControl<string>>>({
    source: () => [this.shouldShow(), this.languages(), this.translations()],
    computation: (_, previous) => (this.shouldShow() || !previous ? this.initForm() : previous.value),
  });

  protected readonly isSaving = linkedSignal({ source: this.form, computation: () => false });

  protected readonly selectControl = linkedSignal({
    source: this.form,
    computation: () => new FormControl(untracked(this.dropDownOptionSelected) ?? this.dropDownOptions()?.[0]?.id),
  });

  protected async onFormSubmit(): Promise<void> {
    const form = this.form();
    form.markAllAsTouched();
    if (form.invalid || this.isSaving()) {
      return;
    }
    const selection = (this.dropDownOptions() && this.selectControl().value) ?? undefined;
    const shown = this.languages().map(({ sharedLanguageId }) => ({
      id: this.translationIn(sharedLanguageId)?.id ?? 0,
      sharedLanguageId,
      value: form.value[nameOf(sharedLanguageId)] ?? '',
    }));
    // A language that is hidden for now keeps its text.
    const hidden = this.translations().filter(
      (translation) => !shown.some(({ sharedLanguageId }) => sharedLanguageId === translation.sharedLanguageId),
    );
    this.isSaving.set(true);
    const isSaved = await this.dialogSubmit()({
      translations: [...shown.filter(({ value }) => value), ...hidden],
      known: this.translations(),
      selection,
    });
    // Closed meanwhile, it may have been opened for something else.
    if (this.form() !== form) {
      return;
    }
    this.isSaving.set(false);
    if (isSaved) {
      this.shouldShow.set(false);
      this.dialogClose.emit();
    }
  }

  private initForm(): FormRecord<FormControl<string>> {
    return new FormRecord(
      Object.fromEntries(
        this.languages().map(({ sharedLanguageId, isDefault }) => [
          nameOf(sharedLanguageId),
          new FormControl(this.translationIn(sharedLanguageId)?.value ?? '', {
            nonNullable: true,
            validators: isDefault ? [Validators.required, ZnValidators.znSpaces] : ZnValidators.znSpaces,
          }),
        ]),
      ),
    );
  }

  private translationIn(languageId: number): FieldTranslation | undefined {
    return this.translations().find(({ sharedLanguageId }) => sharedLanguageId === languageId);
  }
}

const nameOf = (languageId: number) => `fieldTranslation_${languageId}`;
