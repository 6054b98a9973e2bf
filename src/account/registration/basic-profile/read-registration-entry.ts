import type { ParamMap } from '@angular/router';
import type { RegistrationEntry } from '../../../core/registration/registration-entry';
import { decode } from '../../../core/helpers/decode';
import { readFragment } from '../../read-fragment';

/** Providers whose token vouches for the newcomer. */
const tokenProviders = ['Google', 'Facebook', 'LinkedIn'];

/** Providers whose key is taken as it stands; the others write blanks as "+". */
const plainKeyProviders = ['Saml2', 'OpenIdConnect', 'Apple'];

/** Reads the route's parameters (invitations, e-mail) and the fragment, where an outside sign-in leaves its data. */
export function readRegistrationEntry(params: ParamMap, fragment: string | null | undefined): RegistrationEntry {
  const read = (name: string) => decode(readFragment(fragment, name).replaceAll('+', ' '));
  const provider = read('provider') || (params.get('provider') ?? '') || 'email';
  const isInvited = provider === 'adminInvite';
  const value = (name: string) => (isInvited ? (params.get(name) ?? '') : read(name));
  const accessToken = tokenProviders.includes(provider) ? read('access_token') : '';
  const providerKey = plainKeyProviders.includes(provider)
    ? decode(readFragment(fragment, 'provider_key'))
    : read('provider_key');
  return {
    provider,
    firstName: value('firstName'),
    lastName: value('lastName'),
    email: value('email'),
    // Anybody can write a link with a picture. Only a provider's own answer is shown.
    pictureUrl: accessToken || providerKey ? pictureAddress(read) : '',
    invitedCode: params.get('invitedCode') ?? '',
    accessToken,
    providerKey,
    check: decode(readFragment(fragment, 'check')),
    userTypeTitles: read('usertypes').split(',').filter(Boolean),
  };
}

/** A picture's address carries parameters of its own, which the fragment tears apart. */
function pictureAddress(read: (name: string) => string): string {
  const rest = ['height', 'ext', 'hash'].map((name) => (read(name) ? `&${name}=${read(name)}` : ''));
  return read('photoUrl') && read('photoUrl') + rest.join('');
}
