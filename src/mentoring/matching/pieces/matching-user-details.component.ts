import { Component, computed, inject, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { LanguageService } from '../../../core/translations/language.service';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import type { MentoringRoleEnum } from '../../model/mentoring-role';
import type { MatchingIndications, MatchingUser } from '../model/matching-user';
import { matchingFacts } from './matching-facts';

/** What matters for mentoring in somebody. What speaks for the match is marked. */
@Component({
  selector: 'matching-user-details',
  imports: [MatIcon, TranslatePipe],
  template: `
    <dl class="facts" [class.across]="isAcross()">
      @for (fact of facts(); track fact.kind) {
        @let isReason = indications()?.[fact.kind];
        <div [class.hit]="isReason">
          <dt [id]="idStart() + '-' + (fact.kind === 'mentoring' ? fact.kind : fact.titleKey)">
            @if (isReason) {
              <mat-icon class="i">check</mat-icon>
            }
            {{ fact.titleKey | translate }}
            @if (isReason) {
              <span class="hidden">, {{ 'match' | translate }}</span>
            }
          </dt>
          <dd dir="auto">{{ fact.text }}</dd>
        </div>
      }
    </dl>
  `,
  styles: `
    dt .i {
      display: inline-block;
      inline-size: 16px;
      block-size: 16px;
      margin-inline-end: 4px;
      font-size: 16px;
      vertical-align: -3px;
    }

    .hit dt {
      color: var(--ok);
    }

    .hit dd {
      font-weight: 500;
    }
  `,
})
export class MatchingUserDetailsComponent {
  private readonly languageService = inject(LanguageService);

  readonly user = input.required<MatchingUser>();
  readonly role = input.required<MentoringRoleEnum>();
  /** Of the ids of the titles. */
  readonly idStart = input.required<string>();
  readonly indications = input<MatchingIndications | null>();
  /** In as many columns as fit. */
  readonly isAcross = input(true);

  protected readonly facts = computed(() =>
    matchingFacts(this.user(), this.role(), (key) => this.languageService.translate(key)),
  );
}
