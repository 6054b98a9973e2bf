import { Component, computed, DestroyRef, inject, linkedSignal, signal } from '@angular/core';
import { rxResource, takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { debounceTime, map, of, skip, switchMap, tap } from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import { FileHelper } from '../../core/files/file-helper';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import { toPlainText } from '../../core/helpers/strip-html';
import { UsersService } from '../../core/member/users.service';
import { keepChoice } from '../../core/navigation/keep-choice';
import { RightsService } from '../../core/permissions/rights.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { DialogComponent } from '../../shared/dialogs/dialog.component';
import { PagedList } from '../../shared/lists/paged-list';
import { MobileButtonComponent } from '../../shared/page-layout/mobile-button.component';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TwoColLayoutComponent } from '../../shared/page-layout/two-col-layout.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../shared/lists/scroll-trigger.component';
import { SearchComponent } from '../../shared/lists/search.component';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { JobsBoardService } from '../jobs-board.service';
import type { Job } from '../model/job';
import { jobLogFields } from '../model/job-places';
import { isFiltered, type JobFilters, type JobSearchAnswer, noFilters, searchFor } from '../model/job-search';
import { CompanyInfoComponent } from './company-info.component';
import { ExternalJobWidgetComponent } from './external-job-widget.component';
import { JobFiltersComponent } from './job-filters.component';
import { SameFieldComponent } from './same-field.component';

/** So many come at first, and so many with each further page. */
const FIRST_JOBS = 6;
const JOBS_PER_PAGE_SCROLL = 20;

