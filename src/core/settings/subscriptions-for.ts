import type { AdditionalSetting } from './additional-setting';
import { optionsInUse } from './option-list';
import type { UserSubscription } from './user-subscription';

/** The member's answers to the options that are meant for them, in the order of the options. */
export function subscriptionsFor(
  options: readonly AdditionalSetting[],
  answers: readonly UserSubscription[],
  userTypeIds: readonly number[],
): UserSubscription[] {
  return optionsInUse(options)
    .flat()
    .filter(({ userTypeIds: ids }) => ids?.some((id) => userTypeIds.includes(id)))
    .flatMap(({ id }) => answers.find(({ subscriptionId }) => subscriptionId === id) ?? []);
}
