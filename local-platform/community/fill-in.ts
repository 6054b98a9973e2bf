import { SocialMediaType } from '../../src/core/member/social-media-type.ts';
import { MentorshipItemType } from '../../src/core/offers/mentorship-item-type.ts';
import { PrivacySettingAnswerType } from '../../src/profile/model/privacy-setting-answer-type.ts';
import { PrivacySettingType } from '../../src/profile/model/privacy-setting-type.ts';
import type { CategoryFieldValue, UserWorkExperience } from '../../src/profile/model/user-profile.ts';
import { fieldIds, items, titleOf, type Answers } from '../areas/category-fields/fields.ts';
import { companies } from '../areas/companies/companies.ts';
import { optionsOf } from '../areas/offers/options.ts';
import { createPerson, type Person, type PersonRecord } from './person.ts';
import { placeOf } from './places.ts';
import { Random } from './random.ts';
import { ago } from './time.ts';
import { careers, workplaces } from './work.ts';

type PlainFields =
  | 'id'
  | 'firstName'
  | 'lastName'
  | 'maidenName'
  | 'email'
  | 'password'
  | 'photoUrl'
  | 'face'
  | 'approvalStatus'
  | 'isSchoolAdmin'
  | 'canManageAdmins'
  | 'sharedLanguageId'
  | 'userTypeIds'
  | 'phone'
  | 'birthday'
  | 'bio'
  | 'joined'
  | 'loginProviders';

/** Somebody in words. */
export interface Sketch extends Pick<PersonRecord, PlainFields> {
  pronouns: string;
  jobTitle: string;
  company: string;
  industry: string;
  jobFunctions: string[];
  interests: string[];
  studies: { degree: string; faculty: string; to: number }[];
  /** One of the places in `places.ts`. */
  city: string;
  location: { lat: number; lng: number };
}

const optionIds = new Map(items.map(({ id, categoryFieldId }) => [`${categoryFieldId} ${titleOf(id)}`, id]));

const questionAnswers = [
  'Keep the receipts, lose the tie.',
  'The people at breakfast will matter longer than the marks.',
  'Say yes to the odd job with the boats.',
  'Ask the question. Nobody else understood it either.',
  'Ring your grandmother.',
  'It is fine to change course in the second year. I did, twice.',
];
const universities = ['Vallmark University', 'Harbour Institute of Technology', 'Northlight School of Arts'];

/** The platform's record of a sketched person, with the rest of the profile invented to go with it. */
export function fillIn(sketch: Sketch): Person {
  const { id, company, city, location, joined, userTypeIds } = sketch;
  const random = new Random(`profile ${id}`);
  const { state, country } = placeOf(city);
  const joinedAgo = (Date.now() - joined.getTime()) / 86_400_000;
  const isAlumni = userTypeIds.includes(1);
  return createPerson({
    // Its words give way to those that follow from the record.
    ...sketch,
    companyId: companies.find(({ name }) => name === company)?.id ?? null,
    location: { formattedAddress: `${city}, ${country}`, city, state, country, ...location },
    website: random.chance(0.1) ? `https://www.member-${id}.example` : '',
    // The office has never found the numbers of a few.
    uniqueId: id % 37 === 30 ? '' : `LC-${10_000 + id}`,
    answers: answersOf(sketch, random),
    work: workOf(sketch, random),
    links:
      id % 3 === 0
        ? [
            {
              id: 1,
              socialMediaCategoryType: SocialMediaType.Linkedin,
              urlLink: `https://www.linkedin.example/in/member-${id}`,
            },
          ]
        : [],
    offerIds: offersOf(sketch),
    menteeLimit: null,
    donations:
      isAlumni && random.chance(0.12)
        ? [`${new Date().getFullYear() - 1}: £${random.between(1, 20) * 10}, boathouse roof`]
        : [],
    adminNotes: [],
    privacy: privacyOf(id, random),
    notifications: {},
    updated: ago(Math.floor(joinedAgo * random.next()), random.between(7, 21), random.between(0, 59)),
  });
}

