/** How somebody comes to the registration, and what is known of them: the address tells. */
export interface RegistrationEntry {
  /** "email", "adminInvite", or the name of an outside provider. */
  provider: string;
  firstName: string;
  lastName: string;
  email: string;
  pictureUrl: string;
  /** Of an invited administrator. */
  invitedCode: string;
  /** The outside provider's token and its name for the person. */
  accessToken: string;
  providerKey: string;
  check: string;
  /** Titles of the affiliations that are chosen from the start. */
  userTypeTitles: string[];
}
