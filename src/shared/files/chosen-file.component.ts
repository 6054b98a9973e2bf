import { Component, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../pipes/translate.pipe';

/** A file that was chosen, or is stored already, with how far its upload has come. */
@Component({
  selector: 'zn-chosen-file',
  imports: [MatIcon, TranslatePipe],
  template: `
    <span class="pic type"><mat-icon class="i">insert_drive_file</mat-icon></span>
    <div>
      <div class="name cut" dir="auto" [title]="name()">{{ name() }}</div>
      @if (progress() !== null) {
        <span
          class="progress"
          role="progressbar"
          [attr.aria-label]="name()"
          [attr.aria-valuenow]="progress()"
          [class.busy]="progress() === 100"
        >
          <i [style.inline-size.%]="progress() === 100 ? null : progress()"></i>
        </span>
        <span class="small soft">{{ progress() }}%</span>
      }
    </div>
    <button
      type="button"
      class="icon-btn"
      [attr.id]="buttonId()"
      [attr.aria-label]="((progress() === null ? 'remove' : 'cancelUpload') | translate) + ' ' + name()"
      (click)="removed.emit()"
    >
      <mat-icon class="i">close</mat-icon>
    </button>
  `,
  host: { class: 'row' },
})
export class ChosenFileComponent {
  readonly name = input.required<string>();
  /** In percent; null while nothing is on its way. */
  readonly progress = input<number | null>(null);
  readonly buttonId = input<string>();
  readonly removed = output();
}
