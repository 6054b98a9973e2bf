import { CategoryFieldSectionType as Section } from '../../../src/core/category-fields/category-field-section-type.ts';
import type {
  AdminNote,
  UserProfile,
  UserProfileCategoryField,
  UserProfileForEdit,
  UserProfileSocialLink,
  UserWorkExperience,
} from '../../../src/profile/model/user-profile.ts';
import { fullName } from '../../community/people.ts';
import type { Person, PersonRecord } from '../../community/person.ts';
import { Failure } from '../../server/answers.ts';
import { detailTypes, fieldRows, isAsked, itemsOf, type Answers } from '../category-fields/fields.ts';
import { companyById, companyNamed } from '../companies/companies.ts';
import { noteChanges } from '../crm/updates.ts';
import { storedLocation } from '../location/stored-location.ts';
import { knownOffers } from '../offers/options.ts';

// Each section of a profile becomes a part of the member's record. Wrong input throws before anything has changed.
type Changes = Partial<PersonRecord>;

const personalSections = [Section.ProfessionalFieldsSection, Section.PersonalFieldsSection];
export const educationSections = [Section.MajorFieldsSection, Section.EducationFieldsSection];
export const otherSections = [Section.OtherFieldsSection, Section.QuestionFieldsSection];

export function writeProfile(person: Person, changes: Changes): true {
  const before = { ...person };
  Object.assign(person, changes, { updated: new Date() });
  noteChanges(before, person);
  return true;
}

/** The whole form at once. */
export function formChanges(person: Person, form: UserProfileForEdit): Changes {
  const { userProfile, majorAndEducation, otherAndQuestionFields, workExperiences, mentoringItemsByType } = form;
  const fields = [
    ...(userProfile.categoryFieldsForUserProfile ?? []),
    ...(majorAndEducation ?? []),
    ...(otherAndQuestionFields ?? []),
  ];
  const offers = Object.values(mentoringItemsByType ?? {}).flat();
  // Checked first: the personal section may bring a new company with it.
  const checked = {
    ...answerChanges(person, [...personalSections, ...educationSections, ...otherSections], fields),
    ...workChanges(workExperiences ?? []),
  };
  return {
    ...personalChanges(person, userProfile),
    ...checked,
    offerIds: knownOffers(offers.map(({ mentorshipItemId }) => mentorshipItemId)),
    ...(form.isRemoveImage && { photoUrl: '' }),
  };
}

/** Names, contact data, company and the professional fields. */
export function personalChanges(person: Person, profile: UserProfile): Changes {
  const firstName = profile.firstName?.trim();
  const lastName = profile.lastName?.trim();
  if (!firstName || !lastName) {
    throw new Failure(400, 'A profile needs a first and a last name.');
  }
  return {
    firstName,
    lastName,
    maidenName: profile.maidenName ?? '',
    phone: profile.phone ?? '',
    bio: profile.summary ?? '',
    website: profile.website ?? '',
    location: storedLocation(profile.location),
    links: storedLinks(profile.userProfileSocialLinks ?? []),
    ...answerChanges(person, personalSections, profile.categoryFieldsForUserProfile ?? []),
    companyId: companyIdOf(profile.company),
  };
}

/** A company that was typed, not chosen, comes with 0. */
export function companyIdOf(company: { id?: number; name?: string } | null | undefined): number | null {
  if (company?.id) {
    if (!companyById(company.id)) {
      throw new Failure(400, 'This company does not exist any more.');
    }
    return company.id;
  }
  return company?.name?.trim() ? companyNamed(company.name).id : null;
}

function storedLinks(links: readonly UserProfileSocialLink[]): UserProfileSocialLink[] {
  let last = Math.max(0, ...links.map(({ id }) => id));
  return links.filter(({ urlLink }) => urlLink).map((link) => ({ ...link, id: link.id || ++last }));
}

/** What was sent of these sections replaces all that the profile shows of them. */
export function answerChanges(
  person: Person,
  sections: readonly Section[],
  fields: readonly UserProfileCategoryField[],
): { answers: Answers } {
  const answers = { ...person.answers };
  const shown = fieldRows.filter(
    (row) =>
      sections.includes(row.eCategoryFieldSectionType) &&
      !detailTypes.has(row.eCategoryFieldType) &&
      isAsked(row.id, person.userTypeIds, 'isInProfile'),
  );
  for (const { id } of shown) {
    const sent = fields.find((field) => field.id === id)?.valuesForCategoryField ?? [];
    answers[id] = sent.map(({ groupIndex = 0, categoryFieldItemId = null, value }) => {
      if (categoryFieldItemId && !itemsOf(id).some((item) => item.id === categoryFieldItemId)) {
        throw new Failure(400, `There is no option "${value}" any more.`);
      }
      return { groupIndex, categoryFieldItemId, value };
    });
  }
  return { answers };
}

export function workChanges(jobs: readonly UserWorkExperience[]): Changes {
  if (jobs.some(({ company, position }) => !company?.trim() || !position?.trim())) {
    throw new Failure(400, 'Each job needs a title and a company.');
  }
  return {
    work: jobs.map(({ company, position, industry, startDate, endDate }, index) => ({
      id: index + 1,
      company,
      position,
      industry: industry || null,
      startDate: startDate || null,
      endDate: endDate || null,
    })),
  };
}

export interface AdminData {
  dateOfBirth: string | null;
  uniqueId: string | null;
  adminNotes: (Pick<AdminNote, 'id' | 'text'> & Partial<AdminNote>)[];
}

/** What only administrators write. A note carries the name of whoever changed it last. */
export function adminChanges(person: Person, { dateOfBirth, uniqueId, adminNotes }: AdminData, me: Person): Changes {
  let last = Math.max(0, ...person.adminNotes.map(({ id = 0 }) => id));
  return {
    birthday: dateOfBirth ? dayOf(dateOfBirth) : '',
    uniqueId: uniqueId ?? '',
    adminNotes: (adminNotes ?? []).map(({ id, text }) => {
      const known = person.adminNotes.find((note) => note.id === id);
      return known?.text === text
        ? known
        : {
            id: known?.id ?? ++last,
            text,
            modifiedUserId: me.id,
            modifiedUserFullName: fullName(me),
            modifiedDate: new Date().toISOString(),
          };
    }),
  };
}

/** The day that somebody picked: it is sent as its midnight there, told in UTC. */
function dayOf(moment: string): string {
  const time = new Date(moment).getTime();
  if (Number.isNaN(time)) {
    throw new Failure(400, 'This is not a date.');
  }
  return new Date(time + 12 * 3_600_000).toISOString().slice(0, 10);
}
