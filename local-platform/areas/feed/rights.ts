import { canSee, groupById } from '../../community/groups.ts';
import type { Person } from '../../community/person.ts';
import { mayRead } from '../../community/rights.ts';
import { Failure } from '../../server/answers.ts';
import { photoById, postById, type Photo, type Post } from './posts.ts';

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
  }
  return photo;
}

/** What members write, without blanks around it. */
export function checkedText(text: string, isRequired = true): string {
  const visible = (text ?? '').replace(/<[^>]*>/g, '').trim();
  if ((isRequired && !visible) || visible.length > LONGEST_TEXT) {
    throw new Failure(400, visible ? `Please stay below ${LONGEST_TEXT} characters.` : 'Please write something.');
  }
  return text.trim();
}
