import type {
  InvitedSchoolAdmin,
  SchoolAdmin,
  SchoolAdminInvitation,
} from '../../../src/admin/settings/admins/school-admin.ts';
import { ApiErrorCode } from '../../../src/core/gateway/api-response.ts';
import { fullName, members, personByEmail, personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { clientLink, sendMail } from '../../outside/mail/mail.ts';
import { content, Failure, Refusal } from '../../server/answers.ts';
import type { Call, Routes } from '../../server/feature.ts';
import { drop, found, nextId } from '../../server/records.ts';
import { email, flag, number, record, words } from '../../server/shape.ts';

/** Who was asked to administer the platform and has not answered yet. */
const invitations: InvitedSchoolAdmin[] = [];

const invitationShape = record({ firstName: words(100), lastName: words(100), email, canManageAdmins: flag });

const refusal = (message: string) => content({ isSuccess: false, data: null, errors: [{ code: 100, message }] });
const done = () => content({ isSuccess: true, data: true, errors: [] });

/** Takes an invitation up; its code opens the registration of an administrator once. */
export function takeInvitation(code: string | undefined): InvitedSchoolAdmin {
  const invitation = invitations.find(({ confirmationToken }) => code && confirmationToken === code);
  if (!invitation) {
    throw new Failure(400, 'This invitation is no longer valid.');
  }
  drop(invitations, invitation.id);
  return invitation;
}

export function adminRoutes({ admin }: Routes): void {
  admin.get('/Account/SchoolAdmins', () => admins().map(adminRecord));
  admin.post('/Account/UpdateSchoolAdmin', record({ id: number, canManageAdmins: flag }), (call) => {
    const { id, canManageAdmins } = call.body;
    const person = canManageAdmins ? personFor(call, id) : replaceable(call, id);
    person.canManageAdmins = canManageAdmins;
    return true;
  });
  admin.post('/Account/DeleteSchoolAdmin', record({ userId: number }), (call) => {
    const person = replaceable(call, call.body.userId);
    Object.assign(person, { isSchoolAdmin: false, canManageAdmins: false, approvalStatus: 3 });
    return true;
  });
  admin.post('/Account/RemoveSchoolAdminRights/:id', (call) => {
    Object.assign(replaceable(call, call.id()), { isSchoolAdmin: false, canManageAdmins: false });
    return done();
  });
  admin.post('/Account/add-platform-admin-rights/:id', (call) => {
    personFor(call, call.id()).isSchoolAdmin = true;
    return done();
  });

  admin.get('/Account/InvitedSchoolAdmin', () => invitations);
  admin.post('/Account/InviteSchoolAdmin', invitationShape, (call) => {
    const person = personByEmail(call.body.email);
    if (person) {
      return refusal(
        person.isSchoolAdmin
          ? 'This person administers the community already.'
          : 'This person has an account already. Their profile is where they become an administrator.',
      );
    }
    mustManage(call.me);
    invite(call.body, call.me);
    return done();
  });
  admin.post('/Account/UpdateInvitedAdmin', record({ id: number, canManageAdmins: flag }), ({ me, body }) => {
    mustManage(me);
    found(invitations, body.id).canManageAdmins = body.canManageAdmins;
    return true;
  });
  admin.post('/Account/RevokeAdminInvitation', record({ id: number }), ({ me, body }) => {
    mustManage(me);
    sendInvitation(found(invitations, body.id), me);
    return true;
  });
  admin.post('/Account/DeleteInvitedSchoolAdmin', record({ id: number }), ({ me, body }) => {
    mustManage(me);
    return drop(invitations, body.id);
  });
}

type Invited = Omit<SchoolAdminInvitation, 'returnUrl'>;

function invite({ firstName, lastName, email, canManageAdmins }: Invited, me: Person): void {
  const id = nextId(invitations);
  const invitation = {
    id,
    firstName,
    lastName,
    email,
    canManageAdmins,
    createDate: new Date().toISOString(),
    confirmationToken: `admin-${id}-${Date.now()}`,
  };
  invitations.push(invitation);
  sendInvitation(invitation, me);
}

const admins = (): Person[] => members().filter(({ isSchoolAdmin }) => isSchoolAdmin);

const adminRecord = (person: Person): SchoolAdmin => ({
  id: person.id,
  firstName: person.firstName,
  lastName: person.lastName,
  email: person.email,
  photoUrl: person.photoUrl,
  createDate: person.joined.toISOString(),
  canManageAdmins: person.canManageAdmins,
  isOtherUserTypesExist: person.userTypeIds.length > 0,
});

function personFor({ me }: Call, id: number): Person {
  mustManage(me);
  return personById(id);
}

/** Only who manages administrators can give that right, so somebody has to keep it. */
function replaceable(call: Call, id: number): Person {
  const person = personFor(call, id);
  if (!admins().some((admin) => admin.canManageAdmins && admin !== person)) {
    throw new Refusal(
      ApiErrorCode.GenericError,
      'Somebody has to manage the administrators. Let another administrator do so first.',
    );
  }
  return person;
}

function mustManage(me: Person): void {
  if (!me.canManageAdmins) {
    throw new Failure(401, 'You may not manage other administrators.');
  }
}

function sendInvitation(invitation: InvitedSchoolAdmin, me: Person): void {
  const { email, firstName, lastName, confirmationToken: invitedCode = '' } = invitation;
  const entry = Object.entries({ provider: 'adminInvite', email, firstName, lastName, invitedCode })
    .map(([name, value]) => `;${name}=${encodeURIComponent(value)}`)
    .join('');
  sendMail(
    email,
    'Help us run the community',
    `<p>${fullName(me)} asks you to become an administrator.</p><p><a href="${clientLink(`/account/registration${entry}`)}">Accept and set a password</a></p>`,
  );
}

// One is in the mailbox from the start.
invite(
  { firstName: 'Odile', lastName: 'Marchetti', email: 'dean@larkmoor.example', canManageAdmins: false },
  admins()[0]!,
);
