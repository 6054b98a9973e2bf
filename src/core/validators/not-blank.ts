import type { AbstractControl, ValidationErrors } from '@angular/forms';

/** A name of blanks only is none. */
export function notBlank({ value }: AbstractControl<string>): ValidationErrors | null {
  return value.trim() ? null : { required: true };
}
