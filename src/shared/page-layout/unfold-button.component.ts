import { Component, inject } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { UnfoldRowDirective } from './unfold-row.directive';

/** Opens and closes the row in which it stands. Its label says what the row opens to, and whose. */
@Component({
  selector: 'button[znUnfold]',
  imports: [MatIcon],
  template: `<mat-icon class="i">expand_more</mat-icon>`,
  host: {
    class: 'icon-btn',
    '[attr.aria-controls]': 'row.isOpen() ? row.bodyId : null',
    '[attr.aria-expanded]': 'row.isOpen()',
    '(click)': 'row.isOpen.set(!row.isOpen())',
  },
})
export class UnfoldButtonComponent {
  protected readonly row = inject(UnfoldRowDirective);
}
