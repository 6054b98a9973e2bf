import { Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { RightsService } from '../../core/permissions/rights.service';
import { IfPageDirective } from '../../shared/directives/if-page.directive';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { FeedWidgetsService } from '../services/feed-widgets.service';
import type { RecentJobsWidget } from './model/recent-jobs-widget';
import { WidgetBonesComponent } from './widget-bones.component';

/** The newest jobs of the platform's board. Groups have none here. */
@Component({
  selector: 'recent-jobs',
  imports: [IfPageDirective, LogIdDirective, RouterLink, TranslatePipe, WidgetBonesComponent],
  template: `
    @if (jobs(); as jobs) {
      <section class="card">
        <div class="card-head">
          <h2>
            {{ 'RecentJobs' | translate }} <span class="tag brand">{{ jobs.totalCount }} {{ 'new' | translate }}</span>
          </h2>
          <a *znIfPage="'/jobs'" log-id="job_widget_view_all" routerLink="/jobs">{{ 'ViewJobs' | translate }}</a>
        </div>
        <div class="rows tight">
          @for (job of jobs.items; track job.id) {
            <a class="row" log-id="job_widget_view" [_target]="job.id.toString()" [routerLink]="['/jobs', job.id]">
              <img alt="" class="pic" loading="lazy" [src]="job.logoUrl" />
              <span>
                <span class="name cut2" dir="auto">{{ job.title }}</span>
                <span class="small soft" dir="auto">{{ job.companyName }}</span>
              </span>
            </a>
          }
        </div>
      </section>
    } @else if (answer.isLoading()) {
      <widget-bones />
    }
  `,
  styles: ':host { display: contents; }',
})
export class RecentJobsComponent {
  private readonly widgetsService = inject(FeedWidgetsService);
  private readonly rights = inject(RightsService);

  readonly groupId = input<number>();

  /** When somebody has asked for them already. */
  readonly loaded = input<RecentJobsWidget | null>(null);

  protected readonly answer = rxResource({
    params: () => (!this.loaded() && !this.groupId() && this.rights.may('jobs')) || undefined,
    stream: () => this.widgetsService.getFeedJobsForWidget(),
  });
  protected readonly jobs = computed(() => {
    const widget = this.loaded() ?? (this.answer.hasValue() ? this.answer.value() : null);
    return widget?.items.length ? widget : null;
  });
}
