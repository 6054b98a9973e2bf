/*
 * Types a day into the rendered form as text and follows it to the request. A readable day enables
 * the submit button and is sent as a Date, while a text that gives no day leaves the button
 * disabled. The date format comes from a stubbed settings service, so the same typed text can be
 * read in two ways.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { NoticesService } from '../../../core/feedback/notices.service';
import { HorizontalSettingsService } from '../../../core/settings/horizontal-settings.service';
import { LanguageService } from '../../../core/translations/language.service';
import { answer, provideTestGateway } from '../../../testing/gateway';
import { AdvancedComponent } from './advanced.component';

// Months count from zero in the Date constructor, so 1/3/2024 is new Date(2024, 2, 1) when the day
// comes first and new Date(2024, 0, 3) when the month does. 31/2/2024 must give null and not roll
// over to 2 March.
it.each([
  ['dd/MM/yyyy', '1/3/2024', new Date(2024, 2, 1)],
  ['MM/dd/yyyy', '1/3/2024', new Date(2024, 0, 3)],
  ['dd/MM/yyyy', '31/2/2024', null],
  ['dd/MM/yyyy', 'last spring', null],
])('in a community that writes %s reads the typed day %s', (dateFormat, typed, fromDate) => {
  const tell = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([]),
      { provide: NoticesService, useValue: { tell } },
      { provide: HorizontalSettingsService, useValue: { horizontalSettings: signal({ dateFormat }) } },
      { provide: LanguageService, useValue: { translate: (key: string) => key, currentCulture: signal('en-GB') } },
    ],
  });
  const fixture = TestBed.createComponent(AdvancedComponent);
  TestBed.tick();
  const page = fixture.nativeElement as HTMLElement;
  const field = page.querySelector('input')!;
  const send = page.querySelector<HTMLButtonElement>('[type=submit]')!;
  field.value = typed;
  field.dispatchEvent(new Event('input'));
  TestBed.tick();
  expect(send.disabled).toBe(!fromDate);
  if (fromDate) {
    send.click();
    expect(answer('/crm/collect-updates', true).request.body).toEqual({ fromDate });
    expect(tell).toHaveBeenCalledExactlyOnceWith('DataWillBeSentNextSync');
  }
});
