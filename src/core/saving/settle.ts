import { type AbstractControl, FormArray, FormGroup } from '@angular/forms';
import { saysTheSame } from './changes-over';

type Parts = Record<string, unknown>;

/**
 * After a form was saved: shows what is stored now, but for what was typed since it was `sent`, which alone counts as
 * changed. Answers what later changes are told by.
 */
export function settle(control: AbstractControl, sent: unknown, saved = sent): unknown {
  if (control instanceof FormGroup) {
    return eachPart(control, (part, name) => settle(part, (sent as Parts)[name], (saved as Parts)[name]));
  }
  if (!saysTheSame(control.getRawValue(), sent)) {
    return sent;
  }
  control.markAsPristine();
  // The fields of what others have added to a list of groups come with the next form.
  if (control instanceof FormArray || saysTheSame(sent, saved)) {
    return sent;
  }
  control.setValue(saved);
  return saved;
}

export function eachPart({ controls }: FormGroup, valueOf: (part: AbstractControl, name: string) => unknown): Parts {
  const parts = Object.entries(controls as Record<string, AbstractControl>);
  return Object.fromEntries(parts.map(([name, part]) => [name, valueOf(part, name)]));
}
