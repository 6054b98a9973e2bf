import { Component, inject, input, output } from '@angular/core';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { EventPreview } from './previews';

/** A row of events for visitors. */
@Component({
  selector: 'zn-event-previews',
  imports: [TranslatePipe],
  template: `
    <section class="band tint">
      <div class="wrap">
        <div class="line far">
          <h2 class="title" id="recent-events">{{ 'recentEventsCapitals' | translate }}</h2>
          <button class="btn" type="button" (click)="moreChosen.emit($event)">
            {{ 'moreEventsAllCapitals' | translate }}
          </button>
        </div>
        <div class="tiles" tabindex="0" role="region" aria-labelledby="recent-events">
          @for (event of events(); track $index) {
            <article class="card flush">
              <div class="tile-pic">
                <img
                  alt=""
                  loading="lazy"
                  [src]="event.originalPhotoUrl || settings.getDefaultEventImage($index + 1)"
                />
              </div>
              <div class="pad">
                <h3 class="cut2" dir="auto">{{ event.name }}</h3>
                <p class="small soft">
                  <bdi>{{ dateTime.getFormattedDate(event.startDate) }}</bdi>
                </p>
              </div>
            </article>
          }
        </div>
      </div>
    </section>
  `,
  styles: `
    h3 {
      -webkit-line-clamp: 3;
    }
  `,
})
export class EventPreviewsComponent {
  protected readonly dateTime = inject(ZnDateTimeService);
  protected readonly settings = inject(HorizontalSettingsService);

  readonly events = input.required<readonly EventPreview[]>();
  readonly moreChosen = output<Event>();
}
