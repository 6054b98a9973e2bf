/*
 * Turns the raw value of the profile form back into the object that is saved. The stored profile
 * is the base, and the form's values are laid over it without changing it. Answers to category
 * fields pass through withAnswers, which finds the stored field, and toValues, which shapes each
 * answer by the field's control type. Stored data that the form does not show is carried over, so
 * that saving does not drop it: links of other networks, later blocks of one-block sections, and
 * offers when there was no list to choose from.
 */
import type { CategoryFieldForSelect } from '../../core/category-fields/category-fields-for-select';
import { FieldControlType } from '../../core/category-fields/field-control-type';
import { dayjs } from '../../core/dates/dayjs';
import type {
  CategoryFieldValue,
  UserMentorshipItem,
  UserProfile,
  UserProfileCategoryField,
  UserProfileForEdit,
  UserProfileSocialLink,
  UserWorkExperience,
} from '../model/user-profile';
import type { ProfileOptions } from '../profile.resolvers';
import { type Answer, type ProfileForm, socialNetworks } from './profile-form';

type Answers = Record<string, Answer>;

/** The profile as its form says it, each section complete. */
export function editedProfile(
  profile: UserProfile,
  values: ReturnType<ProfileForm['getRawValue']>,
  options: ProfileOptions,
  isRemoveImage: boolean,
): UserProfileForEdit {
  const { personal, links, offers, majors, education, jobs, others, questions } = values;
  const fields = options.categoryFieldForSelectCollection;
  const { company, summary, phone, maidenName, firstName, lastName, location, website } = personal;
  const stored = profile.categoryFieldsForUserProfile;
  // Pairs each field with the answer from its control. A field that the options lack is undefined,
  // and its pair then yields nothing in the flatMap below.
  const professional: [CategoryFieldForSelect | undefined, Answer][] = [
    [fields.jobTitleField, personal.jobTitle],
    [fields.jobFunctionField, personal.jobFunction],
    [fields.industryField, personal.industry],
    [fields.pronounsField, personal.pronouns],
  ];
  // Jobs travel in workExperiences, so the list inside userProfile is null. A location with an
  // address takes the stored id unless the form's value brings its own, because the spread comes
  // second. A typed company 'Acme' becomes { id: 0, name: 'Acme' }, an emptied one becomes null,
  // and a chosen one keeps its id.
  return {
    userProfile: {
      ...profile,
      firstName,
      lastName,
      maidenName,
      phone,
      summary,
      location: location.formattedAddress ? { id: profile.location?.id, ...location } : location,
      website: website || null,
      company: typeof company === 'string' ? (company ? { id: 0, name: company } : null) : toCompany(company),
      userWorkExperiences: null,
      categoryFieldsForUserProfile: professional.flatMap(([field, answer]) =>
        field ? withAnswers(field, stored, [answer]) : [],
      ),
      userProfileSocialLinks: linksOf(profile.userProfileSocialLinks, links),
    },
    majorAndEducation: [
      ...sectionOf(fields.majorFields, stored, majors),
      ...sectionOf(fields.educationFields, stored, education),
    ],
    workExperiences: jobs.map(toJob),
    otherAndQuestionFields: [
      ...sectionOf(fields.otherFields, stored, [others], true),
      ...sectionOf(fields.questionFields, stored, [questions], true),
    ],
    mentoringItemsByType: offersOf(options, offers, profile),
    isRemoveImage,
  };
}

/**
 * The form holds a company with a title, while the profile calls the same text name.
 */
const toCompany = ({ id, title }: { id: number; title: string }) => ({ id, name: title });

function toJob({
  range,
  ...job
}: {
  position: string;
  company: string;
  industry: string;
  range: { startDate: Date | null; endDate: Date | null };
}): UserWorkExperience {
  // A missing day stays null, which keeps a job open-ended. The text is local time without a zone,
  // so midnight on 5 March 2020 gives 2020-03-05T00:00:00; a conversion to UTC could move it to
  // another day.
  const toTime = (day: Date | null): string | null => day && dayjs(day).format('YYYY-MM-DD[T]HH:mm:ss');
  return { ...job, startDate: toTime(range.startDate), endDate: toTime(range.endDate) };
}

