/*
 * Makes up a past for the business directory: a posting day for each business, and usage events
 * for members who browsed it. Both come from Random seeded with ids and days, and the events are
 * appended to the shared usageEvents list. Posting days are settled first, because a visit may
 * reach only what was already posted by then.
 */
import { activitiesBetween } from '../../../community/activity.ts';
import { Random } from '../../../community/random.ts';
import { ago, dayText } from '../../../community/time.ts';
import { usageEvents } from '../../../community/usage-events.ts';
import { businesses, type StoredBusiness } from '../../businesses/hub/businesses.ts';

/**
 * Filled once from the businesses present at load; one added later has no entry here and counts as
 * posted today.
 */
const firstDays = new Map(
  businesses.map(({ id }) => [id, dayText(ago(new Random(`business ${id}`).between(2, 260)))] as const),
);

/** When a business was posted, YYYY-MM-DD; whatever members add is new. */
export const postDayOf = ({ id }: StoredBusiness): string => firstDays.get(id) ?? dayText(new Date());

/** Who looked at the businesses of members and wrote to them, before anybody signs in. */
export function inventBusinessVisits(): void {
  for (const { day, personId } of activitiesBetween()) {
    const random = new Random(`businesses ${personId} ${day}`);
    if (random.chance(0.06)) {
      const by = { day, personId };
      usageEvents.push({ ...by, name: 'business_directory_view' });
      // Days are YYYY-MM-DD, so comparing the texts compares the dates. Nobody visits a business
      // of their own.
      const posted = businesses.filter((business) => postDayOf(business) <= day && business.authorId !== personId);
      for (const { id: target, offerUrl } of random.sample(posted, random.between(0, 3))) {
        usageEvents.push({ ...by, name: 'business_directory_offer_view', target });
        // Without an offerUrl the chance is not drawn at all, so giving a business one shifts the
        // later draws of that member and day.
        if (offerUrl && random.chance(0.3)) {
          usageEvents.push({ ...by, name: 'business_directory_get_discount_click', target });
        }
        if (random.chance(0.2)) {
          usageEvents.push({ ...by, name: 'business_directory_direct_message_click', target });
        }
      }
    }
  }
}
