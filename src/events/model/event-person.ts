/** The member who posted an event, or a guest. */
export interface EventPerson {
  id: number;
  firstName: string;
  lastName: string;
  pronouns?: string | null;
  jobTitle?: string | null;
  companyName?: string | null;
  photoUrl: string;
}