/** A link keeps its number; those of networks without a field stay as they are. */
function linksOf(stored: readonly UserProfileSocialLink[], links: Record<string, string>): UserProfileSocialLink[] {
  const hidden = stored.filter(({ socialMediaCategoryType }) => !socialNetworks.includes(socialMediaCategoryType));
  // A link that was emptied yields nothing and so is left out of the saved list. A network that
  // had no link before gets id 0.
  const shown = socialNetworks.flatMap((type) => {
    const urlLink = links[type];
    const known = stored.find(({ socialMediaCategoryType }) => socialMediaCategoryType === type);
    return urlLink ? { id: known?.id ?? 0, socialMediaCategoryType: type, urlLink } : [];
  });
  return [...shown, ...hidden];
}

/** `isOneBlock`: the form shows the first block alone, and further ones stay as they are. */
function sectionOf(
  fields: readonly CategoryFieldForSelect[],
  stored: readonly UserProfileCategoryField[],
  blocks: readonly Answers[],
  isOneBlock = false,
): UserProfileCategoryField[] {
  // The position of a block becomes its groupIndex, so gaps close on saving: blocks stored under 0
  // and 2 come back as 0 and 1. A block without a control for the field counts as unanswered.
  return fields.flatMap((field) =>
    withAnswers(
      field,
      stored,
      blocks.map((block) => block[field.id] ?? null),
      isOneBlock,
    ),
  );
}

/** The field with its answers by block; nothing where there are none. */
function withAnswers(
  field: CategoryFieldForSelect,
  stored: readonly UserProfileCategoryField[],
  answers: readonly Answer[],
  isOneBlock = false,
): UserProfileCategoryField[] {
  const known = stored.find(({ id }) => id === field.id);
  // The single block of the form is saved as index 0, so the stored values above 0 are added back
  // here. Otherwise they would be lost on saving.
  const others = isOneBlock ? (known?.valuesForCategoryField.filter(({ groupIndex }) => groupIndex > 0) ?? []) : [];
  const valuesForCategoryField = [...answers.flatMap((answer, index) => toValues(field, answer, index)), ...others];
  // The description comes from the stored field where there is one, else from the options.
  const { id, title, categoryFieldType, categoryFieldSectionType, order } = known ?? field;
  return valuesForCategoryField.length > 0
    ? [{ id, title, categoryFieldType, categoryFieldSectionType, order, valuesForCategoryField }]
    : [];
}

function toValues(field: CategoryFieldForSelect, answer: Answer, groupIndex: number): CategoryFieldValue[] {
  switch (field.fieldControlType) {
    case FieldControlType.FreeTextControl:
      return answer ? [{ groupIndex, categoryFieldItemId: null, value: String(answer) }] : [];
    case FieldControlType.SingleSelectControl:
    case FieldControlType.MultiSelectControl:
      // Brings the three shapes of an answer to one list of ids: 5 becomes [5], [5, 7] stays as it
      // is, and null becomes empty. An id that has no item among the options, or whose item has no
      // title, is dropped.
      return [answer ?? []].flat().flatMap((id) => {
        const item = field.categoryFieldItemsForSelect.find((entry) => entry.id === id);
        return item?.title ? { groupIndex, categoryFieldItemId: item.id, value: item.title } : [];
      });
    default:
      return [];
  }
}

/** Where there was nothing to choose from, the stored ones stay. */
function offersOf(
  { mentorshipItemForSelectCollection }: ProfileOptions,
  offers: Record<string, boolean>,
  { mentorshipItemsForUser }: UserProfile,
): UserProfileForEdit['mentoringItemsByType'] {
  const items = mentorshipItemForSelectCollection.orderedMentorshipItemsForSelect;
  if (!items.length) {
    return mentorshipItemsForUser;
  }
  const chosen = items.filter(({ id }) => offers[id]);
  // Groups the ticked items by type. A type with nothing ticked gets no key at all, in place of an
  // empty list.
  const byType: Partial<Record<number, UserMentorshipItem[]>> = {};
  chosen.forEach(({ id, title, mentorshipItemType }) => {
    (byType[mentorshipItemType] ??= []).push({ mentorshipItemId: id, title });
  });
  return byType;
}
