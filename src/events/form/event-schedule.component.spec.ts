import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { provideTestGateway } from '../../testing/gateway';
import { initEventDetails } from '../model/event-details';
import { buildEventForm } from './event-form';
import { EventScheduleComponent } from './event-schedule.component';

it.each([
  ['follows the clocks of its place', 'UTC+1', 'UTC+2'],
  ['keeps a zone of its own', 'UTC+5', 'UTC+5'],
])('an event that moves to summer before its zone is known %s', async (_, timeZone, then) => {
  TestBed.configureTestingModule({ providers: [provideTestGateway()] });
  const zone = new Subject<string>();
  vi.spyOn(TestBed.inject(HorizontalSettingsService), 'getGoogleTimeZoneId').mockReturnValue(zone);
  const location = { formattedAddress: 'Berlin', lat: 52.5, lng: 13.4 };
  const times = { startDate: '2027-01-20T09:30:00', endDate: '2027-07-21T11:00:00' };
  const form = buildEventForm(initEventDetails({ id: 12, ...times, timeZone, location }, 'HH:mm', null));
  const fixture = TestBed.createComponent(EventScheduleComponent);
  fixture.componentRef.setInput('form', form);
  await fixture.whenStable();
  form.controls.startDate.setValue(new Date('2027-07-21T00:00'));
  zone.next('Europe/Berlin');
  expect(form.controls.timeZone.value).toBe(then);
});
