import { members } from '../../community/people.ts';
import { dayText } from '../../community/time.ts';
import { sendMail } from '../../outside/mail/mail.ts';
import { readCsv } from '../../server/csv.ts';
import type { Feature } from '../../server/feature.ts';
import { escapeHtml } from '../../server/page.ts';
import { date, optional, record } from '../../server/shape.ts';
import { ImportJob } from './import-job.ts';
import { mailTable } from './mail-table.ts';
import { checkMembers, heading, memberTable, takeMembers } from './member-table.ts';
import { texts } from './texts.ts';

type Day = string | null | undefined;

const day = optional(date);
const periods = record({
  dateFrom: day,
  dateTo: day,
  updatedFrom: day,
  updatedTo: day,
  lastLoggedInFrom: day,
  lastLoggedInTo: day,
});

const upload = new ImportJob();

/** The details of many members at once, as a file. */
export default {
  texts,
  routes({ admin }) {
    admin.get('/user/get-users-list-file', ({ me, query: { from, to } }) =>
      mailTable(me, 'The members', memberTable(members().filter(({ joined }) => isWithin(joined, from, to)))),
    );
    admin.post('/user/get-users-for-data-management', periods, ({ me, body }) => {
      const found = members().filter(
        ({ joined, updated }) =>
          isWithin(joined, body.dateFrom, body.dateTo) &&
          isWithin(updated, body.updatedFrom, body.updatedTo) &&
          // Whoever changes something is here.
          isWithin(updated, body.lastLoggedInFrom, body.lastLoggedInTo),
      );
      return mailTable(me, 'The members to edit', memberTable(found));
    });
    admin.post('/users-resources/upload', ({ me, files }) => {
      const rows = readCsv(files[0], heading.slice(0, 3));
      checkMembers(rows);
      return upload.run(rows.length, () => {
        const unknown = takeMembers(rows);
        const rest = unknown.length ? ` Nobody here has these addresses: ${escapeHtml(unknown.join(', '))}` : '';
        sendMail(me, 'The members are updated', `<p>${rows.length - unknown.length} members were updated.${rest}</p>`);
      });
    });
    admin.get('/users-resources/upload-status', () => upload.isRunning);
    admin.get('/users-resources/cancel-upload', () => upload.cancel());
  },
} satisfies Feature;

const isWithin = (moment: Date, from: Day, to: Day): boolean =>
  (!from || dayText(moment) >= from) && (!to || dayText(moment) <= to);
