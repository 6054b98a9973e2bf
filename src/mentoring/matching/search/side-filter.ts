/*
 * Turns one side of a search into two things: the filter for the back end and a readable summary.
 * Both heed the filter only where the kind asks for it, and both use the audience to decide which
 * lists of mentoring apply. They treat an empty choice differently: the sent filter widens it to
 * the whole lists, while the summary leaves it out.
 */
import type { MatchingOptions } from '../matching.service';
import type { MentoringMatchingDirectionTypeEnum } from '../../model/matching-direction-type';
import { type MentoringMatchingFilter, MatchingStatusType } from '../model/matching-filter';
import { type MatchingAudience, type MatchingSide, MentoringFilterTypeEnum } from '../model/matching-side';

/** What the people of a side are asked for: to offer, to seek, or either. */
export const offerListsOf: Readonly<Record<MatchingAudience, readonly ('mentoringOffering' | 'mentoringSeeking')[]>> = {
  mentors: ['mentoringOffering'],
  mentees: ['mentoringSeeking'],
  participants: ['mentoringOffering', 'mentoringSeeking'],
};

/** A side as the back end takes it. Where no kind of mentoring is chosen, any will do. */
export function sideFilter(
  { kind, users, filter }: MatchingSide,
  audience: MatchingAudience,
  { additionalSettings }: Pick<MatchingOptions, 'additionalSettings'>,
  directionType: MentoringMatchingDirectionTypeEnum | null = null,
): MentoringMatchingFilter {
  // A side may still hold a filter from before its kind was changed, so the kind decides whether
  // it counts. Null makes each field below fall back to its open value.
  const chosen = kind === MentoringFilterTypeEnum.Filter ? filter : null;
  const lists = offerListsOf[audience];
  // The lists are pooled before the fallback is decided. For participants with 302 chosen among
  // the offerings and nothing among the seekings, only 302 is sent, not the whole seeking list as
  // well.
  const offers = lists.flatMap((list) => chosen?.additionalSettingIds[list] ?? []);
  // Keys of an object are strings, so field ids are turned back into numbers: { 13: [9] } becomes
  // [{ id: 9, categoryFieldId: 13 }]. A location without an address is left out.
  return {
    paginationFilter: null,
    directionType,
    userIds: kind === MentoringFilterTypeEnum.User ? users.map(({ id }) => Number(id)) : [],
    userTypeIds: chosen?.userTypeIds ?? [],
    locations: chosen?.location.formattedAddress ? [chosen.location] : [],
    categoryFieldItems: Object.entries(chosen?.categoryFields ?? {}).flatMap(([fieldId, itemIds]) =>
      itemIds.map((id) => ({ id, categoryFieldId: Number(fieldId) })),
    ),
    additionalSettingIds: offers.length
      ? offers
      : lists.flatMap((list) => additionalSettings[list].map(({ id }) => id)),
    companyIds: chosen?.companyIds ?? [],
    groupIds: chosen?.groupIds ?? [],
    matchingStatusId: chosen?.matchingStatusId ?? MatchingStatusType.All,
  };
}

/** What the filters of a side say, such as "Group: Rowing. Location: Dublin"; nothing where they let everybody through. */
export function filterSummary(
  { kind, filter }: MatchingSide,
  audience: MatchingAudience,
  { groups, userTypes, additionalSettings, categoryFields }: MatchingOptions,
  translate: (key: string | number) => string,
): string {
  if (kind !== MentoringFilterTypeEnum.Filter || !filter) {
    return '';
  }
  // Walks the options rather than the ids, so names come in the order of the options, an id given
  // twice is named once, and an id without an option is dropped silently.
  const chosen = <T extends { id: number }>(
    options: readonly T[],
    ids: readonly number[],
    nameOf: (option: T) => string,
  ) => options.filter(({ id }) => ids.includes(id)).map(nameOf);
  const place = filter.location.formattedAddress;
  // The order here is the order in the sentence. A category field the filter does not mention
  // yields no names and falls out below.
  const pieces: [label: string, names: readonly string[]][] = [
    [translate('group'), chosen(groups, filter.groupIds, ({ name }) => name)],
    [
      translate('affiliation'),
      chosen(userTypes, filter.userTypeIds, ({ eTranslationId }) => translate(eTranslationId)),
    ],
    ...offerListsOf[audience].map((list): [string, string[]] => [
      translate(list === 'mentoringOffering' ? 'offering' : 'seeking'),
      chosen(additionalSettings[list], filter.additionalSettingIds[list], ({ translationKey }) =>
        translate(translationKey),
      ),
    ]),
    ...categoryFields.map((field): [string, string[]] => [
      field.categoryFieldTranslation,
      field.categoryFieldItemTranslations
        .filter(({ categoryFieldItemId }) =>
          filter.categoryFields[field.categoryFieldId]?.includes(categoryFieldItemId),
        )
        .map(({ value }) => value),
    ]),
    [translate('location'), place ? [place] : []],
  ];
  // Only the first letter of a label is raised: 'group' with Rowing and Choir gives "Group:
  // Rowing, Choir". With no names at all the result is an empty string.
  return pieces
    .filter(([, names]) => names.length)
    .map(([label, names]) => `${label.charAt(0).toUpperCase()}${label.slice(1)}: ${names.join(', ')}`)
    .join('. ');
}
