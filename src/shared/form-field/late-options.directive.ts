import { Directive, inject } from '@angular/core';
import { MatFormFieldControl } from '@angular/material/form-field';
import type { MatSelect } from '@angular/material/select';
import { type Subscription, take } from 'rxjs';

/** A list that was clicked before its options have come opens with them, unless the focus has left it by then. */
@Directive({
  selector: 'mat-select',
  host: {
    '(click)': 'openWithOptions()',
    '(keydown.enter)': 'openWithOptions()',
    '(keydown.space)': 'openWithOptions()',
  },
})
export class LateOptionsDirective {
  // Asked for by what it is to the field: the class itself would come along with every form, also those without lists.
  private readonly select = inject(MatFormFieldControl, { self: true }) as MatSelect;
  private waiting?: Subscription;

  protected openWithOptions(): void {
    this.waiting?.unsubscribe();
    if (this.select.options.length === 0) {
      this.waiting = this.select.options.changes
        .pipe(take(1))
        .subscribe(() => queueMicrotask(() => this.select.focused && this.select.open()));
    }
  }
}
