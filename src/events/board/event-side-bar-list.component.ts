/*
 * Renders the events it is given as links, in the order in which they come, and neither sorts nor
 * limits them. The parent chooses the events and the label. Each link is relative to the current
 * route, so the list belongs on pages under which an event's id is a valid child path.
 */
import { Component, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import type { EventItem } from '../model/event-item';

/** A few events by name and place, under a calendar or a map. It scrolls when there are more. */
@Component({
  selector: 'event-side-bar-list',
  imports: [LogIdDirective, MatIcon, RouterLink],
  template: `
    <ul class="rows" tabindex="0" [attr.aria-label]="label()">
      @for (event of sideBarEvents(); track event.id) {
        <li class="row">
          <mat-icon class="i">event</mat-icon>
          <div>
            <a
              class="name"
              dir="auto"
              log-id="event_click"
              [_group_id]="groupId()?.toString()"
              [_target]="event.id.toString()"
              [routerLink]="[event.id]"
              >{{ event.name }}</a
            >
            <p class="small soft">
              <bdi>{{ event.location?.formattedAddress }}</bdi>
            </p>
          </div>
        </li>
      }
    </ul>
  `,
  styles: `
    ul {
      max-block-size: 300px;
      margin-block-end: calc(-1 * var(--s-2));
      overflow-y: auto;
      scrollbar-width: thin;
    }

    li {
      align-items: start;
    }

    .i {
      color: var(--text-soft);
    }
  `,
})
export class EventSideBarListComponent {
  /**
   * Ids must be unique within the list, since the rows are tracked by them.
   */
  readonly sideBarEvents = input.required<readonly EventItem[]>();
  /**
   * Goes only into the click log; without a group the attribute's value is undefined.
   */
  readonly groupId = input<number>();
  /** What the events have in common. */
  readonly label = input.required<string>();
}
