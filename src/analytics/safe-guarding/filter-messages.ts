import { ArrayHelper } from '../../core/helpers/array-helper';
import type { AffiliationChoice } from '../report/affiliations.component';
import type { SafeGuardingMessage } from './safe-guarding-message';

export enum RelationshipFilterType {
  all,
  mentoringOnly,
}

/** Messages from or to somebody with one of the affiliations. All of them together let everybody through. */
export function filterMessages(
  messages: readonly SafeGuardingMessage[],
  affiliations: Omit<AffiliationChoice, 'scope'> | undefined,
  relationship: RelationshipFilterType,
): SafeGuardingMessage[] {
  return messages.filter(
    ({ senderAffiliations, receiverAffiliations, hasMentoringRelationship }) =>
      (hasMentoringRelationship || relationship === RelationshipFilterType.all) &&
      (!affiliations ||
        affiliations.isEverybody ||
        ArrayHelper.hasIntersection([...idsIn(senderAffiliations), ...idsIn(receiverAffiliations)], affiliations.ids)),
  );
}

const idsIn = (text: string | null): number[] => (text ? text.split(',').map(Number) : []);
