import type { FeedEntityType } from './feed-enums';
import type { FeedFile, FeedPhotoImage } from './feed-item';

/** Upload record of a video that already lies in the object storage. */
export interface UploadedVideo {
  fileName: string;
  presignedUrl: string;
  id: string;
  uploadFolder: string;
}

/** A post as the composer sends it. */
export interface FeedItemForPost {
  id: number;
  parentId: null;
  parentType: null;
  type: FeedEntityType.Post;
  text: string;
  isTagAll?: boolean;
  taggedUserIds: number[];
  isPublic: boolean;
  /** Attachments of an edited post that stay. */
  existingFiles: { image: readonly FeedPhotoImage[]; file: readonly FeedFile[] };
  groupIds: string[];
  albumIds: number[];
  uploadedFiles: UploadedVideo[];
}
