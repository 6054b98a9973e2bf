import { Component, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { JobPreview } from './previews';

/** A row of jobs for visitors. */
@Component({
  selector: 'zn-job-previews',
  imports: [MatIcon, SafeHtmlPipe, TranslatePipe],
  template: `
    <section class="band">
      <div class="wrap">
        <div class="line far">
          <h2 class="title" id="recent-jobs">{{ 'recentJobsCapitals' | translate }}</h2>
          <button class="btn" type="button" (click)="moreChosen.emit($event)">
            {{ 'moreJobsAllCapitals' | translate }}
          </button>
        </div>
        <div class="tiles" tabindex="0" role="region" aria-labelledby="recent-jobs">
          @for (job of jobs(); track $index) {
            <article class="card stack">
              <div class="line nowrap">
                @if (job.company?.logoUrl; as logo) {
                  <span class="pic"><img alt="" loading="lazy" [src]="logo" /></span>
                }
                <div class="small soft">
                  <p class="cut" dir="auto">{{ job.company?.name }}</p>
                  @if (job.company?.address?.trim(); as address) {
                    <p class="line nowrap"><mat-icon class="i small">location_on</mat-icon>{{ address }}</p>
                  }
                </div>
              </div>
              <div>
                <h3 class="cut2" dir="auto">{{ job.title }}</h3>
                <div class="written">
                  <div class="soft description" dir="auto" [innerHTML]="job.description | safeHtml"></div>
                </div>
              </div>
            </article>
          }
        </div>
      </div>
    </section>
  `,
  styles: `
    .description {
      text-align: -webkit-match-parent;
      text-align: match-parent;
      display: -webkit-box;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 5;
      overflow: hidden;
    }
  `,
})
export class JobPreviewsComponent {
  readonly jobs = input.required<readonly JobPreview[]>();
  readonly moreChosen = output<Event>();
}
