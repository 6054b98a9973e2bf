/** What the report of the platform and that of a program call the same things. */
export interface MentoringReportWords {
  /** For the title of the PDF file. */
  name: string;
  files: Record<'report' | 'overview' | 'messages' | 'relations' | 'analysis', string>;
}
