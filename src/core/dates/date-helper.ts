import { dayjs } from './dayjs';
import { PeriodType } from './period-type';

/** A relative time span, such as three weeks. */
export interface Period {
  periodTime: number;
  periodType: PeriodType;
}

/** Turns dates into what the back end, pickers and labels need. */
export class DateHelper {
  /** Midnight in UTC of the day that the date shows here. */
  static toUtcDate(value: unknown): Date | null {
    return value instanceof Date ? new Date(Date.UTC(value.getFullYear(), value.getMonth(), value.getDate())) : null;
  }

  /** Pickers show local days: this lets them show the day in UTC. */
  static getLocalDateForDatePicker(value: unknown): Date | undefined {
    return value instanceof Date
      ? new Date(
          value.getUTCFullYear(),
          value.getUTCMonth(),
          value.getUTCDate(),
          value.getUTCHours(),
          value.getUTCMinutes(),
        )
      : undefined;
  }

  /** "Asia/Kolkata (UTC+05:30)" or the offset alone. An unknown zone gives that of the device. */
  static displayableTimeZoneFromId(zoneId: string, offsetOnly = false, atDate: Date | null = null): string {
    const date = dayjs(atDate ?? undefined);
    let zone = zoneId;
    let offset: string;
    try {
      offset = date.tz(zone).format('Z');
    } catch {
      zone = dayjs.tz.guess();
      offset = date.format('Z');
    }
    return offsetOnly ? `UTC${offset}` : `${zone} (UTC${offset})`;
  }

  /** "P3W" */
  static getTimeSpan({ periodTime, periodType }: Period): string {
    return `P${periodTime}${PeriodType[periodType][0]}`;
  }

  static getPeriodTimeAndType(duration: string | null | undefined): Period | null {
    const [, time, letter] = /P(-?\d+)([DWM])/.exec(duration ?? '') ?? [];
    return letter ? { periodTime: Number(time), periodType: 'DWM'.indexOf(letter) } : null;
  }

  static periodTypeToTranslationKey(type: PeriodType): string {
    return `numberOf${PeriodType[type]}`;
  }

  /** The culture in which inputs show a date as the platform does. */
  static setLocaleByDateFormat(dateFormat: string | null | undefined): 'en-GB' | 'en-US' {
    return dateFormat?.toLowerCase() === 'dd/mm/yyyy' ? 'en-GB' : 'en-US';
  }
}
