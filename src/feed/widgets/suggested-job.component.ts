/*
 * Lays out the jobs it is handed and fetches nothing itself. Each row links to the job's own page
 * by its id, which is also the track key, so ids must differ within one list. When the list holds
 * exactly one job, a button below leads to that job as well.
 */
import { Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IfPageDirective } from '../../shared/directives/if-page.directive';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { FormattedDatePipe } from '../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { SuggestedJob } from './model/suggested-job';

/** Jobs of one day that fit the member. */
@Component({
  selector: 'suggested-job',
  imports: [IfPageDirective, FormattedDatePipe, LogIdDirective, RouterLink, TranslatePipe],
  template: `
    @let jobs = suggestedJobWidgets();
    <section class="card">
      <div class="card-head">
        <h2>{{ 'PositionsYouMayBeInterestedIn' | translate }}</h2>
        <a *znIfPage="'/jobs'" routerLink="/jobs" [log-id]="eventName">{{ 'ViewMoreJobs' | translate }}</a>
      </div>
      <div class="rows">
        @for (job of jobs; track job.id) {
          <div class="row">
            <a tabindex="-1" aria-hidden="true" [routerLink]="['/jobs', job.id]">
              <img alt="" class="pic" loading="lazy" [src]="job.logoUrl" />
            </a>
            <div>
              <a
                class="name"
                dir="auto"
                [_target]="job.id.toString()"
                [log-id]="eventName"
                [routerLink]="['/jobs', job.id]"
                >{{ job.title }}</a
              >
              <p class="small soft">
                <bdi>{{ [job.companyName, job.formattedAddress].filter(isGiven).join(' · ') }}</bdi>
              </p>
              <p class="small soft">
                <bdi>{{ job.jobTypes?.join(', ') }}</bdi>
              </p>
            </div>
            <p class="small soft posted">{{ 'PostedOn' | translate }} {{ job.postDate | formattedDate }}</p>
          </div>
        }
      </div>
      @if (jobs.length === 1) {
        <a
          *znIfPage="'/jobs/' + jobs[0]!.id"
          class="btn"
          [_target]="jobs[0]!.id.toString()"
          [log-id]="eventName"
          [routerLink]="['/jobs', jobs[0]!.id]"
          >{{ 'FindOutMore' | translate }}</a
        >
      }
    </section>
  `,
  styles: `
    :host {
      display: contents;
    }

    .row {
      flex-wrap: wrap;
      align-items: start;
    }

    .btn {
      margin-block-start: var(--s-2);
    }

    /* On narrow screens the date stands above the job. */
    @media (max-width: 1024px) {
      .posted {
        order: -1;
        flex-basis: 100%;
      }
    }
  `,
})
export class SuggestedJobComponent {
  /**
   * An empty list leaves the heading without rows. The template reads the first job only where the
   * length is 1, which is what makes its non-null assertions hold.
   */
  readonly suggestedJobWidgets = input.required<readonly SuggestedJob[]>();

  /**
   * Shared by the link to the job page, the titles and the button, so the name alone does not tell
   * which of them was followed. The link around the logo has no log id.
   */
  protected readonly eventName = 'job_suggested_widget_view_all';
  /**
   * Drops missing parts before they are joined: a company "Bakery" without an address gives
   * "Bakery" and not "Bakery · ". It is a field because a template cannot reach the global
   * Boolean.
   */
  protected readonly isGiven = Boolean;
}
