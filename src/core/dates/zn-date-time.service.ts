import { computed, effect, inject, Service, signal } from '@angular/core';
import type { Dayjs } from 'dayjs';
import { UsersService } from '../member/users.service';
import { HorizontalSettingsService } from '../settings/horizontal-settings.service';
import { LanguageService } from '../translations/language.service';
import { beginsWithDay, dayOf } from './calendar-day';
import { cultureLocales } from './culture-locales';
import type { DateValue } from './date-value';
import { dayjs } from './dayjs';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/**
 * Writes dates in the platform's order and clock and in the member's language. What it answers follows the settings
 * and the language, so views that call it show the change.
 */
@Service()
export class ZnDateTimeService {
  private readonly usersService = inject(UsersService);
  private readonly languageService = inject(LanguageService);
  private readonly settings = inject(HorizontalSettingsService).horizontalSettings;

  private readonly culture = computed(() => {
    const user = this.usersService.currentUser();
    // The community may have switched off the language that a member has chosen.
    const readsOther = user?.sharedLanguageId && user.sharedLanguageId !== this.languageService.currentLanguage();
    return [
      // A visitor has no culture of their own, but may have chosen a language.
      (readsOther ? null : user?.culture) ?? this.languageService.currentCulture(),
      this.languageService.languages().find(({ isDefault }) => isDefault)?.culture,
      globalThis.navigator?.languages?.[0] ?? globalThis.navigator?.language,
    ].find((culture) => culture && Object.hasOwn(cultureLocales, culture));
  });
  private readonly loadedLocale = signal('en');
  private readonly isDayFirst = computed(() => this.settings()?.dateFormat?.startsWith('dd/') ?? false);
  /** How a language writes a day in full: "22 décembre 2026". English has two orders, and the platform chooses one. */
  private readonly ownDateFormat = computed(() =>
    this.loadedLocale().startsWith('en') ? undefined : dayjs.Ls[this.loadedLocale()]?.formats.LL,
  );

  constructor() {
    effect(() => void this.loadLocale(this.culture()));
  }

  get horizontalMonthDayFormat(): string {
    const [withoutYear] = /[DM].*[DM]\S*/.exec(this.ownDateFormat() ?? '') ?? [];
    return withoutYear ?? (this.isDayFirst() ? 'D MMMM' : 'MMMM D');
  }

  get horizontalDateFormat(): string {
    return this.ownDateFormat() ?? `${this.horizontalMonthDayFormat}, YYYY`;
  }

  get horizontalTimeFormat(): string {
    return this.settings()?.isMeridiemTimeFormat ? 'hh:mm A' : 'HH:mm';
  }

  get horizontalDateTimeFormat(): string {
    return `${this.horizontalDateFormat}, ${this.horizontalTimeFormat}`;
  }

  getMonthNameAndYear(date: DateValue): string {
    return this.getLocaleDateTimeByFormat(date, 'MMMM YYYY');
  }

  getMonthNameAndDay(date: DateValue): string {
    return this.getLocaleDateTimeByFormat(date, this.horizontalMonthDayFormat);
  }

  getFormattedDate(date: DateValue): string {
    return this.getLocaleDateTimeByFormat(date, this.horizontalDateFormat);
  }

  /** For days that lists and reports hold as texts. One in another form stays as it is. */
  getFormattedDay(text: string | null | undefined): string {
    return text && beginsWithDay(text) ? this.getFormattedDate(dayOf(text)) : (text ?? '');
  }

  getFormattedDateCustom(date: DateValue, format: string): string {
    return this.getLocaleDateTimeByFormat(date, format);
  }

  getFormattedTime(date: DateValue): string {
    return this.getLocaleDateTimeByFormat(date, this.horizontalTimeFormat);
  }

  getFormattedDateTime(date: DateValue): string {
    return this.getLocaleDateTimeByFormat(date, this.horizontalDateTimeFormat);
  }

  getFormattedDateTimeUtc(date: DateValue): string {
    return this.getLocaleDateTimeUtcByFormat(date, this.horizontalDateTimeFormat);
  }

  getLocaleDateTimeByFormat(date: DateValue, format: string): string {
    return date ? this.format(dayjs(date), format) : '';
  }

  getLocaleDateTimeUtcByFormat(date: DateValue, format: string): string {
    return date ? this.format(dayjs.utc(date), format) : '';
  }

