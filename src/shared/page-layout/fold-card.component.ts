import { Component, input, model } from '@angular/core';
import { MatIcon } from '@angular/material/icon';

/** One topic of a settings page. Closed, it says what is set. */
@Component({
  selector: 'zn-fold-card',
  imports: [MatIcon],
  template: `
    <details #details class="card fold" [open]="isOpen()" (toggle)="isOpen.set(details.open)">
      <summary>
        <mat-icon class="i">{{ icon() }}</mat-icon>
        <h2>{{ heading() }}</h2>
        <span class="now cut" dir="auto">{{ now() }}</span>
        <mat-icon class="i" [attr.id]="arrowId()">expand_more</mat-icon>
      </summary>
      <div><ng-content /></div>
    </details>
  `,
})
export class FoldCardComponent {
  readonly icon = input.required<string>();
  readonly heading = input.required<string>();
  /** What is set, in a few words. */
  readonly now = input('');
  readonly isOpen = model(false);
  readonly arrowId = input<string>();
}
