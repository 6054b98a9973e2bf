import type { Donation } from '../../../src/admin/settings/automatic-widgets/donation/donation.ts';
import type { LinkedInSyncSchedule } from '../../../src/admin/settings/automatic-widgets/profile-reminder/linkedin-sync-schedule.ts';
import { SocialMediaType } from '../../../src/core/member/social-media-type.ts';
import type { SocialMediaLinkItem } from '../../../src/shared/social-media-links/social-media-link-item.ts';
import { Failure } from '../../server/answers.ts';
import type { Call, Routes } from '../../server/feature.ts';
import { keep } from '../../server/records.ts';
import { flag, list, number, oneOf, optional, record, text, words, type Shape } from '../../server/shape.ts';
import { accountsByGroup, donation } from '../widgets/news.ts';

/** The networks that the settings know; links to others stay as they are. */
const networks = [SocialMediaType.Facebook, SocialMediaType.Twitter, SocialMediaType.Youtube];

const links = list(record({ id: number, socialMediaCategoryType: oneOf(...networks), urlLink: words(1000) })) as Shape<
  SocialMediaLinkItem[]
>;

const donationShape = record({
  header: words(255),
  subHeader: words(255),
  link: optional(text(255)),
  isActivate: flag,
  hasEmbedForm: flag,
  embedFormHtml: text(),
}) as unknown as Shape<Donation>;

let reminder: LinkedInSyncSchedule | null = { id: 1, key: '1', value: 'P6M' };

/** Whether members are asked at all to look at their profile. */
export const isReminding = (): boolean => reminder !== null;

/** What the platform shows members by itself. */
export function automaticWidgetRoutes({ admin }: Routes): void {
  admin.get('/GeneralSettings/SocialMedia', () => accountsByGroup[0]);
  admin.post('/GeneralSettings/SocialMedia', links, ({ body }) => {
    const others = accountsByGroup[0]!.filter((link) => !networks.includes(link.socialMediaCategoryType));
    const stored = [...accountsByGroup[0]!];
    accountsByGroup[0] = [...keep(stored, body), ...others];
    return true;
  });

  admin.get('/GeneralSettings/Donation', () => donation);
  for (const save of [admin.post, admin.put]) {
    save('/GeneralSettings/Donation', donationShape, ({ body }) => {
      Object.assign(donation, body, { id: donation.id });
      return true;
    });
  }

  admin.get('/user-profile-reminder-settings', () => reminder);
  admin.post('/user-profile-reminder-settings', (call) => {
    reminder = { id: 1, key: '1', value: duration(call) };
    return reminder.id;
  });
  admin.put('/user-profile-reminder-settings', (call) => {
    reminder = { id: 1, key: '1', value: duration(call) };
    return true;
  });
  admin.delete('/user-profile-reminder-settings', () => {
    const wasStored = isReminding();
    reminder = null;
    return wasStored;
  });
}

function duration({ query }: Call): string {
  const value = query['scheduleTimespan'] ?? '';
  if (!/^P([1-9]|[12]\d|30)[DWM]$/.test(value)) {
    throw new Failure(400, 'Choose a time between 1 and 30 days, weeks or months.');
  }
  return value;
}
