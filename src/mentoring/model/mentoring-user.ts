/** A member as mentoring records carry them. */
export interface MentoringUserBase {
  id: number;
  firstName: string;
  lastName: string;
  maidenName?: string | null;
  pronouns?: string | null;
  photoUrl?: string | null;
}
