/** A job that fits the member. */
export interface SuggestedJob {
  id: number;
  title: string;
  companyName: string;
  formattedAddress: string;
  jobTypes: readonly string[] | null;
  postDate: string;
  logoUrl: string;
}
