import type { UserApprovalStatus } from '../../src/core/member/user-approval-status.ts';
import type { PrivacySettingAnswerType } from '../../src/profile/model/privacy-setting-answer-type.ts';
import type {
  AdminNote,
  UserProfileLocation,
  UserProfileSocialLink,
  UserWorkExperience,
} from '../../src/profile/model/user-profile.ts';
import { fieldIds, textOf, textsIn, type Answers } from '../areas/category-fields/fields.ts';
import { companyById } from '../areas/companies/companies.ts';
import type { Face } from './pictures/face.ts';

export interface Study {
  degree: string;
  faculty: string;
  from: number;
  to: number;
}

/** Ways in which a kind of notification reaches a member. */
export interface NotificationChannels {
  isEmail: boolean;
  isPush: boolean;
  isPlatform: boolean;
}

/** What the platform keeps of a member. */
export interface PersonRecord {
  id: number;
  firstName: string;
  lastName: string;
  maidenName: string;
  email: string;
  password: string;
  /** Full address of the picture, or empty for people who have not uploaded one. */
  photoUrl: string;
  face: Face;
  approvalStatus: UserApprovalStatus;
  isSchoolAdmin: boolean;
  canManageAdmins: boolean;
  sharedLanguageId: number;
  /** Affiliations: 1 alumni, 2 student, 3 staff, 4 mentor, 5 parent, 6 friend of the college. */
  userTypeIds: number[];
  companyId: number | null;
  location: UserProfileLocation | null;
  phone: string;
  website: string;
  /** YYYY-MM-DD */
  birthday: string;
  /** Number in the college's own files. */
  uniqueId: string;
  bio: string;
  /** Answers to the fields that administrators define, as they were saved. */
  answers: Answers;
  /** Jobs, the newest first. */
  work: UserWorkExperience[];
  links: UserProfileSocialLink[];
  /** What the member offers and seeks: ids of `offerOptions`. */
  offerIds: number[];
  /** How many mentees the member takes; as many as the platform allows without a number. */
  menteeLimit: number | null;
  donations: string[];
  adminNotes: AdminNote[];
  /** By `PrivacySettingType`. */
  privacy: PrivacySettingAnswerType[];
  /** By kind of notification; a kind that is not listed is on everywhere. */
  notifications: Record<number, NotificationChannels>;
  joined: Date;
  updated: Date;
  /** Outside providers the account is linked to, such as "Google". */
  loginProviders: string[];
}

/** A member of the invented community, as every feature of the local platform knows them. */
export interface Person extends PersonRecord {
  // In words, for whoever only shows them.
  readonly pronouns: string;
  readonly jobTitle: string;
  readonly company: string;
  readonly industry: string;
  readonly jobFunctions: string[];
  readonly interests: string[];
  readonly studies: Study[];
  readonly city: string;
  readonly country: string;
}

export function createPerson(record: PersonRecord): Person {
  return {
    ...record,
    get pronouns() {
      return textsIn(this.answers, fieldIds.pronouns)[0] ?? '';
    },
    get jobTitle() {
      return textsIn(this.answers, fieldIds.jobTitle)[0] ?? '';
    },
    get company() {
      return companyById(this.companyId)?.name ?? '';
    },
    get industry() {
      return textsIn(this.answers, fieldIds.industry)[0] ?? '';
    },
    get jobFunctions() {
      return textsIn(this.answers, fieldIds.jobFunction);
    },
    get interests() {
      return textsIn(this.answers, fieldIds.interests);
    },
    get studies() {
      return studiesIn(this.answers);
    },
    get city() {
      return this.location?.city ?? '';
    },
    get country() {
      return this.location?.country ?? '';
    },
  };
}

/** One for each year of graduation that the member gave. */
function studiesIn(answers: Answers): Study[] {
  const ofBlock = (fieldId: number, block: number): string => {
    const answer = answers[fieldId]?.find(({ groupIndex }) => groupIndex === block);
    return answer ? textOf(answer) : '';
  };
  return (answers[fieldIds.graduationYear] ?? []).map((year) => ({
    degree: ofBlock(fieldIds.degree, year.groupIndex),
    faculty: ofBlock(fieldIds.subject, year.groupIndex),
    from: Number(textOf(year)) - 3,
    to: Number(textOf(year)),
  }));
}
