/** The platform's appeal for donations. */
export interface DonateWidget {
  header: string;
  subHeader: string;
  link: string;
  /** A form of an outside service takes the donations. */
  hasEmbedForm: boolean;
  embedFormHtml: string;
}
