/*
 * Reports how many video calls members held and how long they lasted. Calls are found among the
 * messages, as those that have an end, and are gathered by day. The overview adds up the same days
 * that the list shows, so for one period the two agree.
 */
import type {
  VirtualChatDay,
  VirtualChatOverview,
} from '../../../../src/analytics/virtual-chat/virtual-chat-figures.ts';
import { dayText } from '../../../community/time.ts';
import type { Feature } from '../../../server/feature.ts';
import { allMessages } from '../../messages/conversations.ts';
import { addReport } from '../add-report.ts';
import { isWithin, type Period, periodOf } from '../over-time.ts';

/**
 * The keys are the fields of a day as callsByDay returns them.
 */
const columns = { date: 'Date', numberOfChats: 'Calls', totalMinutes: 'Minutes' };

/** The video calls between members that took place. */
export default {
  routes({ admin }) {
    addReport(admin, '/analytics/virtual-chat/overview', ({ query }) => overviewOf(callsByDay(periodOf(query))));
    addReport(admin, '/analytics/virtual-chat/calls', ({ query }) => callsByDay(periodOf(query)), {
      csvPath: '/analytics/virtual-chat/csv',
      columns,
    });
  },
} satisfies Feature;

const overviewOf = (days: readonly VirtualChatDay[]): VirtualChatOverview => ({
  numberOfChats: days.reduce((sum, { numberOfChats }) => sum + numberOfChats, 0),
  totalMinutes: days.reduce((sum, { totalMinutes }) => sum + totalMinutes, 0),
});

/** Every day of the period, also those without a call. */
function callsByDay(period: Period): VirtualChatDay[] {
  // Length is rounded for each call before anything is added up, and is at least one minute: 20
  // seconds count as 1, 90 seconds as 2. A call belongs to the day on which it began, even if it
  // ended after midnight.
  const calls = allMessages().flatMap(({ time, ended }) =>
    ended && isWithin(period, time)
      ? [{ date: time.slice(0, 10), minutes: Math.max(1, Math.round((Date.parse(ended) - Date.parse(time)) / 60_000)) }]
      : [],
  );
  const days: VirtualChatDay[] = [];
  // Steps through the days in UTC and includes the last one. The same date object is moved on each
  // time, so its text is taken anew and the object itself is not kept.
  for (const day = new Date(period.from); dayText(day) <= period.to; day.setUTCDate(day.getUTCDate() + 1)) {
    const held = calls.filter(({ date }) => date === dayText(day));
    days.push({
      date: dayText(day),
      numberOfChats: held.length,
      totalMinutes: held.reduce((sum, { minutes }) => sum + minutes, 0),
    });
  }
  return days;
}
