/** A company of the CRM that administrators may take over. */
export interface CrmCompany {
  id: number;
  /** The import that brought it. */
  bulkLoadBatchId: number;
  selected: boolean;
  name: string;
  address: string;
  websiteUrl: string;
  /** Its id in the CRM. */
  externalId: string;
}

export interface CrmCompaniesPage {
  data: CrmCompany[];
  totalCount: number;
  totalSelected: number;
  lastSyncDate?: string | null;
}
