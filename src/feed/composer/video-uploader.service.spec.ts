import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import type { UploadedVideo } from '../model/feed-item-for-post';
import type { MediaAttachment } from './media-attachment';
import { VideoUploaderService } from './video-uploader.service';
import { ZnFileTransferService } from './zn-file-transfer.service';

const video = (name: string, text: string) => ({ name, file: new File([text], name) }) as MediaAttachment;
const record = (id: string, fileName: string) => ({ id, fileName }) as UploadedVideo;

describe('VideoUploaderService', () => {
  const uploadToAws = vi.fn((_: File, uploaded: UploadedVideo) => of(uploaded));
  let records: UploadedVideo[];

  beforeEach(() => {
    uploadToAws.mockClear();
    TestBed.configureTestingModule({
      providers: [{ provide: ZnFileTransferService, useValue: { getPresignedUrls: () => of(records), uploadToAws } }],
    });
  });

  it('uploads each of two videos of one name', () => {
    records = [record('1', 'clip.mp4'), record('2', 'clip.mp4')];
    const videos = [video('clip.mp4', 'first'), video('clip.mp4', 'second')];
    let uploaded: UploadedVideo[] = [];
    TestBed.inject(VideoUploaderService)
      .uploadVideos(videos, () => undefined)
      .subscribe((result) => (uploaded = result));
    expect(uploaded).toEqual(records);
    expect(uploadToAws.mock.calls.map(([file]) => file)).toEqual(videos.map(({ file }) => file));
  });

  it('fails before it has uploaded anything when a video has no address', () => {
    records = [record('1', 'a.mp4')];
    const error = vi.fn();
    TestBed.inject(VideoUploaderService)
      .uploadVideos([video('a.mp4', ''), video('b.mp4', '')], () => undefined)
      .subscribe({ error });
    expect(error).toHaveBeenCalled();
    expect(uploadToAws).not.toHaveBeenCalled();
  });
});
