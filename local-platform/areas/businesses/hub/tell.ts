/*
 * Sends the notifications around the approval of a business: the decision to its owner, and a
 * waiting business to the administrators. Both kinds name the business and link to its page, and
 * delivery is left to notify.
 */
import { NotificationActionType } from '../../../../src/core/notifications/platform-notification.ts';
import { ZnUserNotificationSettingType as Kind } from '../../../../src/core/notifications/zn-user-notification-setting-type.ts';
import { BusinessStatus } from '../../../../src/business/model/business-status.ts';
import { members } from '../../../community/people.ts';
import type { Person } from '../../../community/person.ts';
import { notify } from '../../notifications/notifications.ts';
import type { StoredBusiness } from './businesses.ts';

const link = ({ id }: StoredBusiness): string => `/business-hub/business/${id}`;

/** What an administrator decided. */
export function tellOwner(business: StoredBusiness): void {
  // Reads the stored status, so the decision has to be saved first. Whatever is not approved is
  // announced as declined.
  const isApproved = business.approvalStatus === BusinessStatus.Approved;
  notify(business.authorId, {
    translationKey: isApproved ? 'notification_BusinessApproved' : 'notification_BusinessDeclined',
    notificationsSettingType: Kind.BusinessDirectoryUpdates,
    actionType: isApproved ? NotificationActionType.ApprovedBusiness : NotificationActionType.DeclinedBusiness,
    textPlaceholders: { '#BusinessName#': business.name },
    link: link(business),
  });
}

/** A business waits for them. */
export function tellAdministrators(business: StoredBusiness, from: Person): void {
  for (const { id } of members().filter(({ isSchoolAdmin }) => isSchoolAdmin)) {
    // An administrator who posts a business is not told about it; the other administrators are.
    if (id !== from.id) {
      notify(id, {
        translationKey: 'notification_BusinessWaits',
        notificationsSettingType: Kind.PendingBusinessPosts,
        textPlaceholders: { '#BusinessName#': business.name },
        from,
        link: link(business),
      });
    }
  }
}
