import type { AbstractControl, FormControl, FormGroup } from '@angular/forms';

/**
 * The names of the fields that the member changed, as the platform's analytics take them. Those who can view count only
 * when they are others in the end.
 */
export function changedFields({ controls }: FormGroup): string {
  return Object.entries(controls)
    .filter(([name, control]) => control.dirty && !(name === 'whoCanView' && isSameChoice(control)))
    .map(([name]) => `${name};`)
    .join('');
}

function isSameChoice(control: AbstractControl): boolean {
  const { value, defaultValue } = control as FormControl<number[]>;
  return value.length === defaultValue.length && value.every((id) => defaultValue.includes(id));
}
