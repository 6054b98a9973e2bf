/*
 * Builds the reactive form for editing a profile from the stored profile and the options that
 * describe its fields. buildProfileForm puts the groups together, answerTo reads the starting
 * answers to category fields, and text makes the plain text controls. Called without stored data,
 * answerGroup and jobGroup give blank blocks. The records are keyed by field id, network type or
 * item id, and editedProfile reads the raw value back by the same keys and control names, so both
 * sides must change together.
 */
import { FormArray, FormControl, FormGroup, FormRecord, Validators } from '@angular/forms';
import type { CategoryFieldForSelect } from '../../core/category-fields/category-fields-for-select';
import { CategoryFieldType } from '../../core/category-fields/category-field-type';
import { FieldControlType } from '../../core/category-fields/field-control-type';
import { dayOf } from '../../core/dates/calendar-day';
import { SocialMediaType } from '../../core/member/social-media-type';
import { ZnValidators } from '../../core/validators/zn-validators';
import type { Company } from '../../shared/company/company';
import type { LocationRecord } from '../../shared/location/location-record';
import { fieldOfType, groupIndexesOf } from '../model/profile-fields';
import type { UserProfile, UserProfileCategoryField, UserWorkExperience } from '../model/user-profile';
import type { ProfileOptions } from '../profile.resolvers';

/** A free text, a chosen item, or several of them. */
export type Answer = string | number | number[] | null;
/**
 * One block of a section, with a control for each field under the field's id.
 */
export type AnswerGroup = FormRecord<FormControl<Answer>>;

export const SUMMARY_LENGTH = 4000;
/**
 * Applies to the question fields; the other sections of answers are built without a limit.
 */
export const ANSWER_LENGTH = 1000;
const NAME_LENGTH = 200;
const JOB_LENGTH = 255;

/** Links that have a field. Others that are stored stay as they are. */
export const socialNetworks: readonly SocialMediaType[] = [
  SocialMediaType.Facebook,
  SocialMediaType.Instagram,
  SocialMediaType.Flickr,
  SocialMediaType.Twitter,
  SocialMediaType.Youtube,
  SocialMediaType.Linkedin,
  SocialMediaType.Skype,
  SocialMediaType.FacebookMessenger,
  SocialMediaType.CalendarApp,
];
/** They ask for a name in place of an address. */
export const isNamed = (type: SocialMediaType): boolean =>
  type === SocialMediaType.Skype || type === SocialMediaType.FacebookMessenger;

const { znSpaces, znUrl, znLocation } = ZnValidators;

/**
 * Null and undefined start as an empty string, and nonNullable makes a reset return to the
 * starting text, so the value stays a string. Callers may pass null for a rule that does not
 * apply; the filter takes it out.
 */
const text = (value: string | null | undefined, ...validators: Parameters<typeof Validators.compose>[0][number][]) =>
  new FormControl(value ?? '', { nonNullable: true, validators: [znSpaces, ...validators.filter((entry) => !!entry)] });

/**
 * A field that the options lack is never required. Null is a valid entry both for text and for
 * Validators.compose.
 */
const requiredIf = (field: CategoryFieldForSelect | undefined) => (field?.isMandatory ? Validators.required : null);

/** The answer to a field in one block of its section. */
export function answerTo(
  { id, fieldControlType }: CategoryFieldForSelect,
  stored: readonly UserProfileCategoryField[],
  groupIndex: number,
): Answer {
  // Only the values of this field in this block; a field that was never answered gives an empty
  // list.
  const values =
    stored
      .find((field) => field.id === id)
      ?.valuesForCategoryField.filter((value) => value.groupIndex === groupIndex) ?? [];
  // The shape of the answer depends on the control type, and toValues relies on the same shapes
  // when saving. With items 4 and 9 stored in the block, a multiple choice starts as [4, 9] and a
  // single choice as 4. Without values they start as [] and null, and a text starts as ''.
  switch (fieldControlType) {
    case FieldControlType.MultiSelectControl:
      return values.flatMap(({ categoryFieldItemId }) => categoryFieldItemId ?? []);
    case FieldControlType.SingleSelectControl:
      return values[0]?.categoryFieldItemId ?? null;
    default:
      return values[0]?.value ?? '';
  }
}

/**
 * The defaults make a blank block: with no stored fields, the index finds nothing. A maxLength of
 * Infinity can never be exceeded, so it stands for no limit. These controls are nullable, so a
 * reset sets them to null, which Answer allows.
 */
export function answerGroup(
  fields: readonly CategoryFieldForSelect[],
  stored: readonly UserProfileCategoryField[] = [],
  groupIndex = -1,
  maxLength = Infinity,
): AnswerGroup {
  return new FormRecord(
    Object.fromEntries(
      fields.map((field) => [
        field.id,
        new FormControl(
          answerTo(field, stored, groupIndex),
          Validators.compose([znSpaces, Validators.maxLength(maxLength), requiredIf(field)]),
        ),
      ]),
    ),
  );
}

