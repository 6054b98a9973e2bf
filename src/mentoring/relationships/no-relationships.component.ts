import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { injectPageAddress, pathOf } from '../../core/navigation/page-address';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { UserMentoringService } from './user-mentoring.service';

/** Stands where relationships would stand: goes on to the tab that has some, and leads whoever has none to the mentors. */
@Component({
  selector: 'no-relationships',
  imports: [MatIcon, RouterLink, TranslatePipe],
  template: `
    @if (!isElsewhere()) {
      <section class="card empty">
        <mat-icon class="i">supervisor_account</mat-icon>
        <h2>{{ titleKey() | translate }}</h2>
        <p>{{ 'noRelationshipsText' | translate }}</p>
        <a class="btn" routerLink="/directory" [queryParams]="{ predefinedSearch: 'mentors' }">{{
          'findAMentor' | translate
        }}</a>
      </section>
    }
  `,
})
export class NoRelationshipsComponent {
  private readonly mentoring = inject(UserMentoringService);
  private readonly address = injectPageAddress();

  readonly titleKey = input('noRelationshipsHere');

  protected readonly isElsewhere = computed(() => {
    const first = this.mentoring.firstPage();
    return first !== undefined && first !== pathOf(this.address());
  });

  constructor() {
    effect(() => {
      if (this.isElsewhere() && !this.mentoring.isLoading()) {
        untracked(() => this.mentoring.openFirstStatus());
      }
    });
  }
}
