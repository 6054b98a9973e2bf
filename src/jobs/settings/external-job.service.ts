import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { emptyRefuses } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { withLists } from '../../core/helpers/with-lists';
import type { ExternalJobWidget, ExternalJobWidgetSettings } from './external-job-widget';
import type { JobType, JobTypeTranslation } from './job-type';

/** What administrators decide about the jobs board: the kinds of jobs, and the banner above them. */
@Service()
export class ExternalJobService {
  private readonly znApiService = inject(ZnApiService);

  getJobTypes(): Observable<JobType[]> {
    return this.znApiService
      .get<JobType[] | null>('/JobsSettings/JobTypes')
      .pipe(map((types) => (types ?? []).map((type) => withLists(type, 'jobTypeTranslations'))));
  }

  deleteJobType(id: number): Observable<unknown> {
    return this.znApiService.delete(`/JobsSettings/JobType/${id}`);
  }

  /** Takes the whole list, in its new order. */
  updateJobTypes(jobTypes: readonly JobType[]): Observable<unknown> {
    return this.znApiService.post('/JobsSettings/JobTypes/', jobTypes);
  }

  insertJobType(jobType: JobType): Observable<unknown> {
    return this.znApiService.post('/JobsSettings/JobType/', jobType);
  }

  updateJobTypeTranslations(translations: readonly JobTypeTranslation[]): Observable<unknown> {
    return this.znApiService.post('/JobsSettings/JobTypeTranslations/', translations);
  }

  /** Nothing when none is stored. */
  getExternalJobWidgetSettings(): Observable<ExternalJobWidgetSettings | null> {
    return this.znApiService.get('/JobsSettings/external-job');
  }

  postExternalJobWidgetSettings(settings: ExternalJobWidgetSettings): Observable<ExternalJobWidgetSettings | null> {
    return this.znApiService.post('/JobsSettings/external-job', settings);
  }

  getExternalJobWidget(): Observable<ExternalJobWidget | null> {
    return this.znApiService.get('/widgets/external-job');
  }

  /** Answers the address of the stored picture. */
  uploadExternalJobBanner(image: File): Observable<string> {
    const form = new FormData();
    form.append('file', image, image.name);
    return this.znApiService.post('/JobsSettings/Image', form, emptyRefuses);
  }
}