/** One block for each that is stored, and one to begin with. */
function answerGroups(
  fields: readonly CategoryFieldForSelect[],
  stored: readonly UserProfileCategoryField[],
): FormArray<AnswerGroup> {
  const ids = fields.map(({ id }) => id);
  // The stored list spans all sections, so it is narrowed to the fields of this one first.
  // Otherwise a second block elsewhere, such as a second degree, would add an empty block here.
  const indexes = groupIndexesOf(stored.filter(({ id }) => ids.includes(id)));
  return new FormArray((indexes.length > 0 ? indexes : [0]).map((index) => answerGroup(fields, stored, index)));
}

/**
 * Without arguments it gives an empty job. The two dates sit in a group of their own so that the
 * range validator can see both at once. A missing date stays null and is not passed to dayOf.
 */
export function jobGroup(job: Partial<UserWorkExperience> = {}, isIndustryMandatory = false) {
  const limit = Validators.maxLength(JOB_LENGTH);
  return new FormGroup({
    position: text(job.position, Validators.required, limit),
    company: text(job.company, Validators.required, limit),
    industry: text(job.industry, limit, isIndustryMandatory ? Validators.required : null),
    range: new FormGroup(
      {
        startDate: new FormControl(job.startDate ? dayOf(job.startDate) : null),
        endDate: new FormControl(job.endDate ? dayOf(job.endDate) : null),
      },
      ZnValidators.znDateRangeFn(),
    ),
  });
}

export type JobGroup = ReturnType<typeof jobGroup>;
/**
 * Derived from the builder, so a new or renamed control also changes the type of the values that
 * editedProfile takes.
 */
export type ProfileForm = ReturnType<typeof buildProfileForm>;

export function buildProfileForm(profile: UserProfile, options: ProfileOptions) {
  const fields = options.categoryFieldForSelectCollection;
  const stored = profile.categoryFieldsForUserProfile;
  // The stored field is looked up by its type, but answerTo still compares ids, so the answer
  // shows only if the stored field and the option are the same field. The flat() turns a missing
  // field into an empty list. Without an option the control exists all the same, starting at null
  // and not required.
  const professional = (field: CategoryFieldForSelect | undefined, type: CategoryFieldType) =>
    new FormControl(
      field ? answerTo(field, [fieldOfType(profile, type) ?? []].flat(), 0) : null,
      Validators.compose([znSpaces, requiredIf(field)]),
    );
  // The stored items are grouped by type, while the form has one flat record, so all their ids go
  // into one set. An item starts ticked when its id is in it.
  const offered = new Set(
    Object.values(profile.mentorshipItemsForUser).flatMap((items) =>
      items.map(({ mentorshipItemId }) => mentorshipItemId),
    ),
  );
  const name = Validators.maxLength(NAME_LENGTH);
  const { company } = profile;
  // Controls exist even where the options lack their field, so the shape of the form stays the
  // same; only the required rule depends on the option. Majors and education start with at least
  // one block, whereas a profile without jobs gets an empty array. The others and questions groups
  // read block 0 alone. A location is checked only where it is mandatory.
  return new FormGroup({
    personal: new FormGroup({
      firstName: text(profile.firstName, Validators.required, name),
      lastName: text(profile.lastName, Validators.required, name),
      maidenName: text(profile.maidenName, name, requiredIf(fields.maidenNameField)),
      // One without a number of its own yet counts as typed.
      company: new FormControl<Company | string>(
        company?.id ? { id: company.id, title: company.name } : (company?.name ?? ''),
        { nonNullable: true, validators: [znSpaces, requiredIf(fields.companyField) ?? []].flat() },
      ),
      jobTitle: professional(fields.jobTitleField, CategoryFieldType.JobTitleField),
      industry: professional(fields.industryField, CategoryFieldType.IndustryField),
      jobFunction: professional(fields.jobFunctionField, CategoryFieldType.JobFunctionField),
      pronouns: professional(fields.pronounsField, CategoryFieldType.PronounsField),
      summary: text(profile.summary, Validators.maxLength(SUMMARY_LENGTH)),
      location: new FormControl<LocationRecord>(profile.location ?? {}, {
        nonNullable: true,
        validators: fields.locationField?.isMandatory ? [znLocation, Validators.required] : [],
      }),
      phone: text(profile.phone, requiredIf(fields.phoneField)),
      website: text(profile.website, znUrl),
    }),
    links: new FormRecord(
      Object.fromEntries(
        socialNetworks.map((type) => [
          type,
          text(
            profile.userProfileSocialLinks.find(({ socialMediaCategoryType }) => socialMediaCategoryType === type)
              ?.urlLink,
            isNamed(type) ? null : znUrl,
          ),
        ]),
      ),
    ),
    offers: new FormRecord(
      Object.fromEntries(
        options.mentorshipItemForSelectCollection.orderedMentorshipItemsForSelect.map(({ id }) => [
          id,
          new FormControl(offered.has(id), { nonNullable: true }),
        ]),
      ),
    ),
    majors: answerGroups(fields.majorFields, stored),
    education: answerGroups(fields.educationFields, stored),
    jobs: new FormArray(
      (profile.userWorkExperiences ?? []).map((job) => jobGroup(job, fields.industryField?.isMandatory)),
    ),
    others: answerGroup(fields.otherFields, stored, 0),
    questions: answerGroup(fields.questionFields, stored, 0, ANSWER_LENGTH),
  });
}
