import { Component, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { FlagComponent } from './flag.component';

/** A language that the platform shows, with a button that takes it away. */
@Component({
  selector: 'zn-flag-chip',
  imports: [FlagComponent, MatIcon, TranslatePipe],
  template: `
    <button
      class="chip"
      type="button"
      [attr.aria-label]="('Remove' | translate) + ' ' + country()"
      [title]="('Remove' | translate) + ' ' + country()"
      [disabled]="isDisabled()"
      (click)="onClose.emit()"
    >
      <zn-flag [culture]="calture()" />{{ country() }}<mat-icon class="i">cancel</mat-icon>
    </button>
  `,
})
export class FlagChipComponent {
  /** The language's name. */
  readonly country = input.required<string>();
  /** Its culture code. */
  readonly calture = input.required<string>();
  readonly isDisabled = input(false);

  readonly onClose = output();
}
