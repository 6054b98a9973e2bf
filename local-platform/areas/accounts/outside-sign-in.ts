import type { ExternalLoginLink } from '../../../src/core/sign-in/external-login-provider.ts';
import { findPerson, fullName, personById } from '../../community/people.ts';
import { content, Failure, type Bare, type Content } from '../../server/answers.ts';
import type { Call } from '../../server/feature.ts';
import { escapeHtml, page } from '../../server/page.ts';
import { openSession } from '../../server/sessions.ts';
import { settings } from '../../server/settings.ts';
import { checkOf, newcomers, usualVisitors, visitorWith } from './outside-visitors.ts';

/** Plays the page on which an outside provider asks who you are. */
export function showProvider({ query }: Call): Bare {
  const provider = query['provider'] === 'Saml2' ? 'College account' : (query['provider'] ?? '');
  const choice = (email: string, name: string, hint: string): string => {
    const target = new URLSearchParams({ ...(query as Record<string, string>), email });
    return `<a class="choice" href="/Account/ExternalLogin/return?${escapeHtml(target.toString())}"><span><b>${escapeHtml(name)}</b><br>
      <span class="soft">${escapeHtml(email)} · ${hint}</span></span></a>`;
  };
  const known = usualVisitors().map((person) =>
    choice(
      person.email,
      fullName(person),
      person.loginProviders.includes(query['provider'] ?? '') ? 'signs in this way' : 'has an account, not linked yet',
    ),
  );
  const strangers = newcomers.map(({ email, firstName, lastName }) =>
    choice(email, `${firstName} ${lastName}`, 'new to the community'),
  );
  return page(
    `Sign in with ${provider}`,
    `<p class="soft">The local platform plays the provider. Who are you?</p>${[...known, ...strangers].join('')}
     <p><a href="${escapeHtml(clientOf(query['returnUrl']))}">Back without signing in</a></p>`,
  );
}

/** The way back into the client: signed in, asked to link the login, or asked to register. */
export function returnFromProvider({ query, response }: Call): void {
  const client = clientOf(query['returnUrl']);
  const visitor = visitorWith(query['provider'] ?? '', query['email'] ?? '');
  const syncedTo = findPerson(Number(query['syncUserId']));
  if (syncedTo && !syncedTo.loginProviders.includes(visitor.provider)) {
    syncedTo.loginProviders.push(visitor.provider);
  }
  const person = syncedTo ?? visitor.person;
  if (!person) {
    response.redirect(`${client}/account/registration#&${visitor.registration}`);
  } else if (!syncedTo && !visitor.isLinked) {
    response.redirect(`${client}/account/sync#${visitor.linking}`);
  } else if (query['onlyAdminAllowed'] === 'true' && !person.isSchoolAdmin) {
    response.redirect(`${client}/login`);
  } else {
    const { token, expires } = openSession(person);
    const wanted = query['urnToRedirect'] ?? '';
    const path = /^(|home|login|account.*|redirectToRoot)$/.test(wanted) ? 'feed' : wanted;
    response.redirect(`${client}/${path}#expires=${expires}&access_token=${token}`);
  }
}

export function addLogin({ body }: Call<ExternalLoginLink>): Content {
  if (body.check !== checkOf(body.providerKey, body.userId)) {
    throw new Failure(400, 'This login could not be verified. Please sign in with it once more.');
  }
  const person = personById(Number(body.userId));
  if (!person.loginProviders.includes(body.loginProvider)) {
    person.loginProviders.push(body.loginProvider);
  }
  return content({ access_token: openSession(person).token });
}

export function removeLogin({ me, body }: Call<{ loginProvider: string }>): Content {
  const rest = me.loginProviders.filter((name) => name !== body.loginProvider);
  if (rest.length === 0 && !me.password) {
    throw new Failure(400, 'This is the only way into your account. Set a password first.');
  }
  me.loginProviders = rest;
  return content({ isSuccess: true, data: null, errors: [] });
}

/** Returns lead to an address of the community, never to another site: the token goes along. */
function clientOf(returnUrl = ''): string {
  const url = URL.parse(returnUrl);
  const own = new URL(settings.clientUrl);
  const isOwn = url?.port === own.port && `.${url.hostname}`.endsWith(`.${own.hostname}`);
  return isOwn ? url.origin : own.origin;
}
