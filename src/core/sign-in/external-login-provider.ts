/** An outside provider that signs members in: Facebook, Google, LinkedIn, Apple, Saml2 or OpenIdConnect. */
export interface ExternalLoginProvider {
  name: string;
  caption: string;
  /** Path on the API server that starts the sign-in; it already carries a query. */
  url: string;
  state: string;
}

/** Links an outside login to a member's account. */
export interface ExternalLoginLink {
  loginProvider: string;
  providerKey: string;
  userId: number | string;
  check: string;
}
