import { isNativeApp } from '../device/native-app';
import { BrowserHelper } from '../helpers/browser-helper';
import type { DateValue } from './date-value';
import { dayjs } from './dayjs';
import { PeriodType } from './period-type';

/** A relative time span, such as three weeks. */
export interface Period {
  periodTime: number;
  periodType: PeriodType;
}

/** Turns dates into what the back end, pickers and labels need. */
export class DateHelper {
  /** A text without a zone is read as UTC; a date gives the moment at which a clock in UTC shows the same. */
  static toUtc(value: DateValue): Date | null {
    if (typeof value === 'string') {
      return dayjs.utc(value).toDate();
    }
    return value instanceof Date ? dayjs(value).utc(true).millisecond(0).toDate() : null;
  }

  /** Midnight in UTC of the day that the date shows here. */
  static toUtcDate(value: unknown): Date | null {
    return value instanceof Date ? new Date(Date.UTC(value.getFullYear(), value.getMonth(), value.getDate())) : null;
  }

  /** Pickers show local days: this lets them show the day in UTC. */
  static getLocalDateForDatePicker(value: unknown): Date | undefined {
    return value instanceof Date ? new Date(value.getTime() + value.getTimezoneOffset() * 60_000) : undefined;
  }

  static ToNullableDate(value: string | number | Date | null | undefined): Date | null {
    return value ? new Date(value) : null;
  }

  /** "20240305T070809" */
  static getTimestamp(date: Date, separator = ''): string {
    return dayjs(date)
      .format('YYYYMMDD HHmmss')
      .replace(' ', () => separator);
  }

  /** The current time for a missing text. */
  static iso8601ToDate(text: string | null | undefined): Date {
    return text ? new Date(this.mapTimeForSafari(text)) : new Date();
  }

  /** Some phones read only the form of dates that mails have. */
  static mapTimeForSafari(text: string): string {
    return BrowserHelper.isSafariOrMobileChrome || (BrowserHelper.isIos && isNativeApp())
      ? dayjs(text).toDate().toUTCString()
      : text;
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

  /** In minutes, now. Fails for an unknown zone. */
  static getUtcOffset(zoneId: string): number {
    return dayjs().tz(zoneId).utcOffset();
  }

  static to2digit(value: number): string {
    return String(value).padStart(2, '0').slice(-2);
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
