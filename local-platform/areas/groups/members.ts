import { CategoryFieldSectionType } from '../../../src/core/category-fields/category-field-section-type.ts';
import { MentorshipItemType } from '../../../src/core/offers/mentorship-item-type.ts';
import {
  DirectorySortType,
  type FilterCategoryField,
  type GroupDirectoryFilter,
} from '../../../src/groups/members/group-directory-filter.ts';
import type { GroupDirectoryMember } from '../../../src/groups/members/group-directory-member.ts';
import { baseUser } from '../../community/cards.ts';
import { findMembers } from '../../community/find-members.ts';
import {
  groupById,
  groupPaths,
  groups,
  isMemberOf,
  isOrdinary,
  joinedOn,
  membersOf,
  type Group,
} from '../../community/groups.ts';
import { fullName, onlineStatus, personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { clientLink, sendMail } from '../../outside/mail/mail.ts';
import { Failure } from '../../server/answers.ts';
import type { Routes } from '../../server/feature.ts';
import { pageOf } from '../../server/paging.ts';
import { kindOf, list, number, record } from '../../server/shape.ts';
import { shownBadgesOf } from '../badges/badges.ts';
import { detailTypes, fieldRows, fieldTitle, itemsOf, titleOf } from '../category-fields/fields.ts';
import { chosenOf } from '../offers/options.ts';

const search = record({
  sortType: kindOf(DirectorySortType),
  paginationFilter: record({ pageNumber: number, perPage: number }),
});

/** Sections of the profile by which members can be found. */
const filterSections = [
  CategoryFieldSectionType.MajorFieldsSection,
  CategoryFieldSectionType.OtherFieldsSection,
  CategoryFieldSectionType.ProfessionalFieldsSection,
];

/** Finding the people of a group, taking them out of it, and inviting others. */
export function memberRoutes({ get, post, may, groupAdmin }: Routes): void {
  post(groupPaths('/:groupId/members/Search'), search, ({ body, me, id }) => {
    const group = groupById(id('groupId'));
    const found = findMembers(toMemberFilter(body), me, membersOf(group)).sort(ordersIn(group)[body.sortType]);
    const { pageNumber, perPage } = body.paginationFilter;
    const { data, totalCount } = pageOf(found, { pageNumber: String(pageNumber), perPage: String(perPage) });
    return { data: data.map((person) => directoryMember(person, group)), totalCount };
  });
  get(groupPaths('/:groupId/members/filters/category-fields'), ({ languageId }) => filterFields(languageId));
  get(groupPaths('/:groupId/members/filters/display'), () => ({ company: true, location: true }));
  groupAdmin.delete(groupPaths('/:groupId/members/:userId'), ({ id }) => {
    const group = groupById(id('groupId'));
    if (group.adminIds.includes(id('userId'))) {
      throw new Failure(400, 'Administrators of a group cannot be taken out of it.');
    }
    // Nobody stays in a part of a group that they are no longer in.
    groups.filter(({ parentId }) => parentId === group.id).forEach((part) => part.memberships.delete(id('userId')));
    return group.memberships.delete(id('userId'));
  });
  const invitation = ['/groups', '/volunteers'].map((area) => `${area}/:groupId/widgets/send-members-invitation`);
  may('Invite').post(invitation, list(number), ({ body, me, id }) => {
    const group = groupById(id('groupId'));
    const invited = body.map(personById).filter((person) => !isMemberOf(group, person));
    for (const person of invited) {
      const link = clientLink(`${pagesOf(group)}/about`);
      const text = `<p>${fullName(me)} would like to see you in <a href="${link}">${group.name}</a>.</p>`;
      sendMail(person, `Come and join ${group.name}`, text);
    }
    return invited.length;
  });
}

function pagesOf(group: Group): string {
  if (isOrdinary(group)) {
    return `/groups/${group.id}`;
  }
  return group.parentId === null ? '/volunteer' : `/volunteer/initiatives/${group.id}`;
}

const byName = (a: Person, b: Person): number =>
  a.lastName.localeCompare(b.lastName) || a.firstName.localeCompare(b.firstName);

const ordersIn = (group: Group): Record<DirectorySortType, (a: Person, b: Person) => number> => ({
  [DirectorySortType.Alphabetically]: byName,
  [DirectorySortType.Recently]: (a, b) => joinedOn(group, b).getTime() - joinedOn(group, a).getTime(),
  [DirectorySortType.RecentlyOnline]: (a, b) => onlineStatus(b) - onlineStatus(a) || byName(a, b),
});

function toMemberFilter({ filterCategories = {}, additionalSettingsIds, locations, ...others }: GroupDirectoryFilter) {
  return {
    ...others,
    additionalSettingIds: Object.values(additionalSettingsIds ?? {}).flat(),
    categoryFieldItems: Object.entries(filterCategories).flatMap(([fieldId, chosen]) =>
      [chosen || []].flat().map((id) => ({ categoryFieldId: Number(fieldId), id })),
    ),
    locations: locations?.filter((place) => Object.keys(place).length),
  };
}

function directoryMember(person: Person, group: Group): GroupDirectoryMember {
  const { jobTitle, company, pronouns, studies, userTypeIds } = person;
  const work = [jobTitle, company].filter(Boolean);
  return {
    ...baseUser(person),
    status: onlineStatus(person),
    isWillingToHelp: chosenOf(person, MentorshipItemType.OfferHelp).length > 0,
    isGroupAdmin: group.adminIds.includes(person.id),
    badges: shownBadgesOf(person),
    userTypesIds: userTypeIds,
    categoryFieldItemTranslations: {
      majorFieldsSection: studies.map(({ degree, faculty, to }) => [degree, faculty, String(to)].filter(Boolean)),
      professionalFieldsSection: work.length ? [work] : [],
      personalFieldsSection: pronouns ? [[pronouns]] : [],
    },
  };
}

function filterFields(languageId: number): FilterCategoryField[] {
  return fieldRows
    .filter(
      ({ eCategoryFieldSectionType, eCategoryFieldType }) =>
        filterSections.includes(eCategoryFieldSectionType) && !detailTypes.has(eCategoryFieldType),
    )
    .map(({ id, eCategoryFieldSectionType, eFieldControlType }) => ({
      categoryFieldId: id,
      categoryFieldTranslation: fieldTitle(id, languageId),
      categoryFieldSectionType: eCategoryFieldSectionType,
      fieldControlType: eFieldControlType,
      categoryFieldItemTranslations: itemsOf(id).map((item) => ({
        categoryFieldItemId: item.id,
        value: titleOf(item.id, languageId),
      })),
    }));
}
