import type { AdditionalSetting } from '../../../src/core/settings/additional-setting.ts';
import type { UserSubscription } from '../../../src/core/settings/user-subscription.ts';
import { TranslationKeyId } from '../../../src/core/translations/translation-key-id.ts';
import { people } from '../../community/people.ts';

/** What members can have e-mails about. */
export const subscriptionOptions: AdditionalSetting[] = [
  {
    id: 1,
    order: 0,
    isActive: true,
    titleTranslationId: 'SubscriptionOption1',
    userTypeIds: [1, 2, 3, 4, 5, 6],
  },
  { id: 2, order: 1, isActive: true, titleTranslationId: 'SubscriptionOption2', userTypeIds: [1, 4] },
  { id: 3, order: 2, isActive: true, titleTranslationId: 'SubscriptionOption3', userTypeIds: [1, 2] },
];

/** Who registers anew has not answered yet and is asked at the first visit. */
const answers = new Map<number, UserSubscription[]>(
  people.map(({ id }) => [
    id,
    subscriptionOptions.map((option) => ({
      subscriptionId: option.id,
      value: (id + option.id) % 3 > 0,
      translationKey: TranslationKeyId.SubscriptionOption1 + option.id - 1,
    })),
  ]),
);

export function answersOf(personId: number): UserSubscription[] {
  return answers.get(personId) ?? [];
}

/** Takes over the given answers; the others stay. */
export function answer(personId: number, changes: readonly UserSubscription[]): void {
  const rest = answersOf(personId).filter(
    (old) => !changes.some((change) => change.subscriptionId === old.subscriptionId),
  );
  answers.set(personId, [...rest, ...changes]);
}

export function hasSeenAll(personId: number): boolean {
  return subscriptionOptions.every(({ id }) => answersOf(personId).some(({ subscriptionId }) => subscriptionId === id));
}
