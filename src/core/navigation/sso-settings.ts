/** How the identity provider is spoken to. */
export enum SsoBindingType {
  HttpRedirect = 1,
  HttpPost = 2,
}

/** How members may sign in, and the identity provider behind single sign-on. A save may leave parts out. */
export interface SsoSettings {
  /** The back end has tried the identity provider. */
  isVerified?: boolean;
  /** The platform may switch single sign-on on. */
  canActivateSingleSignOn?: boolean;
  saml2Enabled?: boolean;
  openIdLoginEnabled?: boolean;
  appleLoginEnabled?: boolean;
  googleLoginEnabled?: boolean;
  facebookLoginEnabled?: boolean;
  linkedinLoginEnabled?: boolean;
  emailLoginEnabled?: boolean;
  linkedinSyncEnabled?: boolean;
  /** What the single-sign-on button says. */
  caption?: string | null;
  idpEntityId?: string | null;
  idpSsoServiceUrl?: string | null;
  idpSigningKey?: string | null;
  idpSsoServiceBinding?: SsoBindingType | null;
  /** Where the identity provider describes itself; it stands for service address, key and binding. */
  metadataLocation?: string | null;
  openIdAuthority?: string | null;
  openIdClientId?: string | null;
  openIdClientSecret?: string | null;
  /** Where a sign-in that failed leads. */
  openIdErrorRedirectUrl?: string | null;
  openIdUsePkce?: boolean | null;
  /** Which of the provider's values says who somebody is. */
  openIdSubjectIdentifierAttributeName?: string | null;
}
