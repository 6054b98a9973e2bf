import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { UsersService } from '../member/users.service';
import type { HorizontalSettings } from '../settings/horizontal-settings';
import { HorizontalSettingsService } from '../settings/horizontal-settings.service';
import { LanguageService } from '../translations/language.service';
import type { DateValue } from './date-value';
import { ZnDateTimeService } from './zn-date-time.service';
import { eventually } from '../../testing/eventually';

describe('ZnDateTimeService', () => {
  const horizontalSettings = signal<HorizontalSettings | null>(null);
  const currentUser = signal<{ culture: string } | null>(null);
  const dayFirst = { dateFormat: 'dd/MM/yyyy', isMeridiemTimeFormat: false };
  const monthFirst = { dateFormat: 'MM/dd/yyyy', isMeridiemTimeFormat: true };
  let service: ZnDateTimeService;

  beforeEach(() => {
    currentUser.set({ culture: 'en-US' });
    horizontalSettings.set(dayFirst);
    TestBed.configureTestingModule({
      providers: [
        { provide: HorizontalSettingsService, useValue: { horizontalSettings } },
        { provide: UsersService, useValue: { currentUser } },
        {
          provide: LanguageService,
          useValue: {
            languages: signal([{ isDefault: true, culture: 'de-DE' }]),
            currentCulture: signal('fr-FR'),
            translate: (key: string) => key,
          },
        },
      ],
    });
    service = TestBed.inject(ZnDateTimeService);
  });

  it('writes dates in the order and with the clock of the platform', () => {
    expect(service.getFormattedDateTime('2024-03-05T14:07')).toBe('5 March, 2024, 14:07');
    horizontalSettings.set(monthFirst);
    expect(service.getFormattedDateTime('2024-03-05T14:07')).toBe('March 5, 2024, 02:07 PM');
    expect(service.getFormattedDate(null)).toBe('');
  });

  it.each([
    ['2026-12-28', '28 December, 2026'],
    ['12/28/2026', '12/28/2026'],
    [null, ''],
  ])('writes the day %s of a list as %s', (text, day) => expect(service.getFormattedDay(text)).toBe(day));

  it.each<[string, DateValue, string, string]>([
    ['2024-03-03', '2024-03-05', '3-5 March, 2024', 'March 3-5, 2024'],
    ['2024-03-03', '2024-03-03', '3 March, 2024', 'March 3, 2024'],
    ['2024-02-28', '2024-03-02', '28 February - 2 March, 2024', 'February 28 - March 2, 2024'],
    ['2024-12-30', '2025-01-02', '30 December, 2024 - 2 January, 2025', 'December 30, 2024 - January 2, 2025'],
    ['2024-12-30', null, '30 December, 2024', 'December 30, 2024'],
    ['2024-12-30', 'soon', '30 December, 2024', 'December 30, 2024'],
    ['soon', '2024-12-30', '', ''],
  ])('writes an event from %s to %s', (start, end, inDayFirst, inMonthFirst) => {
    expect(service.getStartToEndDateDurationForEvent(start, end)).toBe(inDayFirst);
    horizontalSettings.set(monthFirst);
    expect(service.getStartToEndDateDurationForEvent(start, end)).toBe(inMonthFirst);
  });

  it.each([
    ['fr-FR', '5 mars 2024', '5 mars', '3-5 mars 2024'],
    ['he-IL', '5 במרץ 2024', '5 במרץ', '3-5 במרץ 2024'],
    ['ja-JP', '2024年3月5日', '3月5日', '2024年3月3-5日'],
    ['pl-PL', '5 marca 2024', '5 marca', '3-5 marca 2024'],
  ])('writes a day in full as %s does, whatever the order of the platform', async (culture, day, inYear, days) => {
    currentUser.set({ culture });
    TestBed.tick();
    for (const settings of [dayFirst, monthFirst]) {
      horizontalSettings.set(settings);
      await eventually(() => expect(service.getFormattedDate('2024-03-05')).toBe(day));
      expect(service.getMonthNameAndDay('2024-03-05')).toBe(inYear);
      expect(service.getStartToEndDateDurationForEvent('2024-03-03', '2024-03-05')).toBe(days);
    }
  });

  it.each<[string, string, string, boolean?, boolean?]>([
    ['2024-01-01', '2024-12-21', '1 Year'],
    ['2023-01-01', '2024-12-01', '2 Years'],
    ['2024-01-01', '2024-01-29', '1 Month'],
    ['2024-01-01', '2024-01-11', '10 Days'],
    ['2024-01-01T00:00', '2024-01-01T22:50', '23 Hours', true],
    ['2024-01-01T00:00', '2024-01-01T01:30', '1.5 Hours', true],
    ['2024-01-01T00:00', '2024-01-01T01:30', '2 Hours', true, true],
    ['2024-01-01T00:00:00', '2024-01-01T00:00:20', '1 Minute', true, true],
    ['2024-01-02', '2024-01-01', '-'],
  ])('tells the span from %s to %s', (start, end, text, withHours, isRounded) =>
    expect(service.getFormattedTimeSpan(start, end, withHours, isRounded)).toBe(text),
  );

  it('does not repeat the number in Hebrew', () => {
    currentUser.set({ culture: 'he-IL' });
    expect(service.getAge(new Date(Date.now() - 2 * 86_400_000))).toBe('לפני יומיים');
  });

  it('speaks the language of the member, of the platform, or the one that a visitor chose', async () => {
    for (const [user, month] of [
      [{ culture: 'pt-BR' }, 'março'],
      [{ culture: 'xx-XX' }, 'März'],
      [null, 'mars'],
    ] as const) {
      currentUser.set(user);
      TestBed.tick();
      await eventually(() => expect(service.getMonthNameAndYear('2024-03-05')).toBe(`${month} 2024`));
    }
  });
});
