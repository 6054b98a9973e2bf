import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DateAdapter } from '@angular/material/core';
import { MatDatepickerInput } from '@angular/material/datepicker';
import { By } from '@angular/platform-browser';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { LanguageService } from '../../core/translations/language.service';
import type { DateRange } from './date-range';
import { DateRangePickerComponent } from './date-range-picker.component';

const utc = (day: number) => new Date(Date.UTC(2024, 2, day));

describe('DateRangePickerComponent', () => {
  const show = (dateRange: DateRange) => {
    TestBed.configureTestingModule({
      providers: [
        {
          provide: LanguageService,
          useValue: { translate: (key: string) => key, currentCulture: signal('ar-SA') },
        },
        {
          provide: HorizontalSettingsService,
          useValue: { horizontalSettings: signal({ dateFormat: 'dd/MM/yyyy' }) },
        },
      ],
    });
    const fixture = TestBed.createComponent(DateRangePickerComponent);
    fixture.componentRef.setInput('dateRange', dateRange);
    fixture.detectChanges();
    const changed = vi.fn();
    fixture.componentInstance.dateRangeChanged.subscribe(changed);
    const element = fixture.nativeElement as HTMLElement;
    const fields = fixture.debugElement.queryAll(By.directive(MatDatepickerInput));
    const pick = (index: number, day: Date) => {
      const field = fields[index]!.injector.get(MatDatepickerInput<Date>);
      // As the calendar does when a day is clicked.
      field['_model']!.updateSelection(day, {});
      fixture.detectChanges();
    };
    return { changed, element, fixture, pick, allTime: element.querySelector<HTMLInputElement>('[type=checkbox]')! };
  };

  it('stores a picked day as midnight in UTC, in the record of its host', () => {
    const range: DateRange = { startDate: null, endDate: null };
    const { changed, element, pick, allTime } = show(range);
    expect([allTime.checked, allTime.disabled]).toEqual([true, true]);

    pick(0, new Date(2024, 2, 5, 23));
    expect(range).toEqual({ startDate: utc(5), endDate: null });
    expect(changed).toHaveBeenCalledExactlyOnceWith(range);
    expect(element.querySelector('input')!.value).toBe('05/03/2024');
    expect([allTime.checked, allTime.disabled]).toEqual([false, false]);
  });

  it('counts the months of the days that are picked, whatever the culture', () => {
    const { fixture } = show({ startDate: null, endDate: null });
    const field = fixture.debugElement.query(By.directive(MatDatepickerInput));
    const dates = field.injector.get<DateAdapter<Date>>(DateAdapter);
    expect(dates.getMonthNames('long')[0]).toBe('يناير');
  });

  it('accepts one and the same day, and refuses an end before the start', () => {
    const range: DateRange = { startDate: utc(5), endDate: utc(9) };
    const { changed, element, pick } = show(range);
    pick(1, new Date(2024, 2, 5));
    expect(range.endDate).toEqual(utc(5));

    pick(1, new Date(2024, 2, 4));
    expect(range.endDate).toEqual(utc(5));
    expect(changed).toHaveBeenCalledTimes(1);
    expect(element.textContent).toContain('invalidDateRangeEndDateOlder');
  });

  it('clears both days for all time, without an event', () => {
    const range: DateRange = { startDate: utc(5), endDate: utc(9) };
    const { changed, element, fixture, allTime } = show(range);
    allTime.click();
    fixture.detectChanges();
    expect(range).toEqual({ startDate: null, endDate: null });
    expect([...element.querySelectorAll('input')].map(({ value }) => value)).toEqual(['', '', 'on']);
    expect(changed).not.toHaveBeenCalled();
  });
});
