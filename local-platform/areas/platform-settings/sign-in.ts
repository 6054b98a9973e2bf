import type { SsoSettings } from '../../../src/core/navigation/sso-settings.ts';
import type { SsoEnabledSettings } from '../../../src/core/navigation/sso.service.ts';
import { Failure } from '../../server/answers.ts';

/** How people sign in, as administrators set it; the provider list follows these switches. */
export const signInSettings: Required<SsoSettings> = {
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

/** Provider names in the order of the sign-in form, each with its switch. */
const switches: [name: string, isOn: (settings: SsoSettings) => boolean | undefined][] = [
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

/** Whether the college's single sign-on speaks SAML2, else OpenID Connect. The desk changes it. */
let isSaml2 = true;

export const ssoEnabledSettings = (): SsoEnabledSettings => ({
  isEnabled: Boolean(signInSettings.canActivateSingleSignOn),
  isOpenIdEnabled: !isSaml2,
  isSaml2Enabled: isSaml2,
});

export function changeKind(): string {
  isSaml2 = !isSaml2;
  return `<p>Single sign-on speaks ${isSaml2 ? 'SAML2' : 'OpenID Connect'} now.</p><p><a href="/">Back</a></p>`;
}

/** Leaves the identity provider alone. */
export const saveLoginOptions = (changes: SsoSettings): SsoSettings =>
  save(Object.fromEntries(Object.entries(changes).filter(([name]) => /^(saml2|\w+Login)Enabled$/.test(name))));

/** Trying the provider means here to look whether its address is one. */
export function saveIdentityProvider(changes: SsoSettings): SsoSettings {
  const address = changes.metadataLocation || changes.openIdAuthority || changes.idpSsoServiceUrl || '';
  if (!/\w\.\w/.test(address)) {
    throw new Failure(400, 'Nobody answers at the address of the identity provider. Please check it.');
  }
  return save({ ...changes, isVerified: true });
}

/** Somebody has to be able to come in afterwards. */
function save(changes: SsoSettings): SsoSettings {
  if (!switches.some(([, isOn]) => isOn({ ...signInSettings, ...changes }))) {
    throw new Failure(400, 'One way to sign in has to stay, or nobody could come in any more.');
  }
  return Object.assign(signInSettings, changes);
}
