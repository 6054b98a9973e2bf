import { type AbstractControl, FormArray, FormGroup } from '@angular/forms';
import { ObjectHelper } from '../../core/helpers/object-helper';

/**
 * After a form was saved: what was sent (the form's `getRawValue()` at that moment) no longer counts as changed. What
 * somebody has written since then does.
 */
export function settle(control: AbstractControl, sent: unknown): void {
  if (control instanceof FormGroup || control instanceof FormArray) {
    const parts = Object.entries(control.controls as Record<string, AbstractControl>);
    parts.forEach(([name, part]) => settle(part, (sent as Record<string, unknown> | undefined)?.[name]));
    if (parts.some(([, part]) => part.dirty)) {
      return;
    }
  }
  if (ObjectHelper.isDeepEqual(control.getRawValue(), sent)) {
    // Of a list from which something was taken, entries that nobody has touched say nothing.
    control.markAsPristine({ onlySelf: true });
  }
}
