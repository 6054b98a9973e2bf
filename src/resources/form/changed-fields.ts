import type { FormGroup } from '@angular/forms';

/** The names of the fields that the member changed, as the platform's analytics take them. */
export function changedFields({ controls }: FormGroup): string {
  return Object.entries(controls)
    .filter(([, control]) => control.dirty)
    .map(([name]) => `${name};`)
    .join('');
}
