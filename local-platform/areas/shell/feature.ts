import type { UserSubscription } from '../../../src/core/settings/user-subscription.ts';
import { settingsOwner } from '../../community/rights.ts';
import type { Feature } from '../../server/feature.ts';
import { isReminding } from '../administration/automatic-widgets.ts';
import { answer, answersOf, hasSeenAll, mailChoices, subscriptionOptions } from './subscriptions.ts';
import { texts } from './texts.ts';
import { list, optional, whole } from '../../server/shape.ts';

/** Members who have not looked at their profile for long; the first visit settles it. */
const dueForReminder = new Set([12, 27, 58]);

/** The frame of every page: menus, header, and what members are asked when they enter. */
export default {
  texts,
  routes({ get, post, open, signedIn, admin }) {
    get('/UserProfile/reminder', ({ me }) => ({
      isAlertDueDate: isReminding() && dueForReminder.has(me.id),
    }));
    post('/UserProfile/reminder', ({ me }) => dueForReminder.delete(me.id));

    get('/User/subscriptions/is-all-seen', ({ me }) => hasSeenAll(me));
    open.get('/GeneralSettings/AdditionalSettings/0', () => subscriptionOptions);
    signedIn.get('/user-settings/:id/subscriptions', (call) => ({ userOptions: answersOf(settingsOwner(call)) }));
    signedIn.put('/user-settings/:id/subscriptions', optional(list(whole<UserSubscription>())), (call) => {
      answer(settingsOwner(call), call.body ?? []);
      return true;
    });

    admin.post('/GeneralSettings/users-subscription-data', ({ me }) => {
      mailChoices(me);
      return true;
    });
  },
} satisfies Feature;