/** The jobs of the portal or of a group: the newest first, all of them on request. */
@Component({
  selector: 'app-jobs',
  imports: [
    AwaitedComponent,
    CompanyInfoComponent,
    DialogComponent,
    ExternalJobWidgetComponent,
    JobFiltersComponent,
    MatIcon,
    MobileButtonComponent,
    PageHeadComponent,
    RouterLink,
    SameFieldComponent,
    ScrollTriggerComponent,
    SearchComponent,
    TranslatePipe,
    TwoColLayoutComponent,
  ],
  templateUrl: './app-jobs.component.html',
  styles: `
    h2 > .name {
      font: inherit;
    }
  `,
})
export class AppJobsComponent {
  private readonly boardService = inject(JobsBoardService);
  private readonly eventLogService = inject(EventLogService);
  private readonly groupHeaderService = inject(GroupHeaderService);
  private readonly rights = inject(RightsService);
  private readonly languageService = inject(LanguageService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly group = injectGroupOfPage();

  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly groupId = computed(() => this.group()?.groupId);
  protected readonly canPostJob = computed(() => this.rights.may('createjobs', this.groupId()));
  protected readonly isAdmin = computed(() =>
    Boolean(
      this.currentUser()?.isSchoolAdmin || (this.groupId() && this.groupHeaderService.groupHeader().isGroupAdmin),
    ),
  );

  protected readonly filters = keepChoice('filters', signal(noFilters));
  protected readonly isFiltered = isFiltered;
  protected readonly isFilterOpen = signal(false);
  protected readonly freeText = keepChoice('freeText', signal(''));
  private readonly asked = computed(() => ({
    filters: this.filters(),
    freeText: this.freeText().trim().toLowerCase(),
  }));
  private readonly usedFilters = new Set<string>();

  /** What is searched for: a place at once, all that is typed or ticked once that pauses. */
  private readonly settled = signal(this.asked());
  private readonly location = computed(() => this.filters().location);
  private readonly search = computed(
    () => ({
      filters: { ...this.settled().filters, location: this.location() },
      freeText: this.settled().freeText,
      groupId: this.groupId(),
    }),
    { equal: (one, other) => JSON.stringify(one) === JSON.stringify(other) },
  );

  protected readonly showAllSelected = keepChoice('showAllSelected', signal(false));
  protected readonly first = rxResource({
    params: () => this.search(),
    stream: ({ params: { filters, freeText, groupId } }) =>
      this.boardService.search(searchFor(filters, freeText, 0, FIRST_JOBS), groupId),
  });
  private readonly firstAnswer = computed(() => (this.first.hasValue() ? this.first.value() : undefined));
  /** The jobs on show stay until the next ones are there. */
  protected readonly shownAnswer = linkedSignal<
    { answer?: JobSearchAnswer; groupId?: number },
    JobSearchAnswer | undefined
  >({
    source: () => ({ answer: this.firstAnswer(), groupId: this.groupId() }),
    computation: ({ answer, groupId }, before) =>
      answer ?? (before?.source.groupId === groupId ? before?.value : undefined),
  });
  /** Words or filters led to the jobs on show, or may have: others are on their way. */
  protected readonly isSearched = computed(
    () => this.first.isLoading() || !!this.search().freeText || isFiltered(this.search().filters),
  );
  protected readonly more = new PagedList({
    query: () =>
      this.showAllSelected() && (this.firstAnswer()?.totalCount ?? 0) > FIRST_JOBS ? this.search() : undefined,
    perPage: JOBS_PER_PAGE_SCROLL,
    idOf: ({ id }: Job) => id,
    getPage: (page, { filters, freeText, groupId }) => {
      const start = FIRST_JOBS + (page - 1) * JOBS_PER_PAGE_SCROLL;
      return this.boardService.search(searchFor(filters, freeText, start, JOBS_PER_PAGE_SCROLL), groupId).pipe(
        switchMap((others) =>
          // Jobs that came or went since the first ones were read have moved the others.
          page === 1 && others.totalCount !== this.jobCount()
            ? this.boardService.search(searchFor(filters, freeText, 0, FIRST_JOBS), groupId).pipe(
                tap((first) => this.first.set(first)),
                map(() => others),
              )
            : of(others),
        ),
        map(({ data, totalCount }) => ({ items: data, totalCount: totalCount - FIRST_JOBS })),
      );
    },
  });

  protected readonly jobCount = computed(() => this.shownAnswer()?.totalCount ?? 0);
  private readonly shortLength = computed(() => (this.isMobileModeOn() ? FIRST_JOBS / 2 : FIRST_JOBS));
  protected readonly hasMore = computed(() => !this.showAllSelected() && this.jobCount() > this.shortLength());
  protected readonly jobs = computed(() => {
    const jobs = this.shownAnswer()?.data ?? [];
    const others = this.more.items().filter(({ id }) => jobs.every((job) => job.id !== id));
    const shown = this.showAllSelected() ? [...jobs, ...others] : jobs.slice(0, this.shortLength());
    return shown.map((job) => ({
      ...job,
      logoUrl: job.company.logoUrl && FileHelper.getThumbUrl(job.company.logoUrl),
      text: toPlainText(job.description),
    }));
  });
  protected readonly resultsText = computed(
    () => `${this.jobCount()} ${this.languageService.translate(this.jobCount() === 1 ? 'result' : 'results')}`,
  );
  /** The platform's sentence speaks of several. */
  protected readonly countText = computed(() =>
    this.jobCount() === 1
      ? this.resultsText()
      : this.languageService.mapTranslateParameter('foundJobsOportunitiesMessage', this.jobCount()),
  );

  constructor() {
    toObservable(this.asked)
      .pipe(skip(1), debounceTime(600), takeUntilDestroyed())
      .subscribe((search) => this.settle(search));
    inject(DestroyRef).onDestroy(() => {
      for (const type of this.usedFilters) {
        this.eventLogService.log('userend', 'job_search_filters', { ...jobLogFields(undefined, this.groupId()), type });
      }
    });
  }

  protected filter(filters: JobFilters): void {
    const names = Object.keys(filters) as (keyof JobFilters)[];
    names.filter((name) => filters[name] !== this.filters()[name]).forEach((name) => this.usedFilters.add(name));
    this.filters.set(filters);
  }

  protected reset(): void {
    this.filters.set({ ...noFilters });
  }

  protected onClickSeeAllJobs(): void {
    this.showAllSelected.set(true);
    this.log('job_posts_view_all');
  }

  protected logPosting(): void {
    this.log('job_post_create');
  }

  protected post(): void {
    this.logPosting();
    void this.router.navigate(['post'], { relativeTo: this.route });
  }

  private settle(search: { filters: JobFilters; freeText: string }): void {
    const { freeText } = search;
    if (freeText.length > 1 && freeText !== this.settled().freeText) {
      const fields = jobLogFields(undefined, this.groupId());
      this.eventLogService.log('userend', 'job_search', { ...fields, keywords: freeText });
    }
    this.settled.set(search);
  }

  private log(eventName: string): void {
    this.eventLogService.log('userend', eventName, jobLogFields(undefined, this.groupId()));
  }
}
