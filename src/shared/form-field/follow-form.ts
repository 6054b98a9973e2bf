import { ChangeDetectorRef, effect, inject } from '@angular/core';
import { type FormControl, FormGroup } from '@angular/forms';
import { merge } from 'rxjs';

/**
 * For a section or a field of a form whose page holds the form: it shows what the page does to its fields, such as
 * marking those that are missing.
 */
export function followForm(form: () => FormGroup | FormControl): void {
  const changeDetector = inject(ChangeDetectorRef);
  effect((onCleanup) => {
    const part = form();
    const controls = part instanceof FormGroup ? Object.values(part.controls) : [part];
    // The form itself tells that it was sent.
    const events$ = merge(part.root.events, ...controls.map((control) => control.events));
    const subscription = events$.subscribe(() => changeDetector.markForCheck());
    onCleanup(() => subscription.unsubscribe());
  });
}
