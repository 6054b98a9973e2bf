/*
 * Gives administrators the routes to read, edit, preview, send and schedule the digest, and runs
 * the timer that sends it when it is due. Saving changes the shared `digest` and `schedule`
 * objects in place, so digest.ts and schedule.ts work with the new values at once. The next date
 * is never saved but worked out from the schedule and the sent mails whenever it is asked for.
 */
import { TimeZoneNames } from '../../../src/core/calendar/time-zone-names.ts';
import {
  type DigestDto,
  DigestFrequency,
  type DigestScheduleDto,
  type DigestSections,
  DigestSectionType,
} from '../../../src/mail/model/digest.ts';
import { SendToType } from '../../../src/mail/model/send-to-type.ts';
import type { LocalMessages } from '../../../src/shared/messages/local-message.ts';
import { Failure } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { email, flag, kindOf, list, number, oneOf, optional, record, text, whole } from '../../server/shape.ts';
import { storePicture } from '../../server/uploads.ts';
import { languages } from '../platform-settings/languages.ts';
import { digest, sendDigest, sendPreview } from './digest.ts';
import { nextDate, recipients, schedule, wasSentToday } from './schedule.ts';
import { texts } from './texts.ts';

const MINUTE = 60_000;
const MOST_LISTS = 10;

/**
 * From '00:00:00' to '23:00:00': a digest can only be set to a full hour, and `nextDate` compares
 * the first five characters.
 */
const hours = Array.from({ length: 24 }, (_, hour) => `${String(hour).padStart(2, '0')}:00:00`);

const scheduleToSave = record<Omit<DigestScheduleDto, 'nextDigestDate'>>({
  sendTo: kindOf<SendToType>(SendToType),
  mailingListIds: optional(list(number)) as never,
  affiliations: optional(list(number)) as never,
  // An empty reply address is allowed; anything else must pass as an e-mail address.
  replyEmailAddress: (value, name) => (value === '' ? '' : email(value, name)),
  frequency: kindOf<DigestFrequency>(DigestFrequency),
  day: oneOf(0, 1, 2, 3, 4, 5, 6),
  hour: oneOf(...hours),
  timeZone: oneOf(...TimeZoneNames),
  sendToPrepopWithoutAffiliation: flag,
});

/** The e-mail that tells everybody what has happened. */
export default {
  texts,
  routes({ admin }) {
    admin.get('/digests', (): DigestDto => ({
      ...digest,
      sectionsEnabled: Object.fromEntries(
        Object.entries(digest.sectionsEnabled).map(([type, isOn]) => {
          // Sections are kept under their enum numbers but answered under names that begin in
          // lower case: RecentlyJoinedMembers becomes recentlyJoinedMembers.
          const name = DigestSectionType[Number(type)]!;
          return [name.charAt(0).toLowerCase() + name.slice(1), isOn];
        }),
      ),
      isBeePluginEnabled: true,
      isDigestBannerSeparated: true,
      nextDigestDate: nextDate()?.toISOString() ?? null,
    }));
    admin.get('/digests/bee-token', () => 'local');
    admin.post(
      '/digests',
      record({
        translatedMessageWithTitle: whole<LocalMessages>(),
        imageUrl: optional(text(1000)),
        sectionsEnabled: whole<DigestSections>(),
      }),
      ({ body: { translatedMessageWithTitle, imageUrl = null, sectionsEnabled } }) => {
        const { sharedLanguageId, title } = languages.find(({ isDefault }) => isDefault)!;
        // `storyIn` falls back to the default language, so that one may not lack a subject. Other
        // languages may.
        if (!translatedMessageWithTitle[sharedLanguageId]?.title.trim()) {
          throw new Failure(400, `The digest needs a subject in ${title}.`);
        }
        Object.assign(digest, { translatedMessageWithTitle, imageUrl });
        keepSections(sectionsEnabled);
        return true;
      },
    );
    admin.put('/digests/sections', whole<DigestSections>(), ({ body }) => keepSections(body));
    admin.post('/digests/banner', ({ files }) => storePicture(files[0]));
    admin.post('/digests/preview', ({ body, me, languageId }) => {
      const addresses = list(email)(body ?? [], 'addresses');
      // Without addresses the preview goes to the administrator who asks for it.
      return sendPreview(addresses.length ? addresses : [me.email], me.firstName, languageId);
    });
    admin.post('/digests/send-now', () => sendDigest());
    admin.get('/digests/schedule', () => ({ ...schedule, nextDigestDate: nextDate()?.toISOString() ?? null }));
    admin.post('/digests/schedule', scheduleToSave, ({ body }) => {
      // The length is checked as well as the list, since null and an empty list both mean that
      // nothing was chosen.
      if (body.sendTo === SendToType.MailingList && !(body.mailingListIds?.length ?? 0)) {
        throw new Failure(400, 'Choose a mailing list.');
      }
      if ((body.mailingListIds?.length ?? 0) > MOST_LISTS) {
        throw new Failure(400, `The digest can go to ${MOST_LISTS} mailing lists.`);
      }
      Object.assign(schedule, body);
      return nextDate()?.toISOString() ?? null;
    });
    admin.get('/digests/mail-already-sent-today', () => schedule.sendTo === SendToType.MailingList && wasSentToday());

    // The date is remembered between ticks because `nextDate` only gives moments still to come:
    // asked afresh, it would never be due. After a sending it moves on, as the new mail then
    // counts as the last one. A changed schedule is taken up at the next tick.
    let due = nextDate();
    setInterval(() => {
      // `sendDigest` throws when there is nobody to reach, which must not happen inside a timer.
      // Such a date simply passes. The `unref` below lets the process end although the timer still
      // runs.
      if (due && due.getTime() <= Date.now() && recipients().length) {
        sendDigest();
      }
      due = nextDate();
    }, MINUTE).unref();
  },
} satisfies Feature;

function keepSections(sections: DigestSections): true {
  // Sections that were not sent keep their setting.
  digest.sectionsEnabled = { ...digest.sectionsEnabled, ...sections };
  return true;
}
