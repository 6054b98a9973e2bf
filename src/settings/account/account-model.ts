/** How the signed-in member signs in. */
export interface AccountModel {
  /** With e-mail and password. */
  hasEmailConnection: boolean;
  hasGoogleConnection: boolean;
  hasFacebookConnection: boolean;
  hasLinkedinConnection: boolean;
  hasAppleConnection: boolean;
  currentEmail: string | null;
  /** Waits until the member has opened the link that was mailed there. */
  newEmail: string | null;
}

export const emptyAccount: AccountModel = {
  hasEmailConnection: false,
  hasGoogleConnection: false,
  hasFacebookConnection: false,
  hasLinkedinConnection: false,
  hasAppleConnection: false,
  currentEmail: null,
  newEmail: null,
};

/** Without this connection nobody could sign in any more. */
export function hasOnlyOneConnection(account: AccountModel): boolean {
  const connections = [
    account.hasEmailConnection,
    account.hasGoogleConnection,
    account.hasFacebookConnection,
    account.hasLinkedinConnection,
    account.hasAppleConnection,
  ];
  return connections.filter(Boolean).length === 1;
}
