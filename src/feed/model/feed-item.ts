import { type AttachmentFileType, FeedEntityType, type FileProcessingStatus } from './feed-enums';
import type { FeedBasicUser, FeedUser } from './feed-user';

export interface FeedPhotoImage {
  fileId: number;
  fileType: AttachmentFileType;
  status: FileProcessingStatus;
  name?: string;
  originalUrl: string;
  thumbUrl: string;
}

/** A photo or video of a post. */
export interface FeedPhoto {
  id: number;
  image: FeedPhotoImage;
}

/** A document of a post. */
export interface FeedFile {
  id: number;
  name: string;
  originalUrl: string;
  size?: number;
}

interface FeedNode {
  id: number;
  text: string;
  createDate: string | null;
  taggedUsers: readonly FeedBasicUser[];
  likedByUsers: readonly FeedBasicUser[];
  user: FeedUser;
  children: readonly FeedComment[];
}

/** A comment on a post or photo, or a reply to a comment. */
export interface FeedComment extends FeedNode {
  type: FeedEntityType.Comment;
  parentId: number;
  parentType: FeedEntityType;
}

/** A post, or a photo on show with its comments. Changes make new records, never the same one with other values. */
export interface FeedItem extends FeedNode {
  type: FeedEntityType.Post | FeedEntityType.Photo;
  /** The first photos and videos; `totalPhotosCount` tells how many there are. */
  basicPhotos: readonly FeedPhoto[];
  totalPhotosCount: number;
  files: readonly FeedFile[];
  isPinned: boolean;
  isPublic?: boolean;
  /** Everybody in the group was tagged. */
  isTagAll?: boolean;
  /** The groups that the post was written into. */
  baseGroups?: readonly { id: number; name: string }[];
}

const emptyNode = {
  id: 0,
  text: '',
  createDate: null,
  taggedUsers: [],
  likedByUsers: [],
  user: { id: 0, firstName: '', lastName: '', photoUrl: '' },
} satisfies Partial<FeedNode>;

/** Completes a post or photo as the back end sends it: lists may be missing there. */
export function mapToConcreteFeedItemForView(record: Partial<FeedItem>): FeedItem {
  return {
    ...emptyNode,
    type: FeedEntityType.Post,
    basicPhotos: [],
    totalPhotosCount: 0,
    files: [],
    isPinned: false,
    ...withoutNulls(record),
    children: (record.children ?? []).map(mapToConcreteCommentForView),
  };
}

export function mapToConcreteCommentForView(record: Partial<FeedComment>): FeedComment {
  return {
    ...emptyNode,
    type: FeedEntityType.Comment,
    parentId: 0,
    parentType: FeedEntityType.Post,
    ...withoutNulls(record),
    children: (record.children ?? []).map(mapToConcreteCommentForView),
  };
}

function withoutNulls<T extends object>(record: T): T {
  return Object.fromEntries(Object.entries(record).filter(([, value]) => value != null)) as T;
}
