import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import type { MatchingUser } from '../model/matching-user';

/** How many partners somebody has already. */
@Component({
  selector: 'relationships-count',
  imports: [TranslatePipe],
  template: `
    @if (isKnown()) {
      {{ 'mentoring_ActiveRelationships' | translate }}: {{ user().programRelationshipsCount }}
      {{ 'mentoring_InProgram' | translate }}, {{ user().totalRelationshipsCount ?? 0 }}
      {{ 'mentoring_OnPlatform' | translate }}
    }
  `,
  host: { class: 'small soft' },
})
export class RelationshipsCountComponent {
  readonly user = input.required<MatchingUser>();

  protected readonly isKnown = computed(() => typeof this.user().programRelationshipsCount === 'number');
}
