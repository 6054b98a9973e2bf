import { FeedEntityType } from '../../../src/feed/model/feed-enums.ts';
import type { FeedComment, FeedItem, FeedPhotoImage } from '../../../src/feed/model/feed-item.ts';
import type { PreviewPhoto } from '../../../src/feed/model/photo-edit.ts';
import { shownBadgesOf } from '../badges/badges.ts';
import { baseUser, userCard } from '../../community/cards.ts';
import { groupById } from '../../community/groups.ts';
import { findPerson, personById } from '../../community/people.ts';
import { commentsBelow, photosOf, type Comment, type Photo, type Post } from './posts.ts';

const SHOWN_PHOTOS = 5;

// How answers carry posts, comments and photos.

const author = (id: number) => {
  const person = personById(id);
  return { ...userCard(person), badges: shownBadgesOf(person) };
};

const people = (ids: Iterable<number>) => [...ids].flatMap((id) => findPerson(id) ?? []).map(baseUser);

const written = ({ id, authorId, text, created, taggedIds, likedIds }: Post | Comment | Photo) => ({
  id,
  text,
  createDate: created.toISOString(),
  user: author(authorId),
  taggedUsers: people(taggedIds),
  likedByUsers: people(likedIds),
});

const groupNames = (ids: readonly number[]) => ids.map(groupById).map(({ id, name }) => ({ id, name }));

/** `groupId` is the group whose feed is asked for; pins count there only. */
export function postRecord(post: Post, groupId = 0): FeedItem {
  const photos = photosOf(post.id);
  return {
    ...written(post),
    type: FeedEntityType.Post,
    basicPhotos: photos.slice(0, SHOWN_PHOTOS).map((photo) => ({ id: photo.id, image: imageOf(photo) })),
    totalPhotosCount: photos.length,
    files: post.files,
    isPinned: post.pinned.has(groupId),
    isPublic: post.isPublic,
    isTagAll: post.isTagAll,
    baseGroups: groupNames(post.groupIds),
    children: commentsBelow(FeedEntityType.Post, post.id).map(commentRecord),
  };
}

export function commentRecord(comment: Comment): FeedComment {
  return {
    ...written(comment),
    type: FeedEntityType.Comment,
    parentId: comment.parentId,
    parentType: comment.parentType,
    children: commentsBelow(FeedEntityType.Comment, comment.id).map(commentRecord),
  };
}

export function photoRecord(photo: Photo): PreviewPhoto {
  return {
    ...written(photo),
    type: FeedEntityType.Photo,
    image: imageOf(photo),
    albumIds: photo.albumIds,
    baseGroups: groupNames(photo.groupId ? [photo.groupId] : []),
    children: commentsBelow(FeedEntityType.Photo, photo.id).map(commentRecord),
  };
}

export function imageOf({ fileId, fileType, status, name, originalUrl, thumbUrl }: Photo): FeedPhotoImage {
  return { fileId, fileType, status, name, originalUrl, thumbUrl };
}
