/** The platform's appeal for donations, which members see in the feed. */
export interface Donation {
  /** 0 while nothing is stored. */
  id: number;
  header: string;
  subHeader: string;
  /** Where the button leads, unless it opens the embedded form. */
  link: string | null;
  /** Members see it. */
  isActivate: boolean;
  hasEmbedForm: boolean;
  embedFormHtml: string;
}
