import { Component, signal } from '@angular/core';
import { CloseFileDirective } from '../../directives/close-file.directive';
import { DisableMultipleClicksDirective } from '../../directives/disable-multiple-clicks.directive';
import { DynamicPlaceholderDirective } from '../../directives/dynamic-placeholder.directive';
import { ListItemAnimationDirective } from '../../directives/list-item-animation.directive';
import { TranslateDirective } from '../../directives/translate.directive';
import { RichTextTooltipDirective } from '../../tooltip/rich-text-tooltip.directive';
import { KitStateComponent } from '../kit-state.component';

/** What directives add to elements. */
@Component({
  selector: 'kit-directives-section',
  imports: [
    CloseFileDirective,
    DisableMultipleClicksDirective,
    DynamicPlaceholderDirective,
    KitStateComponent,
    ListItemAnimationDirective,
    RichTextTooltipDirective,
    TranslateDirective,
  ],
  template: `
    <kit-state name="Tooltip with markup">
      <button type="button" class="btn" znRichTextTooltip="A tooltip with <b>markup</b> and a long text that wraps">
        Point at me
      </button>
    </kit-state>
    <kit-state name="One click only">
      <button type="button" class="btn primary" znDisableMultipleClicks>Send</button>
    </kit-state>
    <kit-state name="A placeholder that makes room">
      <div class="field">
        <label for="kit-placeholder">Town</label>
        <input class="input" id="kit-placeholder" dynamicPlaceholder="Larkmoor, for example" />
      </div>
    </kit-state>
    <kit-state name="A translated text"><p znTranslate>search</p></kit-state>
    <kit-state name="Rows that come and go">
      <div class="rows">
        @for (row of rows(); track row) {
          <div class="row" listItemAnimation>
            <span>Row {{ row }}</span>
            <button type="button" class="btn quiet" (click)="remove(row)">Remove</button>
          </div>
        }
      </div>
      <button type="button" class="btn" (click)="rows.set([next(), ...rows()])">Add a row</button>
    </kit-state>
    <kit-state name="A file that is taken away">
      @if (hasFile()) {
        <button type="button" class="file" closeFile (click)="hasFile.set(false)">yearbook-2009.pdf</button>
      }
    </kit-state>
  `,
  styles: '.btn { justify-self: start; }',
  host: { class: 'stack' },
})
export class DirectivesSectionComponent {
  protected readonly hasFile = signal(true);
  protected readonly rows = signal([2, 1]);

  protected next(): number {
    return Math.max(0, ...this.rows()) + 1;
  }

  protected remove(row: number): void {
    this.rows.update((rows) => rows.filter((other) => other !== row));
  }
}
