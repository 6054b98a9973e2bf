import { inject, Injector, Service } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { map, type Observable } from 'rxjs';
import { openOutside } from '../core/browser/open-outside';
import { NoticesService } from '../core/feedback/notices.service';
import { openSnackBar } from '../core/feedback/open-snack-bar';
import { emptyRefuses } from '../core/gateway/request-options';
import { ZnApiService } from '../core/gateway/zn-api.service';
import { injectGroupRoot } from '../core/groups/group-root';
import { LanguageService } from '../core/translations/language.service';
import { EventLogService } from '../core/usage-events/event-log.service';
import { type JobApplication, JobBoardApplyComponent, type JobToApplyFor } from './apply/job-board-apply.component';
import { type Job, toJob } from './model/job';
import { jobLogFields } from './model/job-places';

/** Single jobs of the portal or, with a group's id as the last argument, of that group. */
@Service()
export class JobService {
  private readonly znApiService = inject(ZnApiService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);
  private readonly languageService = inject(LanguageService);
  private readonly injector = inject(Injector);
  private readonly dialog = inject(MatDialog);
  private readonly groupRoot = injectGroupRoot();

  /** Nothing for a job that does not exist. */
  getJob(jobId: number, groupId?: number): Observable<Job | null> {
    return this.znApiService.get<Job | null>(`${this.root(groupId)}/${jobId}`).pipe(map((job) => job && toJob(job)));
  }

  /** Answers the id of the new job. */
  postJob(body: FormData, groupId?: number): Observable<number> {
    return this.znApiService.post(this.root(groupId, 'Jobs'), body, emptyRefuses);
  }

  updateJob(jobId: number, body: FormData, groupId?: number): Observable<unknown> {
    return this.znApiService.put(`${this.root(groupId, 'Jobs')}/${jobId}`, body);
  }

  deleteJob(jobId: number, isDeleteAllGroups: boolean, groupId?: number): Observable<unknown> {
    return this.znApiService.delete(`${this.root(groupId)}?isDeleteAllGroups=${isDeleteAllGroups}&jobId=${jobId}`);
  }

  postJobApply(job: Job, { cv, coverLetter, text }: JobApplication, groupId?: number): Observable<unknown> {
    const body = new FormData();
    if (cv) {
      body.append('cvFile', cv, cv.name);
    }
    if (coverLetter) {
      body.append('coverLetterFile', coverLetter, coverLetter.name);
    }
    const application = {
      id: 0,
      JobId: job.id,
      Text: text || (groupId ? '' : null),
      UserId: 0,
      EmailAddress: job.applyViaEmail,
      AdditionalEmailAddress: job.additionalEmail,
    };
    body.append('JobApplyDto', JSON.stringify(application));
    return this.znApiService.post(`${this.root(groupId)}/${groupId ? 'apply' : 'Apply'}`, body);
  }

  /** Leads to the employer's own site, or sends a letter and files by e-mail. */
  onJobApply(job: Job, groupId?: number): void {
    const type = job.applyViaSite ? 'external' : 'email';
    this.eventLogService.log('userend', 'job_apply_click', { ...jobLogFields(job.id, groupId), type });
    if (!job.applyViaSite) {
      this.applyByEmail(job, groupId);
    } else if (!openOutside(job.applyViaSite)) {
      const text = this.languageService.translate('jobSiteCannotBeOpened');
      void openSnackBar(this.injector, text, undefined, { duration: 5000 });
    }
  }

  private applyByEmail(job: Job, groupId?: number): void {
    const data: JobToApplyFor = {
      id: job.recruiterJobNumber,
      name: job.title,
      send: (application) => this.postJobApply(job, application, groupId),
    };
    this.dialog
      .open<JobBoardApplyComponent, JobToApplyFor, boolean>(JobBoardApplyComponent, { data, width: '450px' })
      .afterClosed()
      .subscribe((isSent) => {
        if (isSent) {
          this.notices.tell('YourAppliedForJobSuccessfullySent');
        }
        const eventName = isSent ? 'job_apply_send' : 'job_apply_cancel';
        this.eventLogService.log('userend', eventName, jobLogFields(job.id, groupId));
      });
  }

  /** Below a group the back end spells it in two ways. */
  private root(groupId?: number, inGroup: 'jobs' | 'Jobs' = 'jobs'): string {
    return groupId ? `${this.groupRoot(groupId)}/${inGroup}` : '/Jobs';
  }
}
