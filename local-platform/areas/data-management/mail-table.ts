import type { Person } from '../../community/person.ts';
import { sendMail } from '../../outside/mail/mail.ts';
import type { Bare } from '../../server/answers.ts';
import { storeFile } from '../../server/uploads.ts';

/** Sends a table as a file: long ones take too long to wait for. */
export function mailTable(to: Person, subject: string, { value, fileName: name = 'list.csv' }: Bare): boolean {
  const address = storeFile({ field: 'table', name, type: 'text/csv', bytes: Buffer.from(String(value)) });
  sendMail(to, subject, `<p>Here is the list that you asked for: <a href="${address}">${name}</a></p>`);
  return true;
}
