/** A survey in the list of the platform or of a mentoring program. */
export interface SurveyItem {
  /** A GUID. */
  id: string;
  title: string;
  createDate: string;
}

/** What the form says of a survey. A new one has no id yet. */
export interface SurveyForSave {
  id?: string;
  title: string;
  /** What the designer made of it: the page that members fill in. */
  htmlContent: string;
  /** The design itself, as the designer's own text. */
  metaData: string;
}

export interface SurveyForEdit extends SurveyForSave {
  id: string;
  answersCount: number;
}

/** The survey as members get it. */
export type SurveyForView = Pick<SurveyForSave, 'htmlContent'>;
