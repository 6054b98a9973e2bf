import { createHash } from 'node:crypto';
import type { ExternalLoginProvider } from '../../../src/core/sign-in/external-login-provider.ts';
import { people, personByEmail } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { providerNames, signInSettings } from '../platform-settings/sign-in.ts';

/** Somebody who comes from an outside provider, and what the platform knows of them. */
export interface Visitor {
  provider: string;
  email: string;
  firstName: string;
  lastName: string;
  person?: Person;
  /** Whether this provider is a login of the account. */
  isLinked: boolean;
  /** What the client's registration page reads from its address. */
  registration: string;
  /** What the client's page for linking a login reads from its address. */
  linking: string;
}

const PROVIDERS = ['Google', 'LinkedIn', 'Facebook', 'Apple', 'Saml2', 'OpenIdConnect'];

/** Newcomers whom the provider page offers beside the members. */
export const newcomers = [
  { firstName: 'Winifred', lastName: 'Ashdown-Moyo', email: 'winifred@post.example' },
  { firstName: 'Aurelio', lastName: 'Santoro', email: 'aurelio@post.example' },
];

/** The ways to sign in that the platform offers; an administrator may come in by any. */
export function providersFor(returnUrl: string, onlyAdminAllowed: boolean): ExternalLoginProvider[] {
  const names = onlyAdminAllowed ? PROVIDERS : providerNames();
  return names.map((name) => ({
    name,
    caption: /^(Saml2|OpenIdConnect)$/.test(name) ? (signInSettings.caption ?? '') : name,
    url: `/Account/ExternalLogin?provider=${name}&returnUrl=${encodeURIComponent(returnUrl)}&onlyAdminAllowed=${onlyAdminAllowed}`,
    state: `state-${name.toLowerCase()}`,
  }));
}

/** The access token that the provider hands out: it names the person behind it. */
export function providerToken(provider: string, email: string): string {
  return `outside-${provider.toLowerCase()}-${Buffer.from(email).toString('base64url')}`;
}

export function visitorOf(token: string, provider = ''): Visitor | undefined {
  const [, tokenProvider, address] = /^outside-([a-z0-9]+)-(.+)$/.exec(token) ?? [];
  const name = PROVIDERS.find((known) => known.toLowerCase() === (provider || tokenProvider || '').toLowerCase());
  return name && address ? visitorWith(name, Buffer.from(address, 'base64url').toString()) : undefined;
}

export function visitorWith(provider: string, email: string): Visitor {
  const person = personByEmail(email);
  const { firstName, lastName } = person ??
    newcomers.find((newcomer) => newcomer.email === email) ?? { firstName: email.split('@')[0]!, lastName: '' };
  const key = providerToken(provider, email);
  const photoUrl = person?.photoUrl ?? '';
  return {
    provider,
    email,
    firstName,
    lastName,
    person,
    isLinked: person?.loginProviders.includes(provider) ?? false,
    registration: new URLSearchParams({
      provider,
      access_token: key,
      provider_key: key,
      firstName,
      lastName,
      email,
      ...(photoUrl && { photoUrl }),
      check: checkOf(key),
    }).toString(),
    linking: [
      `providers=${[person?.password && 'Email', ...(person?.loginProviders ?? [])].filter(Boolean).join()}`,
      `loginProvider=${provider}`,
      `userId=${person?.id ?? ''}`,
      `k=${key}`,
      `check=${checkOf(key, person?.id)}`,
    ].join('&'),
  };
}

/** The value with which the client proves that a provider key came from here, and to which account it may be added. */
export const checkOf = (key: string, userId: number | string = ''): string =>
  createHash('sha256').update(`${key} came from here${userId}`).digest('hex').slice(0, 24);

/** Members whom the provider page offers. */
export const usualVisitors = (): Person[] =>
  people.slice(0, 2).concat(people.filter(({ loginProviders }) => loginProviders.length));
