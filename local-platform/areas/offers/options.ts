import { MentorshipItemType } from '../../../src/core/offers/mentorship-item-type.ts';
import { TranslationKeyId } from '../../../src/core/translations/translation-key-id.ts';
import { people } from '../../community/people.ts';
import { Random } from '../../community/random.ts';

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

const offering = [MentorshipItemType.OfferHelp, MentorshipItemType.OfferMentoring];
const seeking = [MentorshipItemType.SeekHelp, MentorshipItemType.SeekMentoring];

/** What each member ticked; about a third of them offer something. */
const chosen = new Map<number, Set<number>>(
  people.map((person) => {
    const random = new Random(`offers ${person.id}`);
    const offers = person.userTypeIds.includes(4) || random.chance(0.3);
    const kinds = offers ? offering : random.chance(0.3) ? seeking : [];
    return [
      person.id,
      new Set(kinds.flatMap((kind) => random.sample(optionsOf(kind), random.between(1, 4)).map(({ id }) => id))),
    ];
  }),
);

export function choicesOf(personId: number): ReadonlySet<number> {
  return chosen.get(personId) ?? new Set();
}

/** Replaces the member's choice; `onlySentKinds` leaves the kinds alone of which nothing was sent. */
export function choose(personId: number, ids: readonly number[], onlySentKinds = false): void {
  const kindOf = (id: number): number => Math.floor(id / 100);
  // A step of registration sends help and mentoring of one direction together.
  const directions = new Set(ids.map((id) => kindOf(id) % 2));
  const kept = onlySentKinds ? [...choicesOf(personId)].filter((id) => !directions.has(kindOf(id) % 2)) : [];
  chosen.set(personId, new Set([...kept, ...ids]));
}
