import type { SsoEnabledSettings } from '../../../src/core/navigation/sso.service.ts';

/** How people sign in, as administrators set it; the provider list follows these switches. */
export const signInSettings = {
  isVerified: true,
  canActivateSingleSignOn: true,
  saml2Enabled: true,
  openIdLoginEnabled: false,
  appleLoginEnabled: false,
  googleLoginEnabled: true,
  facebookLoginEnabled: false,
  linkedinLoginEnabled: true,
  emailLoginEnabled: true,
  linkedinSyncEnabled: true,
  caption: 'College account',
  idpEntityId: 'https://login.larkmoor.example',
  idpSsoServiceUrl: 'https://login.larkmoor.example/saml2',
  idpSigningKey: '****',
  idpSsoServiceBinding: 1,
  metadataLocation: '',
  openIdAuthority: '',
  openIdClientId: '',
  openIdClientSecret: '',
  openIdErrorRedirectUrl: '',
  openIdUsePkce: true,
  openIdSubjectIdentifierAttributeName: 'sub',
};

export type SignInSettings = typeof signInSettings;

/** Provider names in the order of the sign-in form, each with its switch. */
const switches: [name: string, isOn: (settings: SignInSettings) => boolean][] = [
  ['Saml2', (settings) => settings.saml2Enabled],
  ['OpenIdConnect', (settings) => settings.openIdLoginEnabled],
  ['Google', (settings) => settings.googleLoginEnabled],
  ['LinkedIn', (settings) => settings.linkedinLoginEnabled],
  ['Facebook', (settings) => settings.facebookLoginEnabled],
  ['Apple', (settings) => settings.appleLoginEnabled],
  ['Email', (settings) => settings.emailLoginEnabled],
];

export const providerNames = (isOn = true): string[] =>
  switches.filter(([, test]) => test(signInSettings) === isOn).map(([name]) => name);

export const ssoEnabledSettings = (): SsoEnabledSettings => ({
  isEnabled: signInSettings.canActivateSingleSignOn,
  isOpenIdEnabled: signInSettings.openIdLoginEnabled,
  isSaml2Enabled: signInSettings.saml2Enabled,
});
