import { Component, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';

/** How long a list is. An empty one is not offered as a file. */
@Component({
  selector: 'counted-list',
  imports: [MatIcon, TranslatePipe],
  template: `
    <p class="line nowrap">
      <mat-icon class="i">{{ icon() }}</mat-icon>
      <span
        ><b>{{ count() }}</b> {{ labelKey() | translate }}</span
      >
    </p>
    @if (isFile() && count() !== 0) {
      <button type="button" class="btn quiet" (click)="download.emit()">
        <mat-icon class="i">file_download</mat-icon>{{ 'download' | translate }}
      </button>
    }
  `,
  host: { class: 'line far' },
})
export class CountedListComponent {
  readonly icon = input.required<string>();
  readonly labelKey = input.required<string>();
  /** Nothing until it is known: the file may be had all the same. */
  readonly count = input<number>();
  readonly isFile = input(false);
  readonly download = output();
}
