/*
 * Loads the job from the address, if there is one, together with the lists that the form offers,
 * and hands them over in one piece. Until they are there, a waiting widget takes the form's place.
 * The right to edit is judged from the loaded job and the current user: without it the form stays
 * closed and the visitor is led to the jobs board.
 */
import { Component, computed, effect, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { forkJoin, map, of } from 'rxjs';
import { TranslatedCategoryFieldsService } from '../../core/category-fields/translated-category-fields.service';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { UsersService } from '../../core/member/users.service';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { JobService } from '../job.service';
import { JobsBoardService } from '../jobs-board.service';
import { jobsAddress } from '../model/job-places';
import { JobFormComponent } from './job-form.component';

/** Posts a new job, or changes the one in the address. The form opens once all that it offers is known. */
@Component({
  selector: 'job-create',
  imports: [AwaitedComponent, JobFormComponent, MatIcon, PageHeadComponent, RouterLink, TranslatePipe],
  template: `
    <zn-page-head [heading]="(jobId ? 'editAJob' : 'postAJob') | translate">
      <a class="way-back" [routerLink]="board">
        <mat-icon class="i small flip">arrow_back</mat-icon>{{ 'allJobs' | translate }}
      </a>
    </zn-page-head>
    @if (choices(); as choices) {
      <job-form [choices]="choices" [groupId]="group?.groupId" />
    } @else {
      <zn-awaited class="card" [of]="loaded" />
    }
  `,
  host: { class: 'stack narrow' },
})
export class JobCreateComponent {
  private readonly jobService = inject(JobService);
  private readonly boardService = inject(JobsBoardService);
  private readonly fieldsService = inject(TranslatedCategoryFieldsService);
  private readonly settingsService = inject(HorizontalSettingsService);
  private readonly currentUser = inject(UsersService).currentUser;

  /**
   * Read once, when the page is created. Without the parameter this is 0, which stands for a new
   * job throughout.
   */
  protected readonly jobId = Number(inject(ActivatedRoute).snapshot.paramMap.get('jobId') ?? 0);
  protected readonly group = injectGroupOfPage()();
  protected readonly board = jobsAddress(this.group);

  /**
   * forkJoin answers when the last of its sources has completed, and a single failure fails the
   * whole, so the form does not open with a list missing.
   */
  protected readonly loaded = rxResource({
    stream: () =>
      forkJoin({
        job: this.jobId ? this.jobService.getJob(this.jobId, this.group?.groupId) : of(null),
        userTypeIds: this.settingsService.getUserTypes().pipe(map((types) => types.map(({ id }) => id))),
        industries: this.fieldsService.getIndustries(),
        jobFunctions: this.fieldsService.getJobFunctions(),
        jobTypes: this.boardService.getJobTypes(),
      }),
  });
  /** Only whoever posted a job, and administrators, may change it. */
  private readonly mayEdit = computed(() => {
    // Until the job is there it counts as null, so for an existing job the answer is no while it
    // loads. A new job may be edited straight away.
    const job = this.loaded.hasValue() ? this.loaded.value().job : null;
    const { id, isSchoolAdmin } = this.currentUser() ?? {};
    return !this.jobId || Boolean(job && (isSchoolAdmin || job.createUserID === id));
  });
  /**
   * Undefined while loading, after a failure and without the right to edit; the template then
   * shows the awaited widget.
   */
  protected readonly choices = computed(() =>
    this.loaded.hasValue() && this.mayEdit() ? this.loaded.value() : undefined,
  );

  constructor() {
    const router = inject(Router);
    effect(() => {
      // The value is asked for first, because mayEdit is also false while an existing job still
      // loads and would send its own author away.
      if (this.loaded.hasValue() && !this.mayEdit()) {
        // Replaces the entry in the history, so that going back does not return to a form that
        // turns the visitor away again.
        void router.navigateByUrl(this.board, { replaceUrl: true });
      }
    });
  }
}
