/*
 * Holds the checks that the feed makes before it shows or changes something. A failed check throws
 * a Failure, so callers must run it before they alter any data. Reading goes from photo to post to
 * group, while writing asks for membership or ownership.
 */
import { canSee, groupById, isAdminOf, isMemberOf } from '../community/groups.ts';
import { findPerson } from '../community/people.ts';
import type { Person } from '../community/person.ts';
import { Failure } from '../server/answers.ts';
import type { Call } from '../server/feature.ts';
import { mayRead, photoById, postById, type Photo, type Post } from './posts.ts';

export const LONGEST_TEXT = 4000;

/** The group whose address was called; 0 for the portal. Closed groups answer their members only. */
export function groupOf({ me, params, id }: Call): number {
  // Leaving here keeps the portal from being looked up as a group.
  if (!params['groupId']) {
    return 0;
  }
  if (!canSee(groupById(id('groupId')), me)) {
    throw new Failure(401, 'This group is for its members.');
  }
  return id('groupId');
}

/**
 * One group that fails is enough to refuse the whole list. An empty list passes.
 */
export function mustBelongTo(me: Person, groupIds: readonly number[]): void {
  const isStranger = groupIds.map(groupById).some((group) => !isMemberOf(group, me) && !isAdminOf(group, me));
  if (isStranger) {
    throw new Failure(401, 'Only members of the group can write here.');
  }
}

export function mustOwn(me: Person, { authorId }: { authorId: number }): void {
  if (authorId !== me.id && !me.isSchoolAdmin) {
    throw new Failure(401, 'Only the author can change this.');
  }
}

export function readablePost(me: Person, id: number): Post {
  const post = postById(id);
  // One visible group is enough for a post that stands in several. Without groups, mayRead alone
  // decides.
  if (!mayRead(me, post) && !post.groupIds.map(groupById).some((group) => canSee(group, me))) {
    throw new Failure(401, 'This post is for the members of its group.');
  }
  return post;
}

export function readablePhoto(me: Person, id: number): Photo {
  const photo = photoById(id);
  // A photo that belongs to a post follows the rights of that post; one without a post is returned
  // unchecked.
  if (photo.postId) {
    readablePost(me, photo.postId);
  }
  return photo;
}

/** What members write, without blanks around it. */
export function checkedText(text: string, isRequired = true): string {
  // Tags are removed just for measuring, so "<p> </p>" counts as empty and markup does not use up
  // the limit. The returned text keeps its tags. Exactly 4000 characters still pass.
  const visible = (text ?? '').replace(/<[^>]*>/g, '').trim();
  if ((isRequired && !visible) || visible.length > LONGEST_TEXT) {
    throw new Failure(400, visible ? `Please stay below ${LONGEST_TEXT} characters.` : 'Please write something.');
  }
  return text.trim();
}

/**
 * Repeated ids are merged first, then those that belong to nobody are dropped without an error.
 */
export const knownPeople = (ids: readonly number[] = []): number[] => [...new Set(ids)].filter(findPerson);
