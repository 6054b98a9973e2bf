import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

export interface BoardPart<Filter> {
  filter: Filter;
  /** Translation key of its name. */
  key: string;
}

/** Switches between the parts of a board. One part alone needs no switch. */
@Component({
  selector: 'board-filter',
  imports: [TranslatePipe],
  template: `
    @if (parts().length > 1) {
      <div class="toggle" role="group" [attr.aria-label]="'view' | translate">
        @for (part of parts(); track part.filter) {
          @let isOn = part.filter === current();
          <button
            type="button"
            [attr.aria-pressed]="isOn"
            [class.on]="isOn"
            (click)="isOn || changed.emit(part.filter)"
          >
            {{ part.key | translate }}
          </button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      max-inline-size: 100%;
      overflow-x: auto;
      scrollbar-width: none;
      white-space: nowrap;
    }
  `,
})
export class BoardFilterComponent<Filter> {
  readonly parts = input.required<readonly BoardPart<Filter>[]>();
  readonly current = input.required<Filter>();
  readonly changed = output<Filter>();
}
