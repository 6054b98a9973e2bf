/*
 * Checks when the calendar asks its parent for more events, once with upcoming events and once
 * with past ones, by clicking the real button for the next or previous month.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTestGateway } from '../../testing/gateway';
import { EventsCalendarComponent } from './events-calendar.component';

/** A list with an event in each of these months. */
const eventsIn = (...months: number[]) =>
  months.map((month, id) => {
    // The middle of the month at noon stays in the same month when `toISOString` shifts it to UTC.
    // Months beyond the year's end roll over: December plus 2 is February.
    const time = new Date(new Date().getFullYear(), new Date().getMonth() + month, 15, 12).toISOString();
    return { id, name: '', startDate: time, endDate: time } as never;
  });

it.each([
  ['upcoming', 'next', eventsIn(0, 1), eventsIn(0, 1, 2), eventsIn(0, 1, 2, 3)],
  ['past', 'previous', eventsIn(0, -1), eventsIn(0, -1, -2), eventsIn(0, -1, -2, -3)],
])('asks for %s events until all of the month that it turned to are there', async (_, way, read, more, enough) => {
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  const fixture = TestBed.createComponent(EventsCalendarComponent);
  const asked = vi.fn();
  fixture.componentInstance.moreNeeded.subscribe(asked);
  const show = async (events: typeof read) => {
    fixture.componentRef.setInput('events', events);
    await fixture.whenStable();
  };
  const turn = async () => {
    (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(`.mat-calendar-${way}-button`)!.click();
    await fixture.whenStable();
  };
  await show(read);
  expect(asked).not.toHaveBeenCalled();
  await turn();
  expect(asked).toHaveBeenCalledTimes(1);
  await turn();
  expect(asked).toHaveBeenCalledTimes(2);
  // The new list ends in the very month on display, which may have further events, so it asks
  // again. Only an event beyond that month settles it.
  await show(more);
  expect(asked).toHaveBeenCalledTimes(3);
  await show(enough);
  expect(asked).toHaveBeenCalledTimes(3);
});
