/*
 * Lists the messages between members for administrators, as data and as a CSV file. Both routes
 * read through messagesIn, which keeps to a period and joins each message with the names, user
 * types and mentoring status of the two people. The file can be narrowed further by user type and
 * by mentoring relationship. Loading this module also writes the conversations of mentoring pairs,
 * so they are there before a route is called.
 */
import type { SafeGuardingMessage } from '../../../../src/analytics/safe-guarding/safe-guarding-message.ts';
import { RequestStatus } from '../../../../src/profile/model/request-status.ts';
import { statusBetween } from '../../../community/mentoring/relationships.ts';
import { fullName, personById } from '../../../community/people.ts';
import { bare } from '../../../server/answers.ts';
import { csv } from '../../../server/csv.ts';
import type { Feature } from '../../../server/feature.ts';
import { date, flag, list, number, record } from '../../../server/shape.ts';
import { allMessages } from '../../messages/conversations.ts';
import { userTypes } from '../../platform-settings/user-types.ts';
import { tableOf } from '../add-report.ts';
import { isWithin, type Period, periodOf } from '../over-time.ts';
import { writeMentoringTalks } from './mentoring-talks.ts';

writeMentoringTalks();

/**
 * The body carries the period along with the filters, so it can be passed to messagesIn as it is.
 */
const filters = record({ from: date, to: date, affiliations: list(number), mentoringRelationshipOnly: flag });
const columns = {
  fromName: 'From',
  toName: 'To',
  formattedDateOnly: 'Date',
  formattedTimeOnly: 'Time',
  message: 'Message',
};

/** What members write to each other, for those who have to keep them safe. */
export default {
  routes({ admin }) {
    admin.get('/analytics/safe-guarding/messages', ({ query }) => bare(messagesIn(periodOf(query))));
    admin.post('/analytics/safe-guarding/messages/csv', filters, ({ body }) => {
      // Choosing all user types turns that filter off, so messages between members without a type
      // stay in too.
      const isEverybody = userTypes.every(({ id }) => body.affiliations.includes(id));
      // It is enough if the sender or the receiver has a chosen type. The ids arrive as joined
      // text and are split and made numbers again for the comparison. Each tag in a message
      // becomes a space, so that the words of neighbouring paragraphs do not run together.
      const rows = messagesIn(body)
        .filter(({ hasMentoringRelationship }) => hasMentoringRelationship || !body.mentoringRelationshipOnly)
        .filter(
          ({ senderAffiliations, receiverAffiliations }) =>
            isEverybody ||
            `${senderAffiliations},${receiverAffiliations}`.split(',').some((id) => body.affiliations.includes(+id)),
        )
        .map(({ message, ...row }) => ({ ...row, message: message.replace(/<[^>]*>/g, ' ') }));
      return csv('safe-guarding.csv', tableOf(rows, columns));
    });
  },
} satisfies Feature;

/**
 * In UTC, to agree with the time of day, which is cut straight from the ISO text.
 */
const day = new Intl.DateTimeFormat('en-GB', { dateStyle: 'medium', timeZone: 'UTC' });

/** The latest first. */
function messagesIn(period: Period): SafeGuardingMessage[] {
  // Entries with neither text nor attachments are dropped, such as the calls that
  // writeMentoringTalks adds. ISO times sort correctly as text. A message that has only
  // attachments shows their names, joined by commas.
  return allMessages()
    .filter(({ time, text, attachments }) => isWithin(period, time) && (text || attachments.length))
    .sort((a, b) => b.time.localeCompare(a.time))
    .map(({ fromId, toId, time, text, attachments }) => {
      const [sender, receiver] = [personById(fromId), personById(toId)];
      return {
        fromName: fullName(sender),
        senderUserId: fromId,
        toName: fullName(receiver),
        receiverUserId: toId,
        date: time,
        formattedDateOnly: day.format(new Date(time)),
        formattedTimeOnly: time.slice(11, 16),
        message: text ?? attachments.map(({ name }) => name).join(', '),
        senderAffiliations: sender.userTypeIds.join(),
        receiverAffiliations: receiver.userTypeIds.join(),
        hasMentoringRelationship: statusBetween(fromId, toId) === RequestStatus.Current,
      };
    });
}
