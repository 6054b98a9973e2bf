/** What the report of the platform and that of a program call the same things. */
export interface MentoringReportWords {
  /** Heads what has no period. */
  overTime: string;
  network: string;
  networkHint: string;
  willing: string;
  willingHint: string;
  relations: string;
  relationsStatus: string;
  /** For the title of the PDF file. */
  name: string;
  files: Record<'report' | 'overview' | 'messages' | 'relations' | 'analysis', string>;
}
