import { beginsWithDay, dayOf } from '../../core/dates/calendar-day';

/** The calendar day on which a milestone is due. It may come as it was written: "Tue Mar 05 2024". */
export const dueDay = (date: string): Date => (beginsWithDay(date) ? dayOf(date) : new Date(date));
