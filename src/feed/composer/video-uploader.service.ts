import { inject, Service } from '@angular/core';
import { concatMap, from, type Observable, of, switchMap, throwError, toArray } from 'rxjs';
import type { UploadedVideo } from '../model/feed-item-for-post';
import type { MediaAttachment } from './media-attachment';
import { ZnFileTransferService } from './zn-file-transfer.service';

/** Uploads the videos of a post, one after the other. */
@Service()
export class VideoUploaderService {
  private readonly znFileTransferService = inject(ZnFileTransferService);

  /** Fails when a video gets no address: a post must not go out without a chosen video. */
  uploadVideos(
    videos: readonly MediaAttachment[],
    showProgress: (video: MediaAttachment, percent: number) => void,
  ): Observable<UploadedVideo[]> {
    if (videos.length === 0) {
      return of([]);
    }
    return this.znFileTransferService.getPresignedUrls(videos.map(({ name }) => name)).pipe(
      switchMap((records) => {
        const pairs = pair(videos, records ?? []);
        return pairs.length === videos.length
          ? from(pairs)
          : throwError(() => new Error('The storage has no place for some of the videos.'));
      }),
      concatMap(([video, record]) =>
        this.znFileTransferService.uploadToAws(video.file!, record, (percent) => showProgress(video, percent)),
      ),
      toArray(),
    );
  }
}

/** Phones give many videos the same name, so each record takes the first of that name that is still free. */
function pair(
  videos: readonly MediaAttachment[],
  records: readonly UploadedVideo[],
): [MediaAttachment, UploadedVideo][] {
  const free = [...videos];
  return records.flatMap((record) => {
    const index = free.findIndex(({ name }) => name === record.fileName);
    return index < 0 ? [] : [[free.splice(index, 1)[0]!, record]];
  });
}
