import type { FieldTranslation } from '../../shared/dialogs/field-translation';

/** Full time, internship, … as the platform's administrators name them. */
export interface JobType {
  /** 0 for a new one. */
  id: number;
  /** Its place in the list, from 1. */
  order: number;
  jobTypeTranslations: readonly JobTypeTranslation[];
}

export interface JobTypeTranslation extends FieldTranslation {
  /** 0 while the job type is new. */
  jobTypeId: number;
}
