export interface CompanyDetails {
  id: number;
  name: string;
  /** Its industry. */
  categoryFieldItemId?: number | null;
  address?: string | null;
  websiteUrl?: string;
  logoUrl?: string;
}
