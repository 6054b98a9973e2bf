import { FeedEntityType } from '../../../src/feed/model/feed-enums.ts';
import { canSee, groupById } from '../../community/groups.ts';
import type { Person } from '../../community/person.ts';
import { mayRead } from '../../community/rights.ts';
import { Failure } from '../../server/answers.ts';
import { commentById, photoById, postById, type Comment, type Photo, type Post } from './posts.ts';

const LONGEST_TEXT = 4000;

export function readablePost(me: Person, id: number): Post {
  const post = postById(id);
  if (!mayRead(me, post) && !post.groupIds.map(groupById).some((group) => canSee(group, me))) {
    throw new Failure(401, 'This post is for the members of its group.');
  }
  return post;
}

export function readablePhoto(me: Person, id: number): Photo {
  const photo = photoById(id);
  if (photo.postId) {
    readablePost(me, photo.postId);
  } else if (photo.groupId && !canSee(groupById(photo.groupId), me)) {
    throw new Failure(401, 'This photo is for the members of its group.');
  }
  return photo;
}

export function readableComment(me: Person, id: number): Comment {
  const comment = commentById(id);
  readableParent(me, comment.parentType, comment.parentId);
  return comment;
}

/** What is commented on, if it may be read. */
export function readableParent(me: Person, type: FeedEntityType, id: number): { authorId: number } {
  if (type === FeedEntityType.Comment) {
    return readableComment(me, id);
  }
  return type === FeedEntityType.Photo ? readablePhoto(me, id) : readablePost(me, id);
}

/** What members write, without blanks around it. */
export function checkedText(text: string, isRequired = true): string {
  const visible = (text ?? '').replace(/<[^>]*>/g, '').trim();
  if ((isRequired && !visible) || visible.length > LONGEST_TEXT) {
    throw new Failure(400, visible ? `Please stay below ${LONGEST_TEXT} characters.` : 'Please write something.');
  }
  return text.trim();
}
