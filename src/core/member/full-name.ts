/** What a full name is made of. */
export interface NamedUser {
  firstName?: string | null;
  maidenName?: string | null;
  lastName?: string | null;
  /** A ready full name; it counts before the single names. */
  userFullName?: string | null;
}

export function fullName(user: NamedUser | null | undefined): string {
  const parts = [user?.firstName, user?.maidenName && `(${user.maidenName})`, user?.lastName];
  return user?.userFullName || parts.filter(Boolean).join(' ');
}
