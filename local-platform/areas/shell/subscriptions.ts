import type { AdditionalSetting } from '../../../src/core/settings/additional-setting.ts';
import { UserOptionType } from '../../../src/core/settings/user-option-type.ts';
import type { UserSubscription } from '../../../src/core/settings/user-subscription.ts';
import { TranslationKeyId } from '../../../src/core/translations/translation-key-id.ts';
import { fullName, members, people } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { sendMail } from '../../outside/mail/mail.ts';
import { csv } from '../../server/csv.ts';
import { found, keep } from '../../server/records.ts';
import { text } from '../../server/texts/all-texts.ts';
import { storeFile } from '../../server/uploads.ts';
import { horizontalSettings } from '../platform-settings/platform.ts';

/** What members can have e-mails about. There are five; those without a place are free for new ones. */
export const subscriptionOptions: AdditionalSetting[] = [[1, 2, 3, 4, 5, 6], [1, 4], [1, 2], [], []].map(
  (userTypeIds, index) => ({
    id: index + 1,
    type: UserOptionType.Subscription,
    order: userTypeIds.length ? index + 1 : -1,
    isActive: true,
    titleTranslationId: `SubscriptionOption${index + 1}`,
    userTypeIds,
  }),
);

/** What a member of these user types can choose from. */
export const offeredTo = (userTypeIds: readonly number[]): AdditionalSetting[] =>
  subscriptionOptions.filter(
    (option) => option.isActive && option.order > 0 && option.userTypeIds?.some((id) => userTypeIds.includes(id)),
  );

const answerTo = ({ id }: AdditionalSetting, value: boolean): UserSubscription => ({
  subscriptionId: id,
  value,
  translationKey: TranslationKeyId.SubscriptionOption1 + id - 1,
});

/** Who registers anew has not answered yet and is asked at the first visit. */
const answers = new Map<number, UserSubscription[]>(
  people.map(({ id }) => [
    id,
    subscriptionOptions.filter(({ order }) => order > 0).map((option) => answerTo(option, (id + option.id) % 3 > 0)),
  ]),
);

/** Who has answered before finds a "no" to options that are new since. */
export function answersOf(personId: number): UserSubscription[] {
  const given = answers.get(personId) ?? [];
  const missing = subscriptionOptions.filter(
    ({ id, order }) => order > 0 && !given.some(({ subscriptionId }) => subscriptionId === id),
  );
  return given.length > 0 ? [...given, ...missing.map((option) => answerTo(option, false))] : [];
}

/** Takes over the given answers; the others stay. */
export function answer(personId: number, changes: readonly UserSubscription[]): void {
  const rest = (answers.get(personId) ?? []).filter(
    (old) => !changes.some((change) => change.subscriptionId === old.subscriptionId),
  );
  answers.set(personId, [...rest, ...changes]);
}

/** Whether nothing is left to ask; the community may also not want its members to be asked. */
export const hasSeenAll = ({ id, userTypeIds }: Person): boolean =>
  !horizontalSettings.isSubscriptionsShown ||
  offeredTo(userTypeIds).every((option) => answers.get(id)?.some(({ subscriptionId }) => subscriptionId === option.id));

/** Takes over what an administrator made of the options. Nobody has chosen an option that is new. */
export function saveSubscriptionOptions(changed: readonly AdditionalSetting[]): AdditionalSetting[] {
  for (const option of changed) {
    if (found(subscriptionOptions, option.id).order === -1) {
      answers.forEach((given, personId) =>
        answers.set(
          personId,
          given.filter(({ subscriptionId }) => subscriptionId !== option.id),
        ),
      );
    }
  }
  return keep(subscriptionOptions, changed);
}

/** Sends the choices of all members as a table. */
export function mailChoices(to: Person): void {
  const options = subscriptionOptions.filter(({ order }) => order > 0);
  const rows = members().map((member) => [
    fullName(member),
    member.email,
    ...options.map(({ id }) =>
      answersOf(member.id).some(({ subscriptionId, value }) => subscriptionId === id && value) ? 'yes' : 'no',
    ),
  ]);
  const table = csv('subscriptions.csv', [
    ['Name', 'E-mail', ...options.map(({ titleTranslationId }) => text(titleTranslationId))],
    ...rows,
  ]);
  const address = storeFile({
    field: 'file',
    name: 'subscriptions.csv',
    type: 'text/csv',
    bytes: Buffer.from(String(table.value)),
  });
  sendMail(to, 'What members subscribe to', `<p><a href="${address}">subscriptions.csv</a></p>`);
}
