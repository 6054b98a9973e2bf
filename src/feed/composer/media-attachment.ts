import type { AttachmentFileType } from '../model/feed-enums';
import type { FeedPhotoImage } from '../model/feed-item';

/** A picture or video on its tile in the composer: either an edited post has it already, or there is a new file. */
export interface MediaAttachment {
  name: string;
  originalUrl: string;
  fileType: AttachmentFileType;
  existing?: FeedPhotoImage;
  file?: File;
  /** The new file before any turn, by which it is found again. */
  chosen?: File;
  /** In percent, while a video is on its way. */
  uploadProgress?: number;
}
