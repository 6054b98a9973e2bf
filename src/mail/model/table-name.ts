import { dayjs } from '../../core/dates/dayjs';

/** The name of a table that is saved now. */
export const tableName = (start: string): string => `${start}${dayjs().format('YYYY-MM-DD_HH-mm')}.csv`;
