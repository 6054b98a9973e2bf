import type { AbstractControl } from '@angular/forms';

/** Key of the text that says what is wrong with a text field. */
export function textErrorKey({ errors }: AbstractControl): string {
  if (errors?.['required']) {
    return 'valueMustBeEntered';
  }
  return errors?.['minlength'] ? 'theValueIsTooShort' : 'theValueIsTooLong';
}
