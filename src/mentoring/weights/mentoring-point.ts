/** A kind of likeness between a mentor and a mentee. */
export enum MentoringPointType {
  Industry = 0,
  JobFunction = 1,
  SeekingHelpMatch = 2,
  YearsSinceGraduation = 3,
  MajorField = 4,
  OtherField = 5,
  City = 6,
  State = 7,
  Country = 8,
}

/** How much a likeness counts when partners are suggested. */
export interface MentoringPoint {
  id: number;
  eMentoringPointType: MentoringPointType;
  /** As the back end words it. */
  pointTypeName: string;
  /** From 0 to 10. */
  value: number;
  /** The profile field that is compared, where it is not a built-in one. */
  categoryFieldId: number | null;
}

/** A profile field that may hold the year in which somebody left. */
export interface YearField {
  categoryFieldId: number;
  /** Its name. */
  value: string;
}
