import { computed, effect, inject, Injectable, type Provider } from '@angular/core';
import { DateAdapter, MAT_DATE_FORMATS, MAT_NATIVE_DATE_FORMATS, NativeDateAdapter } from '@angular/material/core';
import { MatDatepickerIntl } from '@angular/material/datepicker';
import { DateHelper } from '../../core/dates/date-helper';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { LanguageService } from '../../core/translations/language.service';

/** Calendars speak the member's language; their fields write a day as the platform does. */
@Injectable()
class PlatformDateAdapter extends NativeDateAdapter {
  private readonly horizontalSettings = inject(HorizontalSettingsService).horizontalSettings;
  private readonly languageService = inject(LanguageService);
  private readonly fieldFormat = computed(
    () => new Intl.DateTimeFormat(DateHelper.setLocaleByDateFormat(this.horizontalSettings()?.dateFormat)),
  );

  constructor() {
    super();
    effect(() => {
      this.fieldFormat();
      // Some cultures count their months differently, but the days that are picked are Gregorian ones.
      this.setLocale(new Intl.Locale(this.languageService.currentCulture(), { calendar: 'gregory' }).toString());
    });
  }

  override format(date: Date, displayFormat: object): string {
    return displayFormat === MAT_NATIVE_DATE_FORMATS.display.dateInput
      ? this.fieldFormat().format(date)
      : super.format(date, displayFormat);
  }

  /** Reads a typed day in the order in which the field writes it. */
  override parse(typed: string): Date | null {
    if (!typed) {
      return null;
    }
    const [, first, second, year] = /^\s*(\d{1,2})\D(\d{1,2})\D(\d{4})\s*$/.exec(typed) ?? [];
    const isDayFirst = this.fieldFormat().formatToParts()[0]?.type === 'day';
    const [day, month] = (isDayFirst ? [first, second] : [second, first]).map(Number);
    const date = new Date(Number(year), month! - 1, day);
    return date.getMonth() === month! - 1 ? date : this.invalid();
  }
}

/** The words of the calendar in the member's language. */
@Injectable()
class CalendarTexts extends MatDatepickerIntl {
  constructor() {
    super();
    const languageService = inject(LanguageService);
    effect(() => {
      this.calendarLabel = this.openCalendarLabel = languageService.translate('calendar');
      this.closeCalendarLabel = languageService.translate('close');
      this.prevMonthLabel = this.prevYearLabel = this.prevMultiYearLabel = languageService.translate('previous');
      this.nextMonthLabel = this.nextYearLabel = this.nextMultiYearLabel = languageService.translate('next');
      this.switchToMonthViewLabel = languageService.translate('Day');
      this.switchToMultiYearViewLabel = `${languageService.translate('Month')}, ${languageService.translate('Year')}`;
      this.changes.next();
    });
  }
}

/** For components with date pickers. */
export function providePlatformDates(): Provider[] {
  return [
    { provide: DateAdapter, useClass: PlatformDateAdapter },
    { provide: MAT_DATE_FORMATS, useValue: MAT_NATIVE_DATE_FORMATS },
    { provide: MatDatepickerIntl, useClass: CalendarTexts },
  ];
}
