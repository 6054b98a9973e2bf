import { inject, Service } from '@angular/core';
import { defer, finalize, forkJoin, map, type Observable, of, switchMap, tap } from 'rxjs';
import { NoticesService } from '../../core/feedback/notices.service';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { ApiServerType } from '../../core/gateway/api-server-type';
import { askedFor, falseIsAnAnswer, inTime, type RequestOptions } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { HorizontalSettingsService } from '../../core/settings/horizontal-settings.service';
import { AdminMailService } from '../compose/admin-mail.service';
import type { DigestDto, DigestForPost, DigestScheduleDto, DigestSections } from '../model/digest';
import { isForNobody } from './is-for-nobody';

/** Milliseconds that a banner or a design may take on a slow line. */
const LONGEST_UPLOAD = 60_000;

/** The e-mail that tells members regularly what has happened: its content, its schedule and its sending. */
@Service()
export class DigestService {
  private readonly znApiService = inject(ZnApiService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly notices = inject(NoticesService);
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);
  private readonly adminMailService = inject(AdminMailService);

  getDigest(options?: RequestOptions): Observable<DigestDto> {
    return this.znApiService.get('/digests', options);
  }

  /** Opens the outside designer. */
  getBeeToken(): Observable<string> {
    return this.znApiService.get('/digests/bee-token');
  }

  /** In the platform's time zone until somebody has chosen another. */
  getDigestSchedule(): Observable<DigestScheduleDto> {
    return this.znApiService
      .get<DigestScheduleDto>('/digests/schedule')
      .pipe(
        switchMap((schedule) =>
          schedule.timeZone
            ? of(schedule)
            : this.horizontalSettingsService
                .getGeneralSettings()
                .pipe(map(({ timeZoneId }) => ({ ...schedule, timeZone: timeZoneId ?? '' }))),
        ),
      );
  }

  /** The mailing lists or affiliations that were chosen may all be deleted by now. */
  isScheduledForNobody(): Observable<boolean> {
    return forkJoin([
      this.getDigestSchedule(),
      this.adminMailService.getDistributionLists(0),
      this.horizontalSettingsService.getUserTypes(),
    ]).pipe(
      map(([schedule, lists, userTypes]) =>
        isForNobody({
          ...schedule,
          mailingListIds: among(schedule.mailingListIds, lists),
          affiliations: among(schedule.affiliations, userTypes),
        }),
      ),
    );
  }

  postDigest(digest: DigestForPost): Observable<unknown> {
    return this.withNotice(
      this.znApiService.post('/digests', digest, { timeout: LONGEST_UPLOAD }),
      () => 'UpdateSuccessful',
    );
  }

  postDigestSections(sections: DigestSections): Observable<boolean> {
    return this.withNotice(
      this.znApiService.put<boolean>('/digests/sections', sections, { ...falseIsAnAnswer, ...inTime }),
      (isSaved) => (isSaved ? 'UpdateSuccessful' : 'failed'),
    );
  }

  /**
   * Answers the address of the uploaded picture, which the digest shows once it is saved with it. A back end that does not
   * say it has put the picture into the digest.
   */
  postDigestBanner(image: File): Observable<string | null> {
    const form = new FormData();
    form.append('file', image, image.name);
    const address$ = this.znApiService
      .post<string | { imageUrl?: string } | null>('/digests/banner', form, { timeout: LONGEST_UPLOAD })
      .pipe(
        switchMap((answer) => {
          const address = typeof answer === 'string' ? answer : answer?.imageUrl;
          return address ? of(address) : this.getDigest().pipe(map(({ imageUrl }) => imageUrl));
        }),
      );
    return this.withNotice(address$, () => 'UpdateSuccessful');
  }

  /** Sends the digest as it is saved to these addresses or, without any, to whoever asks. */
  postDigestPreview(addresses: readonly string[]): Observable<boolean> {
    return this.withNotice(this.znApiService.post<boolean>('/digests/preview', addresses, falseIsAnAnswer), (isSent) =>
      isSent ? 'MessageSuccessfullySent' : 'DigestThereIsNoNewContentToSend',
    );
  }

  postDigestSendNow(): Observable<unknown> {
    return this.znApiService.post('/digests/send-now', true, undefined, ApiServerType.backgroundServerUrl);
  }

  /** Answers when the next digest goes out, in UTC. */
  postDigestSchedule(schedule: DigestScheduleDto): Observable<string | null> {
    return this.withNotice(
      this.znApiService.post<string | null>('/digests/schedule', schedule),
      () => 'UpdateSuccessful',
    );
  }

  isSendToMailingListsAndAnyDigestSentToday(): Observable<boolean> {
    return this.znApiService.get('/digests/mail-already-sent-today', { ...askedFor, ...inTime });
  }

  /** Shows that the request runs, and then what became of it. */
  private withNotice<T>(request$: Observable<T>, noticeFor: (answer: T) => string): Observable<T> {
    return defer(() => {
      this.loadingService.start();
      return request$.pipe(
        finalize(() => this.loadingService.stop()),
        tap((answer) => this.notices.tell(noticeFor(answer))),
      );
    });
  }
}

const among = (ids: readonly number[] | null, records: readonly { id: number }[] | null): number[] =>
  (ids ?? []).filter((id) => records?.some((record) => record.id === id));
