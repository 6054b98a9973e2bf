export enum MentoringRestrictionType {
  MentoringRequests = 1,
  MenteesNumber = 2,
}

/** Stands for no limit. */
export const UNLIMITED = 1000;

/** How many mentors or mentees a member of one user type may have. */
export interface MentoringRestriction {
  id: number;
  /** The user type; spelled so by the back end. */
  useTypeId: number;
  type: MentoringRestrictionType;
  value: number;
  /** What an administrator can choose from, beside `UNLIMITED`. */
  minValue: number;
  maxValue: number;
}
