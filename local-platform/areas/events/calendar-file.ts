import { type Bare, bare } from '../../server/answers.ts';

export interface CalendarEntry {
  title: string;
  /** May hold markup. */
  description: string;
  /** "20240501T130000Z" */
  start: string;
  end: string;
  location: string | null;
  /** The e-mail address of whoever is invited. */
  guest?: string;
}

/** A file that calendars open. */
export function calendarFile({ title, description, start, end, location, guest }: CalendarEntry): Bare {
  const escape = (text: string): string => text.replace(/[\\,;]/g, '\\$&').replace(/\r?\n/g, '\\n');
  const lines = [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Larkmoor College//Community//EN',
    'BEGIN:VEVENT',
    `UID:${start}-${encodeURIComponent(title)}@larkmoor.example`,
    `DTSTAMP:${calendarTime(new Date())}`,
    `DTSTART:${start}`,
    `DTEND:${end}`,
    `SUMMARY:${escape(title)}`,
    `DESCRIPTION:${escape(textOf(description))}`,
    ...(location ? [`LOCATION:${escape(location)}`] : []),
    ...(guest ? [`ATTENDEE:mailto:${guest}`] : []),
    'END:VEVENT',
    'END:VCALENDAR',
  ];
  return bare(lines.join('\r\n'), 'text/calendar', 'Invitation.ics');
}

const signs: Record<string, string> = { nbsp: ' ', lt: '<', gt: '>', quot: '"', amp: '&' };

/** What markup says, with a line for each paragraph. */
const textOf = (markup: string): string =>
  markup
    .replace(/(<br\s*\/?>|<\/(p|div|li|h\d|td)>)\s*/gi, '\n')
    .replace(/<[^>]*>/g, '')
    .replace(/&(\w+);/g, (entity, name: string) => signs[name] ?? entity)
    .trim();

export const calendarTime = (date: Date): string => date.toISOString().replace(/[-:]|\.\d+/g, '');