function answersOf(sketch: Sketch, random: Random): Answers {
  const answers: Record<number, CategoryFieldValue[]> = {};
  const add = (fieldId: number, value: string | number, groupIndex = 0): void => {
    if (value) {
      const categoryFieldItemId = optionIds.get(`${fieldId} ${value}`) ?? null;
      (answers[fieldId] ??= []).push({ groupIndex, categoryFieldItemId, value: String(value) });
    }
  };
  sketch.studies.forEach(({ degree, faculty, to }, index) => {
    add(fieldIds.degree, degree, index);
    add(fieldIds.subject, faculty, index);
    add(fieldIds.graduationYear, to, index);
  });
  if (random.chance(0.2)) {
    add(fieldIds.otherUniversity, random.pick(universities));
    add(fieldIds.fieldOfStudy, sketch.studies[0]?.faculty ?? '');
  }
  sketch.interests.forEach((interest) => add(fieldIds.interests, interest));
  ['English', ...random.sample(['French', 'German', 'Spanish', 'Mandarin', 'Arabic'], random.between(0, 2))].forEach(
    (language) => add(fieldIds.languages, language),
  );
  add(fieldIds.question, random.chance(0.3) ? random.pick(questionAnswers) : '');
  add(fieldIds.pronouns, sketch.pronouns);
  add(fieldIds.industry, sketch.industry);
  add(fieldIds.jobTitle, sketch.jobTitle);
  sketch.jobFunctions.forEach((jobFunction) => add(fieldIds.jobFunction, jobFunction));
  return answers;
}

/** The present job, and an earlier one in the same trade for those who have worked for a while. */
function workOf({ jobTitle, company, industry, studies }: Sketch, random: Random): UserWorkExperience[] {
  if (!jobTitle) {
    return [];
  }
  const thisYear = new Date().getFullYear();
  const first = Math.min((studies.at(-1)?.to ?? 2015) + 1, thisYear - 1);
  const change = random.between(first, thisYear - 1);
  const day = (year: number): string => `${year}-09-01T00:00:00`;
  const present = { id: 1, company, position: jobTitle, industry, startDate: day(change), endDate: null };
  const career = careers.find((entry) => entry.industry === industry);
  const former = workplaces.filter((entry) => entry.industry === industry && entry.name !== company);
  return change === first || !career || former.length === 0
    ? [present]
    : [
        present,
        {
          id: 2,
          company: random.pick(former).name,
          position: random.pick(career.titles),
          industry,
          startDate: day(first),
          endDate: day(change),
        },
      ];
}

const offering = [MentorshipItemType.OfferHelp, MentorshipItemType.OfferMentoring];
const seeking = [MentorshipItemType.SeekHelp, MentorshipItemType.SeekMentoring];

/** About a third of the members offer something, mentors always. */
function offersOf({ id, userTypeIds }: Sketch): number[] {
  const random = new Random(`offers ${id}`);
  const offers = userTypeIds.includes(4) || random.chance(0.3);
  const kinds = offers ? offering : random.chance(0.3) ? seeking : [];
  return kinds.flatMap((kind) => random.sample(optionsOf(kind), random.between(1, 4)).map((option) => option.id));
}

/** Most members are open; a quarter keep something to themselves. */
function privacyOf(id: number, random: Random): PrivacySettingAnswerType[] {
  const isReserved = id > 22 && random.chance(0.25);
  return Object.values(PrivacySettingType)
    .filter((setting) => typeof setting === 'number')
    .map(() =>
      isReserved
        ? random.pick([
            PrivacySettingAnswerType.All,
            PrivacySettingAnswerType.MentoringRelationships,
            PrivacySettingAnswerType.Hide,
          ])
        : PrivacySettingAnswerType.All,
    );
}
