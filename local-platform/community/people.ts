import { UserApprovalStatus } from '../../src/core/member/user-approval-status.ts';
import { UserOnlineStatus } from '../../src/core/member/user-online-status.ts';
import { PrivacySettingAnswerType } from '../../src/profile/model/privacy-setting-answer-type.ts';
import { isOnline } from '../server/live/browsers.ts';
import { Failure } from '../server/answers.ts';
import { settings } from '../server/settings.ts';
import { inventPerson } from './invent-person.ts';
import { createPerson, type Person, type PersonRecord } from './person.ts';

const COUNT = 400;

/** Everybody the platform knows, whatever their approval status; the named ones first. */
export const people: Person[] = Array.from({ length: Math.round(COUNT * settings.scale) }, (_, index) =>
  inventPerson(index + 1),
);

const byId = new Map(people.map((person) => [person.id, person]));

const openToAll = Array.from({ length: 8 }, () => PrivacySettingAnswerType.All);

/** Somebody of whom nothing is known but these details. */
export function strangerWith(details: Partial<PersonRecord> & { id: number }): Person {
  const { id } = details;
  return createPerson({
    firstName: '',
    lastName: '',
    maidenName: '',
    email: '',
    password: '',
    photoUrl: '',
    face: inventPerson(id).face,
    approvalStatus: UserApprovalStatus.Pending,
    isSchoolAdmin: false,
    canManageAdmins: false,
    sharedLanguageId: 1,
    userTypeIds: [],
    companyId: null,
    location: null,
    phone: '',
    website: '',
    birthday: '',
    uniqueId: '',
    bio: '',
    answers: {},
    work: [],
    links: [],
    offerIds: [],
    menteeLimit: null,
    donations: [],
    adminNotes: [],
    privacy: [...openToAll],
    notifications: {},
    joined: new Date(),
    updated: new Date(),
    loginProviders: [],
    ...details,
  });
}

/** Somebody new. */
export function addPerson(details: Partial<PersonRecord>): Person {
  const person = strangerWith({ id: people.at(-1)!.id + 1, ...details });
  people.push(person);
  byId.set(person.id, person);
  return person;
}

export function findPerson(id: number): Person | undefined {
  return byId.get(id);
}

/** The person with that id; nobody there is answered to the client as 404. */
export function personById(id: number): Person {
  const person = byId.get(id);
  if (!person) {
    throw new Failure(404, 'This member does not exist any more.');
  }
  return person;
}

/** Each of them once, without those who do not exist. */
export const knownPeople = (ids: readonly number[] = []): number[] => [...new Set(ids)].filter(findPerson);

export function personByEmail(email: string): Person | undefined {
  const wanted = email.trim().toLowerCase();
  return people.find((person) => person.email.toLowerCase() === wanted);
}

/** Those who may use the portal, and whom others see. */
export function members(): Person[] {
  return people.filter(({ approvalStatus }) => approvalStatus === UserApprovalStatus.Approved);
}

export function fullName({ firstName, maidenName, lastName }: Person): string {
  return [firstName, maidenName && `(${maidenName})`, lastName].filter(Boolean).join(' ');
}

/** Online while a browser is connected; some of the others were here a moment ago. */
export function onlineStatus(person: Person): UserOnlineStatus {
  if (isOnline(person.id) || person.id % 17 === 4) {
    return UserOnlineStatus.Online;
  }
  return person.id % 11 === 3 ? UserOnlineStatus.Away : UserOnlineStatus.Offline;
}
