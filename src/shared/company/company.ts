/** A company by its name. The id is 0 while the platform does not know it. */
export interface Company {
  id: number;
  title: string;
}
