import type { FormGroup } from '@angular/forms';

/** What a form says, and where nobody has changed it what is stored by now. Fields out of use are left out. */
export function valuesOver<T extends object>(stored: T, { controls }: FormGroup): Partial<T> {
  const entries = Object.entries(controls)
    .filter(([, control]) => control.enabled)
    .map(([name, control]) => [name, control.dirty ? (control.value as unknown) : stored[name as keyof T]]);
  return Object.fromEntries(entries) as Partial<T>;
}
