import type { CurrentUser } from '../../../src/core/member/current-user.ts';
import type { ExternalLoginLink } from '../../../src/core/sign-in/external-login-provider.ts';
import type { Permission } from '../../../src/core/permissions/permission.ts';
import { newBadgesOf } from '../badges/badges.ts';
import { personByEmail } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { refusedRights } from '../../community/rights.ts';
import { cultureOf } from '../platform-settings/languages.ts';
import { providerNames } from '../platform-settings/sign-in.ts';
import { content, Failure } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { record, whole, words } from '../../server/shape.ts';
import { closeSession } from '../../server/sessions.ts';
import { addLogin, removeLogin, returnFromProvider, showProvider } from './outside-sign-in.ts';
import { providersFor } from './outside-visitors.ts';
import { texts } from './texts.ts';
import { answerToken } from './token.ts';

/** Who is signed in, how people come in, and what they may do. */
export default {
  texts,
  routes({ signedIn, open }) {
    open.post('/token', answerToken);
    open.get('/Account/CurrentUser', ({ me }) => content(me ? currentUser(me) : null));
    open.post('/Account/Logout', signOut);
    open.post('/Account/sign-out', signOut);
    signedIn.get('/Account/Permissions', ({ me }) => refusedActions(me));
    open.get('/Account/getUserIdByEmail', ({ query }) => {
      const person = personByEmail(query['email'] ?? '');
      if (!person) {
        throw new Failure(404, 'Nobody is registered with this e-mail address.');
      }
      return person.id;
    });

    open.get('/Account/ExternalLogins', ({ query }) =>
      content(providersFor(query['returnUrl'] ?? '', query['onlyAdminAllowed'] === 'true')),
    );
    open.get('/Account/disabled-login-providers', () => providerNames(false).join());
    open.get('/Account/ExternalLogin', showProvider);
    open.get('/Account/ExternalLogin/return', returnFromProvider);
    open.get(
      '/Account/auth-redirect-uri',
      ({ query }) => `/Account/ExternalLogin?provider=${query['provider']}&isSignedOut=true`,
    );
    open.post('/Account/AddExternalLogin', whole<ExternalLoginLink>(), addLogin);
    signedIn.post('/Account/RemoveLogin', record({ loginProvider: words(40) }), removeLogin);
  },
} satisfies Feature;

const signOut = ({ headers }: { headers: Record<string, string | undefined> }): boolean => {
  closeSession(headers['authorization']);
  return true;
};

export function currentUser(person: Person): CurrentUser {
  return {
    id: person.id,
    firstName: person.firstName,
    lastName: person.lastName,
    maidenName: person.maidenName,
    email: person.email,
    photoUrl: person.photoUrl,
    approvalStatus: person.approvalStatus,
    isSchoolAdmin: person.isSchoolAdmin,
    canManageAdmins: person.canManageAdmins,
    sharedLanguageId: person.sharedLanguageId,
    culture: cultureOf(person.sharedLanguageId),
    userTypeIds: person.userTypeIds.map((id) => `userType${id - 1}`).join(', '),
    newBadges: newBadgesOf(person),
    signalRToken: `live-${person.id}`,
  };
}

/** Only what is refused is listed. */
export function refusedActions(person: Person): Permission[] {
  return refusedRights(person).map((actionTitle) => ({ actionTitle, isAuthorized: false }));
}
