import { afterNextRender, Component, inject, Injector, input, output } from '@angular/core';

/** An on/off switch with its label inside. The page keeps the state and passes it in again. */
@Component({
  selector: 'zn-switch',
  template: `
    <label class="switch" [class.after]="labelPosition() === 'after'">
      <span><ng-content /></span>
      <input
        #toggle
        type="checkbox"
        role="switch"
        [attr.aria-label]="ariaLabel()"
        [checked]="isChecked()"
        [disabled]="isDisabled()"
        [attr.id]="id() || null"
        (change)="change(toggle)"
      />
    </label>
  `,
  styles: `
    :host {
      display: block;
    }

    span:empty {
      display: none;
    }

    /* Without a label the place of the switch decides where it stands. */
    .after:has(span:not(:empty)) {
      flex-direction: row-reverse;
      justify-content: start;
    }

    input:disabled {
      opacity: 0.5;
      cursor: default;
    }
  `,
  host: { '[attr.aria-label]': 'null', '[attr.id]': 'null' },
})
export class SwitchComponent {
  private readonly injector = inject(Injector);

  readonly isChecked = input(false);
  readonly isDisabled = input(false);
  readonly id = input('');
  /** For a switch without a label inside. */
  readonly ariaLabel = input<string | null>(null, { alias: 'aria-label' });
  readonly labelPosition = input<'before' | 'after'>('after');
  readonly onChanged = output<boolean>();

  /** A page that does not take the new state over has nothing new to pass in: the switch goes back by itself. */
  protected change(toggle: HTMLInputElement): void {
    this.onChanged.emit(toggle.checked);
    afterNextRender(() => (toggle.checked = this.isChecked()), { injector: this.injector });
  }
}
