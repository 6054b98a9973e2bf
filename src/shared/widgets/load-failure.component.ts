import { Component, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../pipes/translate.pipe';

/** Stands where a list would stand that did not arrive, and asks for it again. */
@Component({
  selector: 'zn-load-failure',
  imports: [MatIcon, TranslatePipe],
  template: `
    <mat-icon class="i">sync_problem</mat-icon>
    <p>{{ messageKey() | translate }}</p>
    <button type="button" class="btn" (click)="retry.emit()">{{ 'tryAgain' | translate }}</button>
  `,
  host: { class: 'empty', role: 'alert' },
})
export class LoadFailureComponent {
  readonly messageKey = input('listDidNotArrive');
  readonly retry = output();
}
