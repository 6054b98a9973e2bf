import { PrivacySettingType } from '../../src/profile/model/privacy-setting-type.ts';
import type { UserProfileLocation } from '../../src/profile/model/user-profile.ts';
import { itemIdsIn } from '../areas/category-fields/fields.ts';
import { fullName, members } from './people.ts';
import type { Person } from './person.ts';
import { admits } from './privacy.ts';
import { matches } from './search.ts';

/** Whom a search, a mailing list or a report means. A criterion that is absent or empty lets everybody through. */
export interface MemberFilter {
  /** Each word begins a word of the name, the job title or the company. */
  freeText?: string | null;
  firstName?: string | null;
  lastName?: string | null;
  userIds?: readonly number[] | null;
  userTypeIds?: readonly number[] | null;
  companyIds?: readonly number[] | null;
  /** What members offer and seek. */
  additionalSettingIds?: readonly number[] | null;
  /** One of the options of each field that is named. */
  categoryFieldItems?: readonly { categoryFieldId: number; id: number }[] | null;
  /** In any of these places: a country, a state, or a town with what lies around it. */
  locations?: readonly (UserProfileLocation & { radius?: number })[] | null;
  /** First and last year of graduation, both included. */
  graduated?: { from?: number; to?: number } | null;
}

/** How far around a town its people live, in kilometres. */
const USUAL_RADIUS = 30;

/**
 * The approved members, or those of a list, who meet every criterion.
 * With a viewer, nobody is found by a place that they hide from that viewer.
 */
export function findMembers(filter: MemberFilter, viewer?: Person, among: readonly Person[] = members()): Person[] {
  const { freeText, firstName, lastName, userIds, userTypeIds, companyIds, additionalSettingIds } = filter;
  const { locations, graduated } = filter;
  const fields = Object.entries(Object.groupBy(filter.categoryFieldItems ?? [], (item) => item.categoryFieldId));
  const isOneOf = (wanted: readonly number[] | null | undefined, own: readonly (number | null)[]): boolean =>
    !wanted?.length || own.some((id) => id !== null && wanted.includes(id));
  return among.filter(
    (person) =>
      isOneOf(userIds, [person.id]) &&
      isOneOf(userTypeIds, person.userTypeIds) &&
      isOneOf(companyIds, [person.companyId]) &&
      isOneOf(additionalSettingIds, person.offerIds) &&
      fields.every(([fieldId, wanted]) =>
        isOneOf(
          wanted?.map(({ id }) => id),
          itemIdsIn(person.answers, Number(fieldId)),
        ),
      ) &&
      (!graduated ||
        person.studies.some(({ to }) => to >= (graduated.from ?? 0) && to <= (graduated.to ?? Infinity))) &&
      (!locations?.length ||
        ((!viewer || admits(person, viewer, PrivacySettingType.Location)) &&
          locations.some((place) => livesIn(person, place)))) &&
      (!firstName || matches(person.firstName, firstName)) &&
      (!lastName || matches(`${person.lastName} ${person.maidenName}`, lastName)) &&
      (!freeText || matches(`${fullName(person)} ${person.jobTitle} ${person.company}`, freeText)),
  );
}

function livesIn({ location }: Person, place: UserProfileLocation & { radius?: number }): boolean {
  if (!location) {
    return false;
  }
  const isRegion = !place.city && place.radius === undefined;
  return isRegion || place.lat === undefined || place.lng === undefined
    ? (['country', 'state', 'city'] as const).every((part) => !place[part] || place[part] === location[part])
    : distance(location, place) <= (place.radius ?? USUAL_RADIUS);
}

/** In kilometres; exact enough for neighbours. */
export function distance(one: UserProfileLocation, other: UserProfileLocation): number {
  const { lat = NaN, lng = NaN } = one;
  const { lat: otherLat = NaN, lng: otherLng = NaN } = other;
  const width = Math.cos(((lat + otherLat) / 2 / 180) * Math.PI);
  return 111.2 * Math.hypot(lat - otherLat, (lng - otherLng) * width);
}

/** How many members there are of each kind, the most frequent first; somebody may be of several kinds. */
export function countMembers<T extends string | number>(
  list: readonly Person[],
  kindsOf: (person: Person) => readonly T[],
): Map<T, number> {
  const counts = new Map<T, number>();
  list.flatMap(kindsOf).forEach((kind) => counts.set(kind, (counts.get(kind) ?? 0) + 1));
  return new Map([...counts].sort(([, a], [, b]) => b - a));
}
