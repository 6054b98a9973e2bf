/** What a card needs of a member. */
export interface UserBasicInfo {
  id: number;
  firstName: string;
  lastName: string;
  maidenName?: string;
  jobTitle?: string;
  companyName?: string;
  photoUrl?: string;
  pronouns?: string;
}
