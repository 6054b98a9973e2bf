import { Component, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Stands where relationships would stand, and leads to the mentors. */
@Component({
  selector: 'no-relationships',
  imports: [MatIcon, RouterLink, TranslatePipe],
  template: `
    <section class="card empty">
      <mat-icon class="i">supervisor_account</mat-icon>
      <h2>{{ titleKey() | translate }}</h2>
      <p>{{ 'noRelationshipsText' | translate }}</p>
      <a class="btn" routerLink="/directory" [queryParams]="{ predefinedSearch: 'mentors' }">{{
        'findAMentor' | translate
      }}</a>
    </section>
  `,
})
export class NoRelationshipsComponent {
  readonly titleKey = input('noRelationshipsHere');
}
