import { CategoryFieldSectionType } from '../../../src/core/category-fields/category-field-section-type.ts';
import { SocialMediaType } from '../../../src/core/member/social-media-type.ts';
import { chosenItems, fieldLabels, fieldRows, itemIds, labelIn, titleOf } from '../category-fields/fields.ts';
import type { Person } from '../../community/person.ts';
import { companies } from '../companies/companies.ts';
import { choicesOf, offerOptions } from '../offers/options.ts';
import { userTypes } from '../platform-settings/user-types.ts';

interface Value {
  groupIndex: number;
  categoryFieldItemId: number | null;
  value: string;
}

/** A member's whole profile, as its page, its form and registration read it. */
export function profileOf(person: Person, viewer?: Person): object {
  const { id, city, state, country, lat, lng } = person;
  const address = [city, country].filter(Boolean).join(', ');
  const isOwn = !viewer || viewer.id === id || viewer.isSchoolAdmin;
  return {
    id,
    createDate: person.joined,
    isAdmin: person.isSchoolAdmin,
    uniqueId: `LC-${10_000 + id}`,
    email: person.email,
    approvalStatus: person.approvalStatus,
    firstName: person.firstName,
    lastName: person.lastName,
    maidenName: person.maidenName || null,
    pronouns: person.pronouns || null,
    phone: person.phone || null,
    imageGuid: person.photoUrl ? `photo-${id}` : null,
    photoUrl: person.photoUrl || null,
    summary: person.bio || null,
    website: null,
    dateOfBirth: person.birthday ? `${person.birthday}T00:00:00` : null,
    location: address ? { id, formattedAddress: address, city, state, country, lat, lng } : null,
    company: companies.find(({ name }) => name === person.company) ?? null,
    userTypes: userTypes.filter((type) => person.userTypeIds.includes(type.id)),
    userProfileSocialLinks:
      id % 3 === 0
        ? [
            {
              id: 1,
              socialMediaCategoryType: SocialMediaType.Linkedin,
              urlLink: `https://www.linkedin.example/in/member-${id}`,
            },
          ]
        : [],
    categoryFieldsForUserProfile: attributesOf(person, viewer?.sharedLanguageId ?? person.sharedLanguageId),
    userWorkExperiences: person.jobTitle
      ? [
          {
            id: 1,
            company: person.company,
            position: person.jobTitle,
            industry: person.industry,
            startDate: `${(person.studies[0]?.to ?? 2015) + 1}-09-01T00:00:00`,
            endDate: null,
          },
        ]
      : [],
    donations: [],
    adminNotes: [],
    mentorshipItemsForUser: offersOf(person),
    canDisplayMessage: !isOwn || viewer?.id !== id,
    canDisplayContactDetails: isOwn || id % 4 > 0,
    canDisplayMaidenName: true,
    canDisplayFullAddress: isOwn,
    badges: [],
  };
}

function attributesOf(person: Person, languageId: number): object[] {
  const chosen = chosenItems(person);
  const texts: Record<number, string> = {
    10: person.pronouns,
    11: person.maidenName,
    12: person.birthday,
    14: person.company,
    15: person.jobTitle,
    17: [person.city, person.country].filter(Boolean).join(', '),
    18: person.phone,
  };
  const value = (itemId: number, groupIndex = 0): Value => ({
    groupIndex,
    categoryFieldItemId: itemId,
    value: titleOf(itemId, languageId),
  });
  return fieldRows.map((field) => ({
    id: field.id,
    title:
      labelIn(
        fieldLabels.filter(({ categoryFieldId }) => categoryFieldId === field.id),
        languageId,
      )?.value ?? '',
    categoryFieldType: field.eCategoryFieldType,
    categoryFieldSectionType: field.eCategoryFieldSectionType,
    order: field.order,
    valuesForCategoryField: texts[field.id]
      ? [{ groupIndex: 0, categoryFieldItemId: null, value: texts[field.id]! } satisfies Value]
      : field.eCategoryFieldSectionType === CategoryFieldSectionType.MajorFieldsSection
        ? person.studies.flatMap(({ degree, faculty, to }, index) =>
            itemIds(field.id, [degree, faculty, String(to)]).map((itemId) => value(itemId, index)),
          )
        : (chosen[field.id] ?? []).map((itemId) => value(itemId)),
  }));
}

function offersOf(person: Person): object {
  const chosen = offerOptions
    .filter(({ id }) => choicesOf(person.id).has(id))
    .map(({ id, type, titleTranslationId }) => ({ mentorshipItemId: id, type, translationKey: titleTranslationId }));
  return Object.groupBy(chosen, ({ type }) => type);
}
