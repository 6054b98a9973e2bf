/** The jobs posted last. */
export interface RecentJobsWidget {
  totalCount: number;
  items: readonly { id: number; logoUrl: string; companyName: string; title: string }[];
}
