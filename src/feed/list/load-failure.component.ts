/*
 * Shows a fixed error text with a button whose click only emits `retry`: the parent has to load
 * again and to take this card away.
 */
import { Component, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Says that posts did not arrive, and asks for them again. */
@Component({
  selector: 'load-failure',
  imports: [MatIcon, TranslatePipe],
  template: `
    <mat-icon class="i">sync_problem</mat-icon>
    <p>{{ 'ErrorMessageGenericError' | translate }}</p>
    <button type="button" class="btn" (click)="retry.emit()">{{ 'refresh' | translate }}</button>
  `,
  host: { class: 'card empty', role: 'alert' },
})
export class LoadFailureComponent {
  /**
   * Carries no value, so the parent must know itself which posts to ask for.
   */
  readonly retry = output();
}
