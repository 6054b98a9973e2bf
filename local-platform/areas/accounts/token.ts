import { UserApprovalStatus } from '../../../src/core/member/user-approval-status.ts';
import { TokenErrorCode, type TokenErrorBody, type TokenResponse } from '../../../src/core/gateway/token-response.ts';
import { personByEmail } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { bare, type Bare } from '../../server/answers.ts';
import type { Call } from '../../server/feature.ts';
import { openSession } from '../../server/sessions.ts';
import { visitorOf } from './outside-visitors.ts';

const EXCHANGE = 'urn:ietf:params:oauth:grant-type:token-exchange';

type Refused = [error: string, description: string];

/** The token endpoint: no envelope, errors in the manner of OAuth. */
export function answerToken(call: Call): Bare {
  const { fields } = call;
  const outcome =
    fields['grant_type'] === 'password'
      ? signInWithPassword(call)
      : fields['grant_type'] === EXCHANGE
        ? signInWithProvider(call)
        : ([TokenErrorCode.UNSUPPORTED_GRANT_TYPE, 'This way of signing in is not supported.'] satisfies Refused);
  if (Array.isArray(outcome)) {
    call.response.status(400);
    return bare({ error: outcome[0], error_description: outcome[1] } satisfies TokenErrorBody);
  }
  const { token, expires } = openSession(outcome);
  const userRoles = [outcome.isSchoolAdmin ? 'SchoolAdmin' : 'User'];
  if (outcome.email.startsWith('legacy@')) {
    userRoles.push('LegacyUser');
  }
  return bare({
    access_token: token,
    '.expires': expires,
    userName: outcome.email,
    userRoles,
  } satisfies TokenResponse);
}

function signInWithPassword({ fields, headers }: Call): Person | Refused {
  if (!fields['username'] || !fields['password']) {
    return [TokenErrorCode.INVALID_REQUEST, 'User name and password are needed.'];
  }
  const person = personByEmail(decodeURIComponent(fields['username']));
  if (!person || person.password !== decodeURIComponent(fields['password'])) {
    return [TokenErrorCode.INVALID_GRANT, 'Incorrect user name or password.'];
  }
  return refusalOf(person, headers['onlyadminallowed'] === 'true') ?? person;
}

function signInWithProvider({ fields, headers }: Call): Person | Refused {
  const visitor = visitorOf(fields['subject_token'] ?? '', fields['provider'] ?? '');
  if (!visitor) {
    return [TokenErrorCode.INVALID_REQUEST, 'The provider does not know this token.'];
  }
  const syncedTo = Number(headers['synceduserid']);
  if (syncedTo) {
    return [TokenErrorCode.SYNCED_USER, 'The login was linked to the account.'];
  }
  if (!visitor.person) {
    return [TokenErrorCode.UNREGISTERED_USER, visitor.registration];
  }
  if (!visitor.isLinked) {
    return [TokenErrorCode.UNREGISTERED_PROVIDER, visitor.linking];
  }
  return refusalOf(visitor.person, false) ?? visitor.person;
}

/** Pending and denied members get a token: the home page then tells them where they stand. */
function refusalOf(person: Person, onlyAdminAllowed: boolean): Refused | undefined {
  if (person.email.startsWith('locked@')) {
    return [TokenErrorCode.LOCKEDOUT_USER, 'This account is locked for half an hour.'];
  }
  if (person.approvalStatus === UserApprovalStatus.EmailUnconfirmed) {
    return [TokenErrorCode.EMAIL_UNCONFIRMED, 'The e-mail address is not confirmed yet.'];
  }
  if (person.approvalStatus === UserApprovalStatus.Deleted) {
    return [
      TokenErrorCode.UNAPPROVED_USER,
      'This account was closed. Write to alumni@larkmoor.example to open it again.',
    ];
  }
  if (onlyAdminAllowed && !person.isSchoolAdmin) {
    return [TokenErrorCode.UNAPPROVED_USER, 'This account has no administrator access.'];
  }
  return undefined;
}
