/*
 * Decides who gets the digest and when the next one goes out. Both answers are worked out on each
 * call from the one `schedule` object, which the administrators' routes change in place, and from
 * the members, lists and sent mails of that moment. Since the last date is read from the sent
 * mails, a digest sent by hand also pushes back the next one.
 */
import { ZnUserNotificationSettingType } from '../../../src/core/notifications/zn-user-notification-setting-type.ts';
import { DigestFrequency, type DigestScheduleDto } from '../../../src/mail/model/digest.ts';
import { EmailMessageType } from '../../../src/mail/model/email-message-type.ts';
import { SendToType } from '../../../src/mail/model/send-to-type.ts';
import { members } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { ago, dayText } from '../../community/time.ts';
import { sentMails } from '../admin-mail/sent-mails.ts';
import { listsOf, peopleOn } from '../mailing-lists/mailing-lists.ts';
import { horizontalSettings } from '../platform-settings/platform.ts';
import { prepopulated } from '../prepopulated/prepopulated.ts';
import { wantsMail } from '../user-settings/notification-settings.ts';

const DAY = 86_400_000;
/** Some clocks differ by half an hour, or a quarter. */
const QUARTER = DAY / 96;

/** The last digest before this server started. */
export const firstDigest = ago(3, 7);

export const schedule: DigestScheduleDto = {
  sendTo: SendToType.Registered,
  mailingListIds: null,
  affiliations: [1, 2, 3, 4],
  replyEmailAddress: horizontalSettings.email ?? '',
  frequency: DigestFrequency.Weekly,
  day: firstDigest.getUTCDay(),
  hour: '07:00:00',
  timeZone: horizontalSettings.timeZoneId ?? '',
  sendToPrepopWithoutAffiliation: false,
};

/** Members who do not want the digest do not get it. */
export function recipients(): Person[] {
  const { sendTo, mailingListIds, affiliations, sendToPrepopWithoutAffiliation } = schedule;
  const isChosen = ({ userTypeIds }: Person): boolean => userTypeIds.some((id) => affiliations?.includes(id));
  // People who have not registered need an e-mail address. Those without any user type match no
  // affiliation, so they come along only when the flag says so.
  const expected = prepopulated.filter(
    (person) => person.email && (isChosen(person) || (sendToPrepopWithoutAffiliation && !person.userTypeIds.length)),
  );
  // Functions, so that only the chosen group is gathered. Mailing lists are taken as they are,
  // without a look at the affiliations.
  const people: Record<SendToType, () => Person[]> = {
    [SendToType.Registered]: () => members().filter(isChosen),
    [SendToType.Prepopulated]: () => expected,
    [SendToType.Both]: () => [...members().filter(isChosen), ...expected],
    [SendToType.MailingList]: () =>
      listsOf(0)
        .filter(({ id }) => mailingListIds?.includes(id))
        .flatMap(peopleOn),
  };
  // Somebody on two of the chosen lists is the same object twice, and the set leaves one.
  return [...new Set(people[sendTo]())].filter((person) =>
    wantsMail(person, ZnUserNotificationSettingType.ActivityDigest),
  );
}

/**
 * In days. The zero only completes the record, as `nextDate` returns before it would use it.
 */
const distances: Record<DigestFrequency, number> = {
  [DigestFrequency.Never]: 0,
  [DigestFrequency.Weekly]: 7,
  [DigestFrequency.Bimonthly]: 14,
  [DigestFrequency.Monthly]: 28,
};

/** When a digest went out last. */
const lastDate = (): number =>
  Math.max(...sentMails.filter(({ type }) => type === EmailMessageType.Newsletter).map(({ sentDate }) => +sentDate));

export const wasSentToday = (): boolean => dayText(new Date(lastDate())) === dayText(new Date());

/** The first chosen hour, by the clocks of the time zone, that is far enough from the last digest. */
export function nextDate(): Date | null {
  const { frequency, day, hour, timeZone } = schedule;
  if (frequency === DigestFrequency.Never) {
    return null;
  }
  // With `h23` midnight reads 00:00, as in the saved hours, and not 24:00.
  const clock = new Intl.DateTimeFormat('en-GB', {
    timeZone,
    weekday: 'long',
    hour: '2-digit',
    minute: '2-digit',
    hourCycle: 'h23',
  });
  const wanted = `${weekdays[day]} ${hour.slice(0, 5)}`;
  // One day less than the full distance, because a digest leaves slightly after its hour. Sent on
  // Monday at 07:00:20, a weekly one may come again from Sunday 07:00:20, so the next Monday at
  // 07:00 is found; seven full days would just miss it and lose a week.
  const earliest = Math.max(Date.now() + 1, lastDate() + (distances[frequency] - 1) * DAY);
  let time = Math.ceil(earliest / QUARTER) * QUARTER;
  // Walks on in quarters of an hour until the local clock shows the wanted day and time, which
  // leaves time zones and summer time to `Intl`. A week has 672 such steps. The texts must be
  // exactly alike, for instance 'Monday 07:00'.
  while (clock.format(time) !== wanted) {
    time += QUARTER;
  }
  return new Date(time);
}

/**
 * Sunday is 0, as in `getUTCDay`, and the names are spelled as the British English format above
 * writes them.
 */
const weekdays = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];
