import { UserApprovalStatus } from '../../../src/core/member/user-approval-status.ts';
import type {
  UserProfile,
  UserProfileCategoryField,
  UserProfileForEdit,
  UserWorkExperience,
} from '../../../src/profile/model/user-profile.ts';
import { userCard } from '../../community/cards.ts';
import { findMembers } from '../../community/find-members.ts';
import { personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { settingsOwner } from '../../community/rights.ts';
import { Failure } from '../../server/answers.ts';
import { members } from '../../server/access.ts';
import type { Call, Feature } from '../../server/feature.ts';
import { storePicture } from '../../server/uploads.ts';
import { tellApprovalStatus } from '../approval-settings/approval-mails.ts';
import { fieldIds } from '../category-fields/fields.ts';
import { userTypes } from '../platform-settings/user-types.ts';
import { profileOf } from './profile.ts';
import {
  adminChanges,
  answerChanges,
  educationSections,
  formChanges,
  otherSections,
  personalChanges,
  workChanges,
  writeProfile,
  type AdminData,
} from './save-profile.ts';
import { flag, kindOf, list, number, optional, record, text, words, type Shape } from '../../server/shape.ts';
import { texts } from './texts.ts';

const profile = record({ firstName: words(200), lastName: words(200) }) as Shape<UserProfile>;
const value = record({ groupIndex: optional(number), categoryFieldItemId: optional(number), value: text() });
const fields = list(record({ id: number, valuesForCategoryField: list(value) })) as Shape<UserProfileCategoryField[]>;
const jobs = list(record({ company: words(255), position: words(255) })) as Shape<UserWorkExperience[]>;
const profileForm = record({
  userProfile: profile,
  majorAndEducation: optional(fields),
  otherAndQuestionFields: optional(fields),
  workExperiences: optional(jobs),
}) as Shape<UserProfileForEdit>;
const adminData = record({ adminNotes: optional(list(record({ text: words() }))) }) as Shape<AdminData>;
const approval = record({
  approvalStatus: kindOf<UserApprovalStatus>(UserApprovalStatus),
  sendNotification: optional(flag),
});

/** Reading profiles, and saving them whole or by section. */
export default {
  texts,
  routes({ get, post, put, signedIn, admin }) {
    signedIn.get('/UserProfile/:id', ({ id, me }) => profileOf(visiblePerson(id(), me), me));
    get('/UserProfile/ForEdit/:id', (call) => profileOf(owner(call), call.me));
    get('/UserProfile/BasicInfoByCompany/:id', ({ id }) => findMembers({ companyIds: [id()] }).map(userCard));
    get('/UserProfile/BasicInfoByJobFunction/:id', ({ id }) =>
      findMembers({ categoryFieldItems: [{ categoryFieldId: fieldIds.jobFunction, id: id() }] }).map(userCard),
    );

    post('/UserProfile/:id/Edit', profileForm, (call) => {
      const person = owner(call);
      return writeProfile(person, formChanges(person, call.body));
    });
    put('/UserProfile/UploadProfileInfo', profile, ({ me, body }) => writeProfile(me, personalChanges(me, body)));
    put('/UserProfile/:id/UpdateUserEducation', fields, (call) => {
      const person = owner(call);
      return writeProfile(person, answerChanges(person, educationSections, call.body));
    });
    put('/UserProfile/:id/other-info', fields, (call) => {
      const person = owner(call);
      return writeProfile(person, answerChanges(person, otherSections, call.body));
    });
    post('/UserProfile/:id/WorkExperience', jobs, (call) => writeProfile(owner(call), workChanges(call.body)));
    post('/UserProfile/:id/UploadUserPhoto', (call) => {
      const photoUrl = storePicture(call.files[0]);
      writeProfile(owner(call), { photoUrl });
      return photoUrl;
    });
    post('/UserProfile/UpdateLanguage/:languageId', ({ me, id }) => {
      me.sharedLanguageId = id('languageId');
      return true;
    });

    admin.post('/UserProfile/:id/Affiliation', list(number), ({ id, body }) => {
      const userTypeIds = userTypes.filter((type) => body.includes(type.id)).map((type) => type.id);
      return writeProfile(personById(id()), { userTypeIds });
    });
    admin.post('/UserProfile/:id/updateAdminData', adminData, ({ id, me, body }) => {
      const person = personById(id());
      return writeProfile(person, adminChanges(person, body, me));
    });
    admin.post('/UserProfile/:id/ApprovalStatus', approval, ({ id, body }) => {
      const person = personById(id());
      person.approvalStatus = body.approvalStatus;
      if (body.sendNotification !== false) {
        tellApprovalStatus(person);
      }
      return true;
    });
  },
} satisfies Feature;

const owner = (call: Call): Person => personById(settingsOwner(call));

/** People who are not approved are there for themselves and for administrators. */
function visiblePerson(id: number, me: Person): Person {
  if (me.id !== id) {
    members(me, null);
  }
  const person = personById(id);
  if (person.approvalStatus !== UserApprovalStatus.Approved && me.id !== id && !me.isSchoolAdmin) {
    throw new Failure(404, 'This member does not exist any more.');
  }
  return person;
}
