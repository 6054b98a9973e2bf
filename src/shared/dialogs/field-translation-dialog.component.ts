import { Component, computed, inject, input, linkedSignal, model, output, untracked } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormRecord, ReactiveFormsModule, Validators } from '@angular/forms';
import { ErrorStateMatcher, MatOption } from '@angular/material/core';
import { MatInput } from '@angular/material/input';
import { MatSelect } from '@angular/material/select';
import { type Observable, catchError, map, of, startWith, switchMap } from 'rxjs';
import { LanguageService } from '../../core/translations/language.service';
import { ZnValidators } from '../../core/validators/zn-validators';
import { FORM_FIELD } from '../form-field/form-field';
import type { FieldTranslation, FieldTranslationSubmit } from './field-translation';
import { FormDialogComponent } from './form-dialog.component';
import { TranslatePipe } from '../pipes/translate.pipe';

/** The form outlives its dialog, so "submitted" says nothing about this opening. */
const shownOnceTouched: ErrorStateMatcher = { isErrorState: (control) => !!control?.invalid && control.touched };

/** Names an item in every language of the platform. Each opening starts from the given translations. */
@Component({
  selector: 'zn-field-translation-dialog',
  imports: [FORM_FIELD, FormDialogComponent, MatInput, MatOption, MatSelect, ReactiveFormsModule, TranslatePipe],
  templateUrl: './field-translation-dialog.component.html',
  providers: [{ provide: ErrorStateMatcher, useValue: shownOnceTouched }],
})
export class FieldTranslationDialogComponent {
  private readonly languageService = inject(LanguageService);

  readonly translationsForLanguage = input<readonly FieldTranslation[]>([]);
  /** Takes the translations of this key in place of the given ones. */
  readonly translationKey = input<string | null>();
  readonly title = input<string>();
  readonly cancelBtnTitle = input('Cancel');
  readonly submitBtnTitle = input('Save');
  readonly maxlength = input(100);
  readonly dropDownOptions = input<readonly { id: number | string; title: string }[] | null>();
  readonly dropDownOptionSelected = input<number | string | null>();
  readonly dropDownPlaceholder = input<string>();
  readonly shouldShow = model(false);
  readonly dialogClose = output();
  readonly dialogCancel = output();
  readonly dialogSubmit = output<FieldTranslationSubmit>();

  /** The default language first. */
  protected readonly languages = computed(() =>
    this.languageService
      .languages()
      .toSorted((a, b) => Number(b.isDefault) - Number(a.isDefault) || (a.title < b.title ? -1 : 1)),
  );

  /** The key whose translations each opening loads. */
  private readonly shownKey = computed(() => (this.shouldShow() && this.translationKey()) || null);
  private readonly translationsOfKey = toSignal(
    toObservable(this.shownKey).pipe(switchMap((key) => (key ? this.load(key) : of(null)))),
    { initialValue: null },
  );
  private readonly translations = computed(
    () => (this.translationKey() ? this.translationsOfKey() : this.translationsForLanguage()) ?? [],
  );
  protected readonly isLoading = computed(() => !!this.shownKey() && !this.translationsOfKey());

  /** Built afresh for each opening; a dialog that fades out keeps what it shows. */
  protected readonly form = linkedSignal<unknown, FormRecord<FormControl<string>>>({
    source: () => [this.shouldShow(), this.languages(), this.translations()],
    computation: (_, previous) => (this.shouldShow() || !previous ? this.initForm() : previous.value),
  });

  private readonly selection = linkedSignal(() => this.dropDownOptionSelected());
  protected readonly selectControl = linkedSignal({
    source: this.form,
    computation: () => new FormControl(untracked(this.selection) ?? this.dropDownOptions()?.[0]?.id),
  });

  protected onFormSubmit(): void {
    const form = this.form();
    form.markAllAsTouched();
    if (form.invalid) {
      return;
    }
    const selection = (this.dropDownOptions() && this.selectControl().value) ?? undefined;
    this.selection.set(selection);
    this.dialogSubmit.emit({
      translations: this.languages()
        .map(({ sharedLanguageId }) => ({
          id: this.translationIn(sharedLanguageId)?.id ?? 0,
          sharedLanguageId,
          value: form.value[nameOf(sharedLanguageId)] ?? '',
        }))
        .filter(({ value }) => value),
      selection,
    });
    this.shouldShow.set(false);
    this.dialogClose.emit();
  }

  /** Nothing until the answer is there. */
  private load(key: string): Observable<FieldTranslation[] | null> {
    return this.languageService.getAllKeyTranslations(key).pipe(
      map((translations) => translations.map((translation) => ({ ...translation, id: translation.id ?? 0 }))),
      // The gateway has told about the failure.
      catchError(() => of([])),
      startWith(null),
    );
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
