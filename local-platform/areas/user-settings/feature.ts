import { appearsInDirectory, outOfDirectory } from './directory-wish.ts';
import { UserApprovalStatus } from '../../../src/core/member/user-approval-status.ts';
import { ZnUserNotificationSettingType } from '../../../src/core/notifications/zn-user-notification-setting-type.ts';
import { PrivacySettingAnswerType } from '../../../src/profile/model/privacy-setting-answer-type.ts';
import { PrivacySettingType } from '../../../src/profile/model/privacy-setting-type.ts';
import type { AccountModel } from '../../../src/settings/account/account-model.ts';
import { members, personById } from '../../community/people.ts';
import type { NotificationChannels, Person } from '../../community/person.ts';
import { settingsOwner } from '../../community/rights.ts';
import { sendMail } from '../../outside/mail/mail.ts';
import { Failure } from '../../server/answers.ts';
import type { Call, Feature } from '../../server/feature.ts';
import { email, flag, kindOf, record, words } from '../../server/shape.ts';
import { currentUser } from '../accounts/feature.ts';
import { changeEmail, confirmEmail, keepEmail, newEmailOf, sendLink } from './email-change.ts';
import { notificationsFor, ownerOf, setChannel } from './notification-settings.ts';
import { texts } from './texts.ts';

const channels: Record<string, keyof NotificationChannels> = {
  email: 'isEmail',
  push: 'isPush',
  platform: 'isPlatform',
};
const notificationChange = record({
  type: kindOf<ZnUserNotificationSettingType>(ZnUserNotificationSettingType),
  value: flag,
});
const privacyChange = record({
  PrivacySettingType: kindOf<PrivacySettingType>(PrivacySettingType),
  PrivacySettingAnswerType: kindOf<PrivacySettingAnswerType>(PrivacySettingAnswerType),
});
interface NewPassword {
  newPassword: string;
  confirmPassword: string;
}
const newPassword = { newPassword: words(100), confirmPassword: words(100) };

/** How members sign in, what reaches them, and who may reach them. */
export default {
  texts,
  routes({ get, post, put, delete: remove, open, admin }) {
    get('/account/settings', ({ me }) => accountOf(me));
    post('/account/change-email/save', record({ email, returnUrl: words(200) }), ({ me, body }) =>
      changeEmail(me, body.email, body.returnUrl),
    );
    post('/account/change-email/resend', ({ me, fields }) => sendLink(me, fields[''] ?? ''));
    post('/account/change-email/reset', ({ me }) => keepEmail(me));
    open.post('/account/:id/verified-email', ({ id, fields }) =>
      confirmEmail(id(), decodeURIComponent(fields[''] ?? '')),
    );
    post('/account/:id/change-password', record({ oldPassword: words(100), ...newPassword }), ({ me, id, body }) => {
      if (id() !== me.id || body.oldPassword !== me.password) {
        throw new Failure(400, 'Your current password is a different one.');
      }
      return setPassword(me, body);
    });
    post('/account/setpassword', record(newPassword), ({ me, body }) => {
      if (me.password) {
        throw new Failure(400, 'You have a password already. Change it with the current one.');
      }
      return setPassword(me, body);
    });
    remove('/user/delete-account', ({ me }) => {
      if (me.isSchoolAdmin && members().filter(({ isSchoolAdmin }) => isSchoolAdmin).length === 1) {
        throw new Failure(400, 'Somebody has to administer the community. Add another administrator first.');
      }
      Object.assign(me, { approvalStatus: UserApprovalStatus.Deleted, isSchoolAdmin: false, canManageAdmins: false });
      sendMail(me, 'Your account is closed', '<p>We have deleted your account. You are welcome back at any time.</p>');
      return true;
    });

    get('/user-settings/:id/notifications', (call) => notificationsFor(owner(call)));
    post('/user-settings/:id/notifications/:channel', notificationChange, (call) => change(call, owner(call)));
    open.get('/Account/deserialize-jwt', ({ headers }) => currentUser(ownerOf(headers['jwt'])));
    open.get('/user-settings/:id/notifications/jwt', (call) => notificationsFor(ownerByToken(call)));
    open.post('/user-settings/:id/notifications/:channel/jwt', notificationChange, (call) =>
      change(call, ownerByToken(call)),
    );

    get('/user-settings/:id/privacy', ({ id }) =>
      personById(id()).privacy.map((privacySettingAnswerType) => ({ privacySettingAnswerType })),
    );
    put('/user-settings/:id/privacy', privacyChange, (call) => {
      owner(call).privacy[call.body.PrivacySettingType] = call.body.PrivacySettingAnswerType;
      return true;
    });
    admin.get('/admin-settings/display-appear-in-directory/:id', ({ id }) => personById(id()).isSchoolAdmin);
    admin.get('/admin-settings/:id', ({ id }) => ({ appearInDirectory: appearsInDirectory(personById(id())) }));
    admin.put('/admin-settings/appear-in-directory/:id', flag, ({ id, body }) => {
      if (body) {
        outOfDirectory.delete(id());
      } else {
        outOfDirectory.add(id());
      }
      return true;
    });
  },
} satisfies Feature;

const owner = (call: Call): Person => personById(settingsOwner(call));

function accountOf(person: Person): AccountModel {
  const isLinkedTo = (provider: string): boolean => person.loginProviders.includes(provider);
  return {
    hasEmailConnection: Boolean(person.password),
    hasGoogleConnection: isLinkedTo('Google'),
    hasFacebookConnection: isLinkedTo('Facebook'),
    hasLinkedinConnection: isLinkedTo('LinkedIn'),
    hasAppleConnection: isLinkedTo('Apple'),
    currentEmail: person.email,
    newEmail: newEmailOf(person),
  };
}

function setPassword(person: Person, { newPassword, confirmPassword }: NewPassword): true {
  if (newPassword !== confirmPassword) {
    throw new Failure(400, 'The two passwords differ.');
  }
  person.password = newPassword;
  return true;
}

function change({ params, body }: Call<{ type: ZnUserNotificationSettingType; value: boolean }>, person: Person): true {
  const channel = channels[params['channel']!];
  if (!channel) {
    throw new Failure(404, 'Notifications do not go there.');
  }
  return setChannel(person, body.type, channel, body.value);
}

/** The token opens the settings of the member it was mailed to, and nobody else's. */
function ownerByToken({ headers, id }: Call): Person {
  const person = ownerOf(headers['jwt']);
  if (person.id !== id()) {
    throw new Failure(401, 'These are somebody else’s settings.');
  }
  return person;
}
