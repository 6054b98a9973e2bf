import { HttpEventType, HttpHeaders, HttpRequest, HttpXhrBackend, type HttpEvent } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { filter, map, type Observable, take, tap } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import type { UploadedVideo } from '../model/feed-item-for-post';

/** Moves videos from the browser straight into the object storage. */
@Service()
export class ZnFileTransferService {
  private readonly znApiService = inject(ZnApiService);
  private readonly eventLogService = inject(EventLogService);
  // The storage must not see the platform's headers, and only this way of sending tells how far it has come.
  private readonly backend = inject(HttpXhrBackend);

  /** One address for each file name, in their order. */
  getPresignedUrls(names: readonly string[]): Observable<UploadedVideo[]> {
    return this.znApiService
      .post<UploadedVideo[] | null>('/File/presignedurl', names)
      .pipe(map((videos) => videos ?? []));
  }

  /** Answers the upload's record once the storage has the file. Unsubscribing aborts the transfer. */
  uploadToAws(
    file: File,
    record: UploadedVideo,
    showProgress: (percent: number) => void = () => undefined,
  ): Observable<UploadedVideo> {
    const log = (event: string) => this.eventLogService.log('userend', event, { target: record.id });
    return this.addVideoToS3(record.presignedUrl, file).pipe(
      tap((event) => {
        if (event.type === HttpEventType.Sent) {
          log('video_upload_started');
        } else if (event.type === HttpEventType.UploadProgress && event.total) {
          showProgress((event.loaded / event.total) * 100);
        } else if (event.type === HttpEventType.Response) {
          log('video_upload_finished');
        }
      }),
      filter((event) => event.type === HttpEventType.Response),
      take(1),
      map(() => record),
    );
  }

  addVideoToS3(address: string, file: File): Observable<HttpEvent<unknown>> {
    const headers = new HttpHeaders({ 'Content-Type': 'application/octet-stream', 'ngsw-bypass': '' });
    return this.backend.handle(
      new HttpRequest('PUT', address, file, { headers, reportProgress: true, responseType: 'text' }),
    );
  }
}
