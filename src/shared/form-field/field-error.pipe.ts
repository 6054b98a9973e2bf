import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { LanguageService } from '../../core/translations/language.service';

/** In the order in which they are told. */
const errorKeys: readonly [error: string, key: string][] = [
  ['noChangeInNewPassword', 'invalidNewPassword'],
  ['znEmail', 'emailFormatIsIncorrect'],
  ['znPassword', 'passwordMustContain'],
  ['znPasswordMatchPasswordRequired', 'isRequired'],
  ['znPasswordMatchConfirmPasswordNoMatch', 'passwordsDoesNotMatch'],
  ['znUrl', 'urlIsNotValid'],
  ['url', 'urlIsNotValid'],
  ['znDateRangeStartDateRequired', 'invalidDateRangeStartDateRequired'],
  ['znDateRangeEndDateOlder', 'invalidDateRangeEndDateOlder'],
  ['required', 'isRequired'],
  ['maxlength', 'MustBeLessThenCharacters'],
];

/** These say it all without the field's name. */
const wholeSentences: ReadonlySet<string> = new Set([
  'invalidNewPassword',
  'emailFormatIsIncorrect',
  'passwordMustContain',
  'passwordsDoesNotMatch',
  'invalidDateRangeEndDateOlder',
]);

/** What is wrong with a field, by its name: `<mat-error>{{ control | fieldError: label }}</mat-error>`. */
@Pipe({ name: 'fieldError', pure: false })
export class FieldErrorPipe implements PipeTransform {
  private readonly languageService = inject(LanguageService);

  transform({ errors }: AbstractControl, label: string): string {
    if (!errors) {
      return '';
    }
    const key = errorKeys.find(([error]) => errors[error])?.[1] ?? 'isInvalid';
    const limit = String((errors['maxlength'] as { requiredLength?: number } | undefined)?.requiredLength);
    const text = this.languageService.translate(key).replace('#MaxLength#', limit);
    return wholeSentences.has(key) ? text : `${label} ${text}`;
  }
}
