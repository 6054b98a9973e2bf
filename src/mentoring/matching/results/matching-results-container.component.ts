import { Component } from '@angular/core';
import { askBeforeLeaving } from '../../../shared/unsaved-changes/protect-changes';
import { leaveMatchingQuestion, leavesMatching } from '../matching-guards';
import { injectSearch } from '../matching-place';
import { MatchingFlowTypeEnum } from '../model/matching-search';
import { AutoMatchingResultsComponent } from './auto-matching-results.component';
import { ManualMatchingResultsComponent } from './manual-matching-results.component';

/** What a search has found: pairs, or people who still need a partner. */
@Component({
  selector: 'matching-results-container',
  imports: [AutoMatchingResultsComponent, ManualMatchingResultsComponent],
  template: `
    @if (isAutoMatch) {
      <auto-matching-results />
    } @else {
      <manual-matching-results />
    }
  `,
})
export class MatchingResultsContainerComponent {
  protected readonly isAutoMatch = injectSearch().flow === MatchingFlowTypeEnum.AutoMatch;

  constructor() {
    askBeforeLeaving(leavesMatching, leaveMatchingQuestion);
  }
}
