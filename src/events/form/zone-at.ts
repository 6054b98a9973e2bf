import { dayjs } from '../../core/dates/dayjs';
import { fixDisplayTimeZone } from '../model/event-zone';

/**
 * The offset of a zone while its clocks show the given time: "UTC+1" for a summer's day in London. Nothing for a zone
 * that this browser does not know.
 */
export function zoneAt(zoneId: string, wallClock: string): string | null {
  try {
    return fixDisplayTimeZone(`UTC${dayjs.tz(wallClock, zoneId).format('Z')}`);
  } catch {
    return null;
  }
}
