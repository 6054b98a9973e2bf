import { Component } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Stands in the place of a chart that would be empty. */
@Component({
  selector: 'zn-no-figures',
  imports: [MatIcon, TranslatePipe],
  template: `
    <mat-icon class="i">bar_chart</mat-icon>
    <p>{{ 'analytics_NothingToShow' | translate }}</p>
  `,
  host: { class: 'empty compact' },
})
export class NoFiguresComponent {}
