import type { AttachmentFileType, FileProcessingStatus } from '../model/feed-enums';

/** A picture or video on its tile in the composer. */
export interface MediaAttachment {
  name: string;
  originalUrl: string;
  fileType: AttachmentFileType;
  status?: FileProcessingStatus;
  /** The file behind a new tile; tiles of an edited post have none. */
  file?: File;
  /** In percent, while a video is on its way. */
  uploadProgress?: number;
}
