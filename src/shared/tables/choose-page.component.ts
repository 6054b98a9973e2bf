import { Component, input } from '@angular/core';
import { TranslatePipe } from '../pipes/translate.pipe';
import type { Selection } from './selection';

/**
 * Ticks all rows on show: in the head of a table, and with `isLabelled` above what has no head. The class `for-blocks`
 * leaves it to phones, which show a table as blocks, without its head.
 */
@Component({
  selector: 'zn-choose-page',
  imports: [TranslatePipe],
  template: `
    <label class="check">
      <input
        type="checkbox"
        [attr.id]="boxId()"
        [checked]="selection().isPageChosen()"
        [indeterminate]="selection().isPartlyChosen()"
        (change)="selection().togglePage()"
      />
      <span [class.hidden]="!isLabelled()">{{ 'selectAll' | translate }}</span>
    </label>
  `,
  styles: `
    @media (min-width: 601px) {
      :host(.for-blocks) {
        display: none;
      }
    }
  `,
})
export class ChoosePageComponent<T> {
  readonly selection = input.required<Selection<T>>();
  readonly isLabelled = input(false);
  readonly boxId = input<string>();
}