  /** "June 2019 - Present" */
  getStartToEndDateDurationForJob(start: DateValue, end?: DateValue): string {
    return start
      ? `${this.getMonthNameAndYear(start)} - ${this.getMonthNameAndYear(end) || this.languageService.translate('Present')}`
      : '';
  }

  /** Says what both dates share only once: "3-5 March, 2024". */
  getStartToEndDateDurationForEvent(start: DateValue, end?: DateValue): string {
    const [first, last] = [dayjs(start), dayjs(end)];
    if (!start || !end || !first.isValid() || !last.isValid() || first.isSame(last, 'day')) {
      return this.getFormattedDate(start);
    }
    if (!first.isSame(last, 'year')) {
      return `${this.getFormattedDate(start)} - ${this.getFormattedDate(end)}`;
    }
    if (!first.isSame(last, 'month')) {
      return `${this.getMonthNameAndDay(start)} - ${this.getFormattedDate(end)}`;
    }
    // Some languages write a month otherwise beside its day, which must be there as such.
    return this.getLocaleDateTimeByFormat(end, this.horizontalDateFormat.replace('D', `[${first.date()}-]D`));
  }

  getEventDatesWithCustomFormat(start: DateValue, end?: DateValue): string {
    return this.getStartToEndDateDurationForEvent(start, end);
  }

  getStartToEndTimeDurationForEvent(start: DateValue, end?: DateValue): string {
    const [from, to] = [this.getFormattedDateTime(start), this.getFormattedDateTime(end)];
    return from && to ? `${from} - ${to}` : from;
  }

  /** How long something lasts, to the half of its unit: "1.5 Hours", "3 Months". */
  getFormattedTimeSpan(start: DateValue, end?: DateValue, withHours = false, isRounded = false): string {
    const span = start ? dayjs.utc(end ?? undefined).diff(dayjs.utc(start)) : -1;
    if (!(span >= 0)) {
      return '-';
    }
    const [unit, value] = this.unitOf(span, withHours);
    const half = this.roundToHalf(value);
    const count = isRounded ? Math.round(half) : half;
    return `${count} ${this.languageService.translate(count === 1 ? unit : `${unit}s`)}`;
  }

  /** How long ago that was, in whole numbers: "3 hours ago", in the words and the order of the language. */
  getAge(date: DateValue): string {
    const [unit, value] = this.unitOf(Math.max(0, dayjs.utc().diff(dayjs.utc(date))), true);
    const name = unit.toLowerCase() as Intl.RelativeTimeFormatUnit;
    // In Hebrew browsers add the number to words that say it already: "לפני יומיים (2)".
    return new Intl.RelativeTimeFormat(this.culture()).format(-Math.round(value), name).replace(/ \(\d\)$/, '');
  }

  /** The day and month, then the year unless it is the current one. Ends in a blank, so that a time can follow. */
  displayByPlatformDateFormat(date: DateValue): string {
    const year = dayjs(date).isSame(dayjs(), 'year') ? '' : 'YYYY ';
    return this.getLocaleDateTimeByFormat(date, `${this.horizontalMonthDayFormat} ${year}`);
  }

  displayByPlatformTimeFormat(date: DateValue): string {
    return this.getFormattedTime(date);
  }

  roundToHalf(value: number): number {
    return Math.round(value * 2) / 2;
  }

  private format(date: Dayjs, format: string): string {
    return date.isValid() ? date.locale(this.loadedLocale()).format(format) : '';
  }

  private async loadLocale(culture: string | undefined): Promise<void> {
    const [locale, load] = cultureLocales[culture ?? ''] ?? ['en'];
    await load?.();
    if (culture === this.culture()) {
      this.loadedLocale.set(locale);
    }
  }

  private unitOf(span: number, withHours: boolean): [unit: string, value: number] {
    const days = span / DAY;
    if (days >= 355) {
      return ['Year', Math.max(1, days / 365.25)];
    }
    if (days >= 28) {
      return ['Month', Math.max(1, days / 30.4375)];
    }
    if (!withHours || span >= 23 * HOUR) {
      return ['Day', days];
    }
    return span >= HOUR ? ['Hour', span / HOUR] : ['Minute', span / MINUTE];
  }
}
