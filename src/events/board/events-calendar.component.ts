/*
 * Marks the days with events in a Material calendar and lists those of the chosen day. Choosing a
 * day sets `day`, from which the list and its heading follow. Turning to a month sets
 * `monthTurnedTo`, and as long as the events read do not reach past that month, each new list
 * makes the component ask for more. The parent answers by setting `events`, which also has the
 * days drawn again.
 */
import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  DOCUMENT,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { MatCalendar } from '@angular/material/datepicker';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { providePlatformDates } from '../../shared/date-range/platform-dates';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { EventItem } from '../model/event-item';
import { EventSideBarListComponent } from './event-side-bar-list.component';
import { eventsOn, mayHaveMore } from './events-on';

/** A month with a ring around each day that has events, and the events of the chosen day. */
@Component({
  selector: 'events-calendar',
  imports: [EventSideBarListComponent, MatCalendar, TranslatePipe],
  providers: [providePlatformDates()],
  template: `
    <section class="card" [attr.aria-label]="'calendar' | translate">
      <mat-calendar [dateClass]="markDay" [selected]="day()" [startAt]="day()" (selectedChange)="choose($event)" />
      @if (calendarEvents().length) {
        <event-side-bar-list [groupId]="groupId()" [label]="dayText()" [sideBarEvents]="calendarEvents()" />
      }
    </section>
  `,
  // The days belong to the calendar's own template.
  encapsulation: ViewEncapsulation.None,
  styles: `
    events-calendar mat-calendar {
      margin: calc(-1 * var(--s-6)) calc(-1 * var(--s-3)) calc(-1 * var(--s-2));
    }

    events-calendar .busy {
      border-radius: var(--r-full);
      box-shadow: inset 0 0 0 1px var(--line-strong);
    }

    events-calendar event-side-bar-list {
      display: block;
      margin-block-start: var(--s-3);
      border-block-start: 1px solid var(--line);
    }
  `,
})
export class EventsCalendarComponent {
  private readonly dateTimeService = inject(ZnDateTimeService);
  private readonly calendar = viewChild.required<MatCalendar<Date>>(MatCalendar);

  readonly events = input.required<readonly EventItem[]>();
  readonly groupId = input<number>();
  /** The member has turned to a month of which not all events have been read. */
  readonly moreNeeded = output();

  protected readonly day = signal(new Date());
  /**
   * Null until the calendar reports a change, so the first month on display asks for nothing.
   */
  private readonly monthTurnedTo = signal<Date | null>(null);
  protected readonly dayText = computed(() => this.dateTimeService.getFormattedDate(this.day()));
  protected readonly calendarEvents = computed(() => eventsOn(this.events(), this.day()));

  /**
   * An arrow function, because the calendar gets it as a value and calls it without this component
   * as `this`.
   */
  protected readonly markDay = (day: Date): string => (eventsOn(this.events(), day).length ? 'busy' : '');

  constructor() {
    const page = inject(DOCUMENT);
    // The calendar asks for the look of its days only when it turns to a month.
    afterRenderEffect(() => {
      // Read only to make the effect run again with each new list; what follows is untracked, so
      // choosing a day does not start it.
      this.events();
      untracked(() => {
        // Has to be asked before the redraw, which replaces the focused cell. Without the check,
        // new events would pull the focus into the calendar from elsewhere on the page.
        const isOnDay = page.activeElement?.matches('events-calendar .mat-calendar-body-active');
        this.calendar().updateTodaysDate();
        if (isOnDay) {
          // The days are drawn anew.
          this.calendar().focusActiveCell();
        }
      });
    });
    // The child calendar does not exist yet in the constructor, so the subscription waits for the
    // first render.
    afterNextRender(() => {
      const calendar = this.calendar();
      calendar.stateChanges.subscribe(() => this.monthTurnedTo.set(calendar.activeDate));
    });
    effect(() => {
      // Depends on both month and events: if a further page still ends in that month, the effect
      // asks once more.
      const month = this.monthTurnedTo();
      if (month && mayHaveMore(this.events(), month)) {
        untracked(() => this.moreNeeded.emit());
      }
    });
  }

  /**
   * A null selection keeps the day as it was.
   */
  protected choose(day: Date | null): void {
    if (day) {
      this.day.set(day);
    }
  }
}
