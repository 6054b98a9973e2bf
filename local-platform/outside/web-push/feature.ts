import type { PushMessageRequest, PushNotification } from '../../../src/core/web-push/push-notification.ts';
import type { Feature } from '../../server/feature.ts';
import { sendPush, type PushSubscription } from './send-push.ts';
import { list, number, record, whole, words, type Shape } from '../../server/shape.ts';

/** Browsers that take web push, by their address at the push service. */
const subscriptions = new Map<string, PushSubscription & { personId: number }>();

export function subscribers(): number {
  return subscriptions.size;
}

/** Shows a notification in every subscribed browser of the given people, or of everybody. */
export async function pushTo(personIds: readonly number[], notification: Partial<PushNotification>): Promise<number> {
  const chosen = [...subscriptions.values()].filter(
    ({ personId }) => personIds.length === 0 || personIds.includes(personId),
  );
  const answers = await Promise.all(chosen.map((subscription) => sendPush(subscription, { notification })));
  answers.forEach((status, index) => {
    if (status === 404 || status === 410) {
      subscriptions.delete(chosen[index]!.endpoint);
    }
  });
  return answers.filter((status) => status < 300).length;
}

const subscribing = record({ endpoint: words(1000) }) as unknown as Shape<
  PushSubscription & { notification?: PushNotification }
>;

const pushMessage = record({
  usersIds: list(number),
  notification: whole<PushMessageRequest['notification']>(),
});

/** Web push: which browsers take it, and sending it. */
export default {
  routes({ post, admin }) {
    post('/pwa/subscribe', subscribing, async ({ body, me }) => {
      const { notification, ...subscription } = body;
      subscriptions.set(subscription.endpoint, { ...subscription, personId: me.id });
      if (notification) {
        await sendPush(subscription, { notification });
      }
      return true;
    });
    post('/pwa/unsubscribe', record({ endPoint: words(1000) }), ({ body }) => subscriptions.delete(body.endPoint));
    admin.post('/pwa/notify', pushMessage, ({ body }) => {
      const { usersIds, notification } = body;
      return pushTo(usersIds, notification);
    });
  },
} satisfies Feature;
