/*
 * Turns what the registration forms send into parts of a member's record. `firstProfile` builds an
 * object holding just the parts that were sent, so that spreading it over a record leaves the
 * others alone. Answers are the exception: they are always there, made of the known ones with the
 * sent ones laid over them. An option that no longer exists or an unreadable date throws, and the
 * caller then gets no partial result.
 */
import type {
  CategoryFieldValue,
  UserProfileLocation,
  UserProfileSocialLink,
  UserWorkExperience,
} from '../../../src/profile/model/user-profile.ts';
import { SocialMediaType } from '../../../src/core/member/social-media-type.ts';
import type { PersonRecord } from '../../community/person.ts';
import { dayText } from '../../community/time.ts';
import { Failure } from '../../server/answers.ts';
import { items, titleOf, type Answers } from '../category-fields/fields.ts';
import { storedLocation } from '../location/stored-location.ts';

/** What both steps of registration send of the profile, each as far as it asked. */
export interface FirstProfile {
  userCategoryFieldItems?: { categoryFieldItemId: number; groupIndex?: number }[];
  userCategoryFieldFreeTexts?: { categoryFieldId: number | string; freeText: string; groupIndex?: number }[];
  phoneNumber?: string;
  homeAddress?: UserProfileLocation | '';
  maidenName?: string;
  uniqueId?: string;
  /** Such as "Tue Mar 05 2024". */
  dateOfBirth?: string;
  summary?: string;
  publicProfileUrl?: string;
  userSocialWorkExperience?: { title?: string; company?: { name?: string } }[];
}

/** The same as parts of the member's record. */
export function firstProfile(sent: FirstProfile, known: Answers = {}): Partial<PersonRecord> {
  // Phone and address are tested against undefined, so an empty string is written and can clear
  // them. The other texts are tested for content: an empty maiden name is left out and the old one
  // stays.
  return {
    answers: { ...known, ...answersIn(sent) },
    ...(sent.phoneNumber !== undefined && { phone: sent.phoneNumber }),
    ...(sent.homeAddress !== undefined && { location: storedLocation(sent.homeAddress) }),
    ...(sent.maidenName && { maidenName: sent.maidenName }),
    ...(sent.uniqueId && { uniqueId: sent.uniqueId }),
    ...(sent.dateOfBirth && { birthday: birthdayOf(sent.dateOfBirth) }),
    ...(sent.summary && { bio: sent.summary }),
    ...(sent.publicProfileUrl && { links: [linkedin(sent.publicProfileUrl)] }),
    ...(sent.userSocialWorkExperience && { work: sent.userSocialWorkExperience.map(toJob) }),
  };
}

/**
 * Collects the answers by field, so several options of one field end up in one list. Items name
 * just the option; its field is looked up.
 */
function answersIn({ userCategoryFieldItems = [], userCategoryFieldFreeTexts = [] }: FirstProfile): Answers {
  const answers: Record<number, CategoryFieldValue[]> = {};
  for (const { categoryFieldItemId, groupIndex = 0 } of userCategoryFieldItems) {
    const item = items.find(({ id }) => id === categoryFieldItemId);
    if (!item) {
      throw new Failure(400, 'One of the options does not exist any more.');
    }
    (answers[item.categoryFieldId] ??= []).push({ groupIndex, categoryFieldItemId, value: titleOf(item.id) });
  }
  for (const { categoryFieldId, freeText, groupIndex = 0 } of userCategoryFieldFreeTexts) {
    // The list is created even for blank text. Laid over the known answers, that empty list clears
    // the field, whereas a field that is not sent keeps its answer.
    const answered = (answers[Number(categoryFieldId)] ??= []);
    if (freeText?.trim()) {
      answered.push({ groupIndex, categoryFieldItemId: null, value: freeText });
    }
  }
  return answers;
}

function birthdayOf(text: string): string {
  // With "UTC" added, "Tue Mar 05 2024" is midnight UTC of that day wherever the server runs. Read
  // as local time, it could fall on the day before.
  const day = new Date(`${text} UTC`);
  if (Number.isNaN(day.getTime())) {
    throw new Failure(400, 'This is not a date.');
  }
  return dayText(day);
}

/**
 * The fixed id is enough because `firstProfile` puts this link alone into its list.
 */
const linkedin = (urlLink: string): UserProfileSocialLink => ({
  id: 1,
  socialMediaCategoryType: SocialMediaType.Linkedin,
  urlLink,
});

/**
 * Ids count from 1 within this one list. Missing names become empty strings, and the dates stay
 * null because the form sends none.
 */
const toJob = ({ title = '', company }: { title?: string; company?: { name?: string } }, index: number) =>
  ({
    id: index + 1,
    company: company?.name ?? '',
    position: title,
    industry: null,
    startDate: null,
    endDate: null,
  }) satisfies UserWorkExperience;
