import { Component, input, model, output } from '@angular/core';

/** A check box that reports each change. Its label belongs to the page. */
@Component({
  selector: 'zn-checkbox',
  template: `
    <span class="check">
      <input
        #box
        type="checkbox"
        [attr.aria-label]="ariaLabel()"
        [checked]="isChecked()"
        [attr.id]="id() || null"
        (change)="onChange(box.checked)"
      />
    </span>
  `,
  host: { '[attr.aria-label]': 'null', '[attr.id]': 'null' },
})
export class CheckboxComponent {
  readonly isChecked = model(false);
  readonly id = input('');
  readonly ariaLabel = input<string | null>(null, { alias: 'aria-label' });
  readonly _change = output<boolean>();

  protected onChange(isChecked: boolean): void {
    this.isChecked.set(isChecked);
    this._change.emit(isChecked);
  }
}
