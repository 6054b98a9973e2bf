/*
 * Turns the events of a search into log entries through three functions that share one set of
 * choices. The page notes each choice as it is made; a submit or an automatic match then reports
 * it as proposed or not. The sides are read from the store when an entry is written, while
 * direction and summaries come from the search handed in.
 */
import { inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { MentoringMatchingDirectionTypeEnum } from '../../model/matching-direction-type';
import { injectProgramLog } from '../matching-place';
import { matchingFeature } from '../matching-state';
import { MentoringAutoMatchProcessType } from '../model/auto-match';
import { MatchingFlowTypeEnum, type MatchingSearch } from '../model/matching-search';
import { MentoringFilterTypeEnum } from '../model/matching-side';

/** Records for the platform's analytics what is searched for, and what was left as the page proposes it. */
export function injectSearchLog() {
  const log = injectProgramLog();
  const choices = inject(Store).selectSignal(matchingFeature.selectChoices);
  // Nothing is ever taken out, so a choice once noted is reported as 'no' for as long as the
  // caller keeps this log.
  const chosen = new Set<string>();
  const isProposed = (choice: string): 'yes' | 'no' => (chosen.has(choice) ? 'no' : 'yes');
  const directionIn = ({ direction }: MatchingSearch): string =>
    direction === MentoringMatchingDirectionTypeEnum.SuggestedMentorsForMentees
      ? 'mentors_for_mentees'
      : 'mentees_for_mentors';

  const logSides = (search: MatchingSearch): void => {
    for (const side of ['mentors', 'mentees'] as const) {
      const { kind, users } = choices()[side];
      if (kind === MentoringFilterTypeEnum.User) {
        // An empty pick is reported as null, not as an empty list.
        log(`mentoring_${side}_filter_users`, { userIds: users.length ? users.map(({ id }) => id) : null });
      } else if (kind === MentoringFilterTypeEnum.Filter) {
        log(`mentoring_${side}_filter_from_filters`, {}, { keywords: search.summaries[side] || null });
      } else {
        log(`mentoring_${side}_filter_all`, {}, { type: isProposed(side) });
      }
    }
  };

  return {
    noteChoice: (choice: string): void => void chosen.add(choice),
    /** Each submit counts, whatever comes of it. */
    submit(search: MatchingSearch): void {
      if (search.flow === MatchingFlowTypeEnum.ManualMatch) {
        log(`mentoring_btn_${directionIn(search)}`, {}, { type: isProposed('direction') });
        logSides(search);
      }
      // Comes after the logging on purpose: a first manual submit with an untouched direction
      // reports 'yes', and the next one 'no'. Submits of other flows log nothing here but mark the
      // direction too.
      chosen.add('direction');
    },
    autoMatch(search: MatchingSearch, processType: MentoringAutoMatchProcessType): void {
      log(`mentoring_auto_match_btn_${directionIn(search)}`, {
        mentoringAutoMatchProcessType: { key: processType, value: MentoringAutoMatchProcessType[processType] },
      });
      if (processType === MentoringAutoMatchProcessType.Standard) {
        log('mentoring_auto_match_suggested_matches_view');
      }
      logSides(search);
    },
  };
}
