import { CdkDragHandle } from '@angular/cdk/drag-drop';
import { afterNextRender, Component, inject, Injector, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../pipes/translate.pipe';

/** By which a row is dragged, or moved with the arrow keys. It stands inside the row's `cdkDrag`. */
@Component({
  selector: 'zn-row-grip',
  imports: [MatIcon, TranslatePipe],
  template: `
    <button
      #grip
      class="icon-btn grip"
      type="button"
      [attr.aria-label]="('move' | translate) + ' ' + name()"
      (keydown.arrowdown)="move($event, 1, grip)"
      (keydown.arrowup)="move($event, -1, grip)"
    >
      <mat-icon class="i">drag_indicator</mat-icon>
    </button>
  `,
  hostDirectives: [CdkDragHandle],
})
export class RowGripComponent {
  private readonly injector = inject(Injector);

  /** What the row is called. */
  readonly name = input.required<string>();
  /** Up or down by one place. */
  readonly stepped = output<1 | -1>();

  protected move(event: Event, step: 1 | -1, grip: HTMLElement): void {
    event.preventDefault();
    this.stepped.emit(step);
    // The browser drops the focus of an element that moves.
    afterNextRender(() => grip.focus(), { injector: this.injector });
  }
}
