import { Failure } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { found } from '../../server/records.ts';
import { badgesOf, endCelebration, platformBadges, showBadge } from './badges.ts';
import { texts } from './texts.ts';
import { flag, list, number } from '../../server/shape.ts';

/** The badges that members hold. */
export default {
  texts,
  routes({ patch, admin }) {
    patch('/user-badges/disable-display-notification', ({ me }) => {
      endCelebration(me.id);
      return true;
    });
    patch('/user-badges/:id/visible', flag, ({ me, id, body }) => {
      if (!badgesOf(me).some((badge) => badge.id === id())) {
        throw new Failure(404, 'You do not have this badge.');
      }
      showBadge(id(), body);
      return true;
    });
    admin.post('/user-badges/:badgeId/assign-badge', list(number), ({ id, body }) => {
      const { holders } = found(platformBadges, id('badgeId'));
      const received = body.filter((userId) => !holders.has(userId));
      received.forEach((userId) => holders.add(userId));
      return received;
    });
    admin.post('/user-badges/:badgeId/remove-users', list(number), ({ id, body }) => {
      const { holders } = found(platformBadges, id('badgeId'));
      body.forEach((userId) => holders.delete(userId));
      return true;
    });
  },
} satisfies Feature;
