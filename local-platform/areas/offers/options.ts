import { MentorshipItemType } from '../../../src/core/offers/mentorship-item-type.ts';
import { TranslationKeyId } from '../../../src/core/translations/translation-key-id.ts';

/** A way in which members offer or seek help or mentoring. Its two sides share a title and a place. */
export interface OfferOption {
  id: number;
  type: MentorshipItemType;
  titleTranslationId: TranslationKeyId;
  /** -1 for a free record, which waits for a new option. */
  order: number;
  isActive: boolean;
  userTypeIds: number[];
  isPreselected: boolean;
}

const kinds = [
  [MentorshipItemType.OfferHelp, TranslationKeyId.WillingOption1],
  [MentorshipItemType.SeekHelp, TranslationKeyId.WillingOption1],
  [MentorshipItemType.OfferMentoring, TranslationKeyId.MentoringOption1],
  [MentorshipItemType.SeekMentoring, TranslationKeyId.MentoringOption1],
] as const;

/** Of the ten that there can be of each kind; the others are free for new ones. */
const IN_USE = 8;

export const offerOptions: OfferOption[] = kinds.flatMap(([type, firstTitle]) =>
  Array.from({ length: 10 }, (_, index) => ({
    id: type * 100 + index + 1,
    type,
    titleTranslationId: firstTitle + index,
    order: index < IN_USE ? index + 1 : -1,
    isActive: true,
    userTypeIds: type % 2 ? [1, 3, 4, 5, 6] : [1, 2],
    isPreselected: false,
  })),
);

/** What members can choose from, in its order. */
export const optionsInUse = (): OfferOption[] =>
  offerOptions.filter(({ isActive, order }) => isActive && order > 0).sort((a, b) => a.order - b.order);

export const optionsOf = (kind: MentorshipItemType): OfferOption[] =>
  optionsInUse().filter(({ type }) => type === kind);

/** What somebody offers or seeks of these kinds. */
export const chosenOf = (
  { offerIds }: { offerIds: readonly number[] },
  ...kinds: MentorshipItemType[]
): OfferOption[] => offerOptions.filter(({ id, type }) => kinds.includes(type) && offerIds.includes(id));

/** The options are not for every kind of member. Whoever has chosen one keeps it as another kind. */
export function whoMayChoose<T extends { userTypeIds: readonly number[]; offerIds: readonly number[] }>(
  kinds: readonly MentorshipItemType[],
  among: readonly T[],
): T[] {
  const userTypeIds = new Set(kinds.flatMap((kind) => optionsOf(kind).flatMap((option) => option.userTypeIds)));
  return among.filter(
    (person) => person.userTypeIds.some((id) => userTypeIds.has(id)) || chosenOf(person, ...kinds).length > 0,
  );
}

export const knownOffers = (ids: readonly number[]): number[] =>
  offerOptions.filter(({ id }) => ids.includes(id)).map(({ id }) => id);

/** A step of registration sends help and mentoring of one direction together, and leaves the other direction alone. */
export function withDirection(chosen: readonly number[], sent: readonly number[]): number[] {
  const directionOf = (wanted: number): number => (offerOptions.find(({ id }) => id === wanted)?.type ?? 0) % 2;
  const directions = new Set(sent.map(directionOf));
  return [...chosen.filter((id) => !directions.has(directionOf(id))), ...sent];
}
