import { MentorshipItemType } from '../../../src/core/offers/mentorship-item-type.ts';
import { TranslationKeyId } from '../../../src/core/translations/translation-key-id.ts';

/** A way in which members offer or seek help or mentoring. */
export interface OfferOption {
  id: number;
  type: MentorshipItemType;
  titleTranslationId: TranslationKeyId;
  order: number;
  isActive: boolean;
  userTypeIds: number[];
  isPreselected: boolean;
}

const titles = [
  [MentorshipItemType.OfferHelp, TranslationKeyId.WillingOption1, 10],
  [MentorshipItemType.SeekHelp, TranslationKeyId.WillingOption1, 6],
  [MentorshipItemType.OfferMentoring, TranslationKeyId.MentoringOption1, 10],
  [MentorshipItemType.SeekMentoring, TranslationKeyId.MentoringOption1, 10],
] as const;

export const offerOptions: OfferOption[] = titles.flatMap(([type, firstTitle, count]) =>
  Array.from({ length: count }, (_, index) => ({
    id: type * 100 + index + 1,
    type,
    titleTranslationId: firstTitle + index,
    order: index + 1,
    isActive: true,
    userTypeIds: type % 2 ? [1, 3, 4, 5, 6] : [1, 2],
    isPreselected: false,
  })),
);

export const optionsOf = (kind: MentorshipItemType): OfferOption[] => offerOptions.filter(({ type }) => type === kind);

/** What somebody offers or seeks of these kinds. */
export const chosenOf = (
  { offerIds }: { offerIds: readonly number[] },
  ...kinds: MentorshipItemType[]
): OfferOption[] => offerOptions.filter(({ id, type }) => kinds.includes(type) && offerIds.includes(id));

export const knownOffers = (ids: readonly number[]): number[] =>
  offerOptions.filter(({ id }) => ids.includes(id)).map(({ id }) => id);

/** A step of registration sends help and mentoring of one direction together, and leaves the other direction alone. */
export function withDirection(chosen: readonly number[], sent: readonly number[]): number[] {
  const directionOf = (wanted: number): number => (offerOptions.find(({ id }) => id === wanted)?.type ?? 0) % 2;
  const directions = new Set(sent.map(directionOf));
  return [...chosen.filter((id) => !directions.has(directionOf(id))), ...sent];
}
