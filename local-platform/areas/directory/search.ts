import { MentorshipItemType } from '../../../src/core/offers/mentorship-item-type.ts';
import { DirectorySortType } from '../../../src/directory/model/directory-sort-type.ts';
import type { DirectoryMarker } from '../../../src/directory/model/directory-marker.ts';
import type { DirectoryUser } from '../../../src/directory/model/directory-user.ts';
import type { UserProfileLocation } from '../../../src/profile/model/user-profile.ts';
import { baseUser } from '../../community/cards.ts';
import { appearsInDirectory } from '../user-settings/directory-wish.ts';
import { findMembers, type MemberFilter } from '../../community/find-members.ts';
import { members, onlineStatus } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { shownBadgesOf } from '../badges/badges.ts';
import { fieldIds, textsIn } from '../category-fields/fields.ts';
import { chosenOf } from '../offers/options.ts';
import { horizontalSettings } from '../platform-settings/platform.ts';
import { prepopulated, type Prepopulated } from '../prepopulated/prepopulated.ts';
import { locationFor } from '../profiles/profile.ts';

type Point = Required<Pick<UserProfileLocation, 'lat' | 'lng'>>;

export interface DirectorySearch extends MemberFilter {
  displayLostAlumni?: boolean | null;
  sortType?: DirectorySortType | null;
  coordinates?: Point | null;
  bounds?: { north: number; east: number; south: number; west: number } | null;
}

/** Members and, where the platform shows them, people who have not registered yet. */
export function findPeople({ coordinates, sortType, ...filter }: DirectorySearch, viewer: Person): Person[] {
  const found = findMembers(filter, viewer, peopleFor(filter)).filter(
    (person) => appearsInDirectory(person) && (!coordinates || isAt(locationFor(person, viewer), coordinates)),
  );
  return found.sort(orders[sortType ?? DirectorySortType.Alphabetically]);
}

/** How many members there are at each address in sight. */
export function markersFor({ bounds, ...filter }: DirectorySearch, viewer: Person): DirectoryMarker[] {
  const places = findMembers(filter, viewer, peopleFor(filter))
    .filter(appearsInDirectory)
    .map((person) => locationFor(person, viewer))
    .filter((place): place is Point => place?.lat !== undefined && place.lng !== undefined)
    .filter((place) => !bounds || isInside(place, bounds));
  return [...Map.groupBy(places, ({ lat, lng }) => `${lat},${lng}`).values()].map((here) => ({
    coordinates: { lat: here[0]!.lat, lng: here[0]!.lng },
    count: here.length,
  }));
}

export function directoryUser(person: Person): DirectoryUser {
  const isPrepopulatedUser = prepopulated.includes(person as Prepopulated);
  return {
    ...baseUser(person),
    isPrepopulatedUser,
    status: isPrepopulatedUser ? null : onlineStatus(person),
    isWillingToHelp: chosenOf(person, MentorshipItemType.OfferHelp).length > 0,
    badges: isPrepopulatedUser ? [] : shownBadgesOf(person),
    userTypesIds: person.userTypeIds,
    categoryFieldItemTranslations: {
      majorFieldsSection: [[fieldIds.degree, fieldIds.subject, fieldIds.graduationYear].flatMap(answersOf(person))],
      professionalFieldsSection: [[person.jobTitle, person.company].filter(Boolean)],
      personalFieldsSection: [answersOf(person)(fieldIds.pronouns)],
    },
    email: isPrepopulatedUser ? person.email || null : null,
  };
}

const answersOf =
  (person: Person) =>
  (fieldId: number): string[] =>
    textsIn(person.answers, fieldId).slice(0, 1);

/** The lost ones are those whom nobody can write to. */
function peopleFor({ displayLostAlumni }: DirectorySearch): readonly Person[] {
  if (displayLostAlumni) {
    return prepopulated.filter(({ email }) => !email);
  }
  return horizontalSettings.isPrepopulatedAppearInDirectory
    ? [...members(), ...prepopulated.filter(({ email }) => email)]
    : members();
}

const names = new Intl.Collator('en');
const byName = (a: Person, b: Person): number =>
  names.compare(a.lastName, b.lastName) || names.compare(a.firstName, b.firstName);

const orders: Record<DirectorySortType, (a: Person, b: Person) => number> = {
  [DirectorySortType.Alphabetically]: byName,
  [DirectorySortType.Recently]: (a, b) => b.joined.getTime() - a.joined.getTime(),
  [DirectorySortType.RecentlyOnline]: (a, b) => onlineStatus(b) - onlineStatus(a) || byName(a, b),
};

const isAt = (place: UserProfileLocation | null, { lat, lng }: Point): boolean =>
  place?.lat === lat && place.lng === lng;

/** An area may lie across the date line. */
const isInside = ({ lat, lng }: Point, { north, east, south, west }: NonNullable<DirectorySearch['bounds']>): boolean =>
  lat <= north && lat >= south && (west <= east ? lng >= west && lng <= east : lng >= west || lng <= east);
