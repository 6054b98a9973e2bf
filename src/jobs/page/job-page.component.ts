import { Component, computed, effect, inject, untracked } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { map } from 'rxjs';
import { dayOf } from '../../core/dates/calendar-day';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { FileHelper } from '../../core/files/file-helper';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { orElse } from '../../core/helpers/or-else';
import { fullName } from '../../core/member/full-name';
import type { UserBasicInfo } from '../../core/member/user-basic-info';
import { UsersService } from '../../core/member/users.service';
import { injectHasGoneOn } from '../../core/navigation/has-gone-on';
import { namePage } from '../../core/navigation/page-name';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { MapComponent } from '../../shared/map/map.component';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TwoColLayoutComponent } from '../../shared/page-layout/two-col-layout.component';
import { FileNamePipe } from '../../shared/pipes/file-name.pipe';
import { FormattedDatePipe } from '../../shared/pipes/formatted-date.pipe';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { SetLinkTargetPipe } from '../../shared/pipes/set-link-target.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { UserInfoComponent } from '../../shared/widgets/user-info.component';
import { JobPeopleComponent } from '../job-people.component';
import { JobService } from '../job.service';
import { JobsBoardService } from '../jobs-board.service';
import { hasMultipleLocations, type Job } from '../model/job';
import { jobLogFields, jobsAddress } from '../model/job-places';
import { JobFactsComponent } from './job-facts.component';

/** One job of the portal or of a group: what it is, who knows the place, and how to apply. */
@Component({
  selector: 'zn-job-page',
  imports: [
    AwaitedComponent,
    FileNamePipe,
    FormattedDatePipe,
    JobFactsComponent,
    JobPeopleComponent,
    MapComponent,
    MatIcon,
    PageHeadComponent,
    RouterLink,
    SafeHtmlPipe,
    SetLinkTargetPipe,
    TranslatePipe,
    TwoColLayoutComponent,
    UserInfoComponent,
  ],
  templateUrl: './job-page.component.html',
  styleUrl: './job-page.component.scss',
})
export class JobPageComponent {
  private readonly jobService = inject(JobService);
  private readonly boardService = inject(JobsBoardService);
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);
  private readonly errors = inject(ZnErrorsService);
  private readonly notices = inject(NoticesService);
  private readonly usersService = inject(UsersService);
  private readonly currentUser = this.usersService.currentUser;
  private readonly router = inject(Router);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly ask = injectAsk();
  private readonly group = injectGroupOfPage();
  private readonly jobId = toSignal(
    inject(ActivatedRoute).paramMap.pipe(map((params) => Math.max(Number(params.get('jobId')) || 0, 0))),
    { requireSync: true },
  );

  protected readonly groupId = computed(() => this.group()?.groupId);
  protected readonly board = computed(() => jobsAddress(this.group()));
  protected readonly job = rxResource({
    params: () => (this.jobId() ? { id: this.jobId(), groupId: this.groupId() } : undefined),
    stream: ({ params: { id, groupId } }) => this.jobService.getJob(id, groupId),
  });
  protected readonly shown = computed(() => (this.job.hasValue() ? this.job.value() : null));
  protected readonly endDay = computed(() => dayOf(this.shown()!.endDate));
  protected readonly logoUrl = computed(() => FileHelper.getThumbUrl(this.shown()?.company.logoUrl ?? ''));
  /** A coordinate of exactly 0 means that the place is not known. */
  protected readonly location = computed(() => {
    const location = this.shown()?.location;
    return location?.lat && location.lng ? location : null;
  });
  protected readonly places = computed(() => {
    const location = this.location();
    return location && [{ name: location.formattedAddress, icon: 'work', lat: location.lat, lng: location.lng }];
  });

  private readonly creatorInfo = rxResource({
    params: () => this.shown()?.createUserID,
    stream: ({ params }) => this.usersService.getUserBasicInfo(params).pipe(orElse(null)),
  });
  protected readonly creator = computed(() => {
    const user = this.creatorInfo.hasValue() ? this.creatorInfo.value() : null;
    return user && fullName(user) ? { ...user, lines: linesOf(user) } : null;
  });
  private readonly colleagues = rxResource({
    params: () => this.shown()?.company.id,
    stream: ({ params }) => this.boardService.getUserBasicInfoByCompany(params).pipe(orElse([])),
  });
  protected readonly worksHere = computed(() => (this.colleagues.hasValue() ? this.colleagues.value() : []));
  protected readonly canChange = computed(() => {
    const { id, isSchoolAdmin } = this.currentUser() ?? {};
    return Boolean(isSchoolAdmin || (id && id === this.shown()?.createUserID));
  });

  constructor() {
    namePage(() => this.shown()?.title);
    effect(() => {
      const id = this.jobId();
      if (id) {
        untracked(() => this.log('job_post_view', id));
      }
    });
    effect(() => {
      if (!this.jobId() || (this.job.hasValue() && !this.job.value()?.id)) {
        untracked(() => this.errors.notifyGenericError(this.languageService.translate('brokenLinkOrPageRemoved')));
        void this.router.navigateByUrl('/feed', { replaceUrl: true });
      }
    });
  }

  protected onApply(job: Job): void {
    this.jobService.onJobApply(job, this.groupId());
  }

  protected log(eventName: string, jobId: number): void {
    this.eventLogService.log('userend', eventName, jobLogFields(jobId, this.groupId()));
  }

  /** A job that stands in several places can be taken from this one alone. */
  protected async onRemove(job: Job): Promise<void> {
    const isElsewhere = hasMultipleLocations(job);
    const isEverywhere = await this.ask({
      dialogTitleKey: 'deleteConfirmation',
      dialogContent: isElsewhere
        ? this.languageService.translate('deleteJobConfirmation')
        : this.languageService.translateParameterized('areYouSureYouWantToDeleteMessage', ['jobLowerCase']),
      approveButtonTextKey: isElsewhere ? 'deleteFromAllLocations' : 'delete',
      cancelButtonTextKey: isElsewhere ? 'deleteFromThisLocationOnly' : 'cancel',
      isWarning: true,
      hasXButton: isElsewhere,
    });
    if (isEverywhere || (isEverywhere === false && isElsewhere)) {
      this.delete(job, isEverywhere);
    }
  }

  private delete({ id, title }: Job, isEverywhere: boolean): void {
    this.jobService.deleteJob(id, isEverywhere, this.groupId()).subscribe({
      next: () => {
        const text = this.languageService.translate('theJobHasBeenDeleted').replace('#jobtitle#', () => title);
        this.notices.tell(text);
        this.log('job_delete', id);
        // Another job may be on show by then.
        if (!this.hasGoneOn() && this.jobId() === id) {
          void this.router.navigateByUrl(this.board());
        }
      },
      error: failureIsTold,
    });
  }
}

function linesOf({ jobTitle, companyName, pronouns, ...user }: UserBasicInfo): (string | undefined)[] {
  return [fullName(user), [jobTitle, companyName].filter(Boolean).join(', '), '', pronouns];
}
