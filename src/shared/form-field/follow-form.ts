import { ChangeDetectorRef, effect, inject } from '@angular/core';
import type { FormGroup } from '@angular/forms';
import { merge } from 'rxjs';

/**
 * For a section of a form whose page holds the form: the section shows what the page does to its fields, such as
 * marking those that are missing.
 */
export function followForm(form: () => FormGroup): void {
  const changeDetector = inject(ChangeDetectorRef);
  effect((onCleanup) => {
    const events$ = merge(...Object.values(form().controls).map((control) => control.events));
    const subscription = events$.subscribe(() => changeDetector.markForCheck());
    onCleanup(() => subscription.unsubscribe());
  });
}
