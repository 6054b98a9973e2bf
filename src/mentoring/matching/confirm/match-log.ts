import { ZnMentoringMatchMemberTypeEnum } from '../../model/match-member-type';
import { MentoringMatchingDirectionTypeEnum } from '../../model/matching-direction-type';
import { injectProgramLog } from '../matching-place';
import { type ChosenMatch, MatchingFlowTypeEnum, type MatchingSearch } from '../model/matching-search';

/** Records the way of a match for the platform's analytics. Its events are named after the recipients at the start. */
export function injectMatchLog(
  { pairs, people }: ChosenMatch,
  { direction, flow }: MatchingSearch,
  recipients: ZnMentoringMatchMemberTypeEnum,
) {
  const log = injectProgramLog();
  const isAutoMatch = flow === MatchingFlowTypeEnum.AutoMatch;
  const label = ZnMentoringMatchMemberTypeEnum[recipients].toLowerCase();
  const target = isAutoMatch ? { SelectedMatches: pairs.length } : { mentoringMatch: pairs[0] };
  let isProposed = true;

  return {
    open(): void {
      if (people) {
        const isMenteeSeeking = direction === MentoringMatchingDirectionTypeEnum.SuggestedMentorsForMentees;
        const [seeker, partner] = isMenteeSeeking ? [people.mentee, people.mentor] : [people.mentor, people.mentee];
        log('mentoring_match_btn', { seekerUserId: seeker.id }, { type: String(partner.id) });
      }
    },
    noteRecipients: (): void => void (isProposed = false),
    continue(): void {
      const type = isProposed ? 'yes' : 'no';
      if (isAutoMatch) {
        log(`mentoring_auto_match_suggest_match_${label}`, target);
        log('mentoring_auto_match_match_start_relationship_btn', target, { type });
      } else {
        log(`mentoring_suggest_match_${label}`, target);
        log('mentoring_match_start_relationship_btn', {}, { type });
      }
    },
    /** Pairs that were made by hand are recorded with the answer. */
    send(isStart: boolean): void {
      if (isAutoMatch) {
        log(
          isStart ? 'mentoring_auto_match_start_match' : `mentoring_auto_match_suggest_match_${label}_send_mail`,
          target,
        );
      }
    },
    started(isSuccess: boolean): void {
      if (!isAutoMatch) {
        log('mentoring_start_match', target, { type: isSuccess ? 'Success' : 'Fail' });
      }
    },
    suggested(isSuccess: boolean): void {
      if (!isAutoMatch) {
        log(`mentoring_suggest_match_${label}_send_mail`, target, { type: isSuccess ? 'Success' : 'Fail' });
      }
    },
  };
}
