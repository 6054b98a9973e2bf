import { FileProcessingStatus } from '../../../src/feed/model/feed-enums.ts';
import type { UploadedVideo } from '../../../src/feed/model/feed-item-for-post.ts';
import { push } from '../../server/live/browsers.ts';
import { Failure } from '../../server/answers.ts';
import { settings } from '../../server/settings.ts';
import type { UploadedFile } from '../../server/uploads.ts';
import type { Photo } from './posts.ts';

const PROCESSING_TIME = 10_000;

/** Videos that were sent to the object storage and wait for their post. */
const uploads = new Map<string, UploadedFile>();
let count = 0;

/** An address for each file, to which the browser sends it without the platform's headers. */
export function offerUploads(names: readonly string[]): UploadedVideo[] {
  return names.map((fileName) => {
    const id = `upload-${++count}`;
    return { id, fileName, uploadFolder: 'videos', presignedUrl: `${settings.url}/storage/${id}?signature=local` };
  });
}

export function receiveUpload(id: string, bytes: Buffer): void {
  uploads.set(id, { field: '', name: id, type: 'video/mp4', bytes });
}

export function takeUpload(id: string): UploadedFile {
  const file = uploads.get(id);
  if (!file) {
    throw new Failure(400, 'The video did not arrive. Please upload it again.');
  }
  uploads.delete(id);
  return file;
}

/** The real platform converts videos; here they are ready a moment later. */
export function processVideo(photo: Photo): void {
  setTimeout(() => {
    photo.status = FileProcessingStatus.Success;
    push('fileProcessed', photo.fileId);
  }, PROCESSING_TIME);
}
