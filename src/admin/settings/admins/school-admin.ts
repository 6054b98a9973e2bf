/** Somebody who administers the platform. */
export interface SchoolAdmin {
  id: number;
  firstName: string;
  lastName: string;
  email: string;
  photoUrl?: string;
  createDate: string;
  /** May make and remove other administrators. */
  canManageAdmins: boolean;
  /** Belongs to another affiliation too, and so keeps an account without these rights. */
  isOtherUserTypesExist?: boolean;
}

/** Somebody who was asked to administer the platform and has not answered yet. */
export interface InvitedSchoolAdmin {
  id: number;
  firstName: string;
  lastName: string;
  email: string;
  canManageAdmins: boolean;
  createDate: string;
  /** Present while the invitation is open. */
  confirmationToken?: string;
}

export interface SchoolAdminInvitation {
  firstName: string;
  lastName: string;
  email: string;
  canManageAdmins: boolean;
  /** Where the link in the e-mail leads. */
  returnUrl: string;
}

/** With this key other systems of the institution read the platform's data. */
export interface PlatformKey {
  publicKey: string;
  /** Integrations are switched on. */
  toggleDisplayOpen: boolean;
}
