import { BadgeCriteriaType } from '../../../shared/badges/badge-criteria-type';

/** A condition of a badge as it is being chosen. */
export interface CriterionDraft {
  type: BadgeCriteriaType | null;
  /** How often; 0 for what somebody just is. */
  value: number;
}

export const newCriterion: CriterionDraft = { type: null, value: 0 };

export const isCounted = (type: BadgeCriteriaType | null): boolean =>
  type !== null && type !== BadgeCriteriaType.AvailableToMentor && type !== BadgeCriteriaType.WillingToHelp;

export const isChosen = ({ type, value }: CriterionDraft): boolean => type !== null && (value > 0 || !isCounted(type));
