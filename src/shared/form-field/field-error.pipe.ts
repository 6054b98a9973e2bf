import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { LanguageService } from '../../core/translations/language.service';

/** In the order in which they are told. */
const errorKeys: readonly [error: string, key: string][] = [
  ['znEmail', 'emailFormatIsIncorrect'],
  ['znUrl', 'urlIsNotValid'],
  ['url', 'urlIsNotValid'],
  ['znDateRangeStartDateRequired', 'invalidDateRangeStartDateRequired'],
  ['znDateRangeEndDateOlder', 'invalidDateRangeEndDateOlder'],
  ['required', 'isRequired'],
  ['maxlength', 'mustBeLessThenCharacters'],
];

/** What is wrong with a field, after its name: `<mat-error>{{ control | fieldError: label }}</mat-error>`. */
@Pipe({ name: 'fieldError', pure: false })
export class FieldErrorPipe implements PipeTransform {
  private readonly languageService = inject(LanguageService);

  transform({ errors }: AbstractControl, label: string): string {
    if (!errors) {
      return '';
    }
    const key = errorKeys.find(([error]) => errors[error])?.[1] ?? 'isInvalid';
    const limit = String((errors['maxlength'] as { requiredLength?: number } | undefined)?.requiredLength);
    return `${label} ${this.languageService.translate(key).replace('#MaxLength#', limit)}`;
  }
}
