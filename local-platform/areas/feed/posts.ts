import {
  type AttachmentFileType,
  FeedEntityType,
  type FileProcessingStatus,
} from '../../../src/feed/model/feed-enums.ts';
import type { FeedFile } from '../../../src/feed/model/feed-item.ts';
import type { Person } from '../../community/person.ts';
import { mayRead } from '../../community/rights.ts';
import { Failure } from '../../server/answers.ts';

interface Written {
  id: number;
  authorId: number;
  text: string;
  created: Date;
  taggedIds: number[];
  likedIds: Set<number>;
}

export interface Post extends Written {
  files: FeedFile[];
  isTagAll: boolean;
  isPublic: boolean;
  groupIds: number[];
  /** When it was pinned, by group; 0 is the portal's own feed. */
  pinned: Map<number, Date>;
}

/** A picture or video, with or without a post. */
export interface Photo extends Written {
  postId: number | null;
  /** The group that it belongs to; 0 is the portal. */
  groupId: number;
  albumIds: number[];
  fileId: number;
  fileType: AttachmentFileType;
  status: FileProcessingStatus;
  name: string;
  originalUrl: string;
  thumbUrl: string;
}

export interface Comment extends Written {
  parentId: number;
  parentType: FeedEntityType;
}

const posts = new Map<number, Post>();
const comments = new Map<number, Comment>();
export const photos = new Map<number, Photo>();
/** Newest first, by what they hang under. */
const commentsByParent = new Map<string, Comment[]>();
const photosByPost = new Map<number, Photo[]>();
let lastId = 0;

export const nextId = (): number => ++lastId;

export function addPost(post: Post): Post {
  posts.set(post.id, post);
  return post;
}

export function addPhoto(photo: Photo): Photo {
  photos.set(photo.id, photo);
  if (photo.postId) {
    photosByPost.set(photo.postId, [...photosOf(photo.postId), photo]);
  }
  return photo;
}

export function addComment(comment: Comment): Comment {
  comments.set(comment.id, comment);
  const parent = keyOf(comment.parentType, comment.parentId);
  commentsByParent.set(parent, [comment, ...(commentsByParent.get(parent) ?? [])]);
  return comment;
}

export const photosOf = (postId: number): Photo[] => photosByPost.get(postId) ?? [];

export const commentsBelow = (type: FeedEntityType, id: number): Comment[] =>
  commentsByParent.get(keyOf(type, id)) ?? [];

export const postById = (id: number): Post => existing(posts.get(id), 'This post does not exist any more.');
export const photoById = (id: number): Photo => existing(photos.get(id), 'This photo does not exist any more.');
export const commentById = (id: number): Comment => existing(comments.get(id), 'This comment does not exist any more.');

/** Where a photo was posted, with a post or without. */
export const placeOf = ({ postId, groupId }: Photo): Pick<Post, 'isPublic' | 'groupIds'> =>
  postId ? postById(postId) : { isPublic: !groupId, groupIds: groupId ? [groupId] : [] };

/** Where a comment or reply can be read. */
export function pageOf({ parentType, parentId }: Comment): string {
  return parentType === FeedEntityType.Comment
    ? pageOf(commentById(parentId))
    : parentType === FeedEntityType.Post
      ? `/feed/${parentId}`
      : `/photos-albums/photos/${parentId}`;
}

/** Takes a post from everywhere, or only from a group; without one from the portal. */
export function deletePost(post: Post, isEverywhere: boolean, groupId: number): void {
  post.groupIds = isEverywhere ? [] : post.groupIds.filter((id) => id !== groupId);
  post.isPublic &&= !isEverywhere && groupId > 0;
  if (!post.isPublic && !post.groupIds.length) {
    removePost(post);
  }
}

function removePost(post: Post): void {
  photosOf(post.id).forEach(removePhoto);
  removeCommentsBelow(FeedEntityType.Post, post.id);
  posts.delete(post.id);
}

export function removePhoto(photo: Photo): void {
  removeCommentsBelow(FeedEntityType.Photo, photo.id);
  photos.delete(photo.id);
  if (photo.postId) {
    photosByPost.set(
      photo.postId,
      photosOf(photo.postId).filter(({ id }) => id !== photo.id),
    );
  }
}

export function removeComment({ id, parentType, parentId }: Comment): void {
  removeCommentsBelow(FeedEntityType.Comment, id);
  comments.delete(id);
  const parent = keyOf(parentType, parentId);
  commentsByParent.set(
    parent,
    (commentsByParent.get(parent) ?? []).filter((comment) => comment.id !== id),
  );
}

/** What a feed shows: pinned posts on top, the one pinned last first, then the newest. Group 0 is the portal. */
export function feedOf(me: Person, groupId = 0): Post[] {
  const pinnedAt = (post: Post): number => post.pinned.get(groupId)?.getTime() ?? 0;
  return [...posts.values()]
    .filter((post) => (groupId ? post.groupIds.includes(groupId) : mayRead(me, post)))
    .sort((a, b) => pinnedAt(b) - pinnedAt(a) || b.created.getTime() - a.created.getTime());
}

function removeCommentsBelow(type: FeedEntityType, id: number): void {
  commentsBelow(type, id).forEach(removeComment);
  commentsByParent.delete(keyOf(type, id));
}

const keyOf = (type: FeedEntityType, id: number): string => `${type}-${id}`;

function existing<T>(record: T | undefined, message: string): T {
  if (!record) {
    throw new Failure(404, message);
  }
  return record;
}
