/*
 * Works out who has earned the automatic badges and gives them out. Each entry of doers returns
 * person ids with one repetition per deed, and earners compares how often an id occurs with what a
 * badge asks for. watchDeeds repeats this on a timer for members who are online, while awardBadge
 * can also be called for a single badge.
 */
import { MentorshipItemType } from '../../../src/core/offers/mentorship-item-type.ts';
import { FeedEntityType } from '../../../src/feed/model/feed-enums.ts';
import { RequestStatus } from '../../../src/profile/model/request-status.ts';
import { BadgeCriteriaType as Kind } from '../../../src/shared/badges/badge-criteria-type.ts';
import { activitiesBetween } from '../../community/activity.ts';
import { findMembers } from '../../community/find-members.ts';
import { offersMentoring, relationships } from '../../community/mentoring/relationships.ts';
import { members, people } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { isOnline } from '../../server/live/browsers.ts';
import { albums } from '../albums/albums.ts';
import { businesses } from '../businesses/hub/businesses.ts';
import { events, goingIds } from '../events/events.ts';
import { commentsBelow, feedOf, photos } from '../feed/posts.ts';
import { jobs } from '../jobs/jobs.ts';
import { chosenOf } from '../offers/options.ts';
import { allResources } from '../resources/library.ts';
import { badges, giveBadge, type PlatformBadge } from './badges.ts';

/**
 * Milliseconds between two rounds.
 */
const PAUSE = 3000;

const idsOf = (list: readonly Person[]): number[] => list.map(({ id }) => id);
/**
 * Repeated ids are kept on purpose, as they are the count: three posts by one author give the same
 * id three times.
 */
const authors = (entries: Iterable<{ authorId: number }>): number[] => Array.from(entries, ({ authorId }) => authorId);
/**
 * The sets hold an id once per entry, so a person counts once for each thing liked.
 */
const fans = (entries: Iterable<{ likedIds: Set<number> }>): number[] =>
  Array.from(entries).flatMap(({ likedIds }) => [...likedIds]);
/**
 * Takes the feed as the first school administrator gets it, so at least one must exist. As a
 * function it reads the present posts on each call.
 */
const posts = () => feedOf(people.find(({ isSchoolAdmin }) => isSchoolAdmin)!);
const commentsOnPosts = () => posts().flatMap(({ id }) => commentsBelow(FeedEntityType.Post, id));
const commentsOnPhotos = () => [...photos.keys()].flatMap((id) => commentsBelow(FeedEntityType.Photo, id));

/** Who has done a thing, once for each time. Nobody earns here what this platform does not record. */
const doers: Partial<Record<Kind, () => number[]>> = {
  [Kind.FeedPost]: () => authors(posts()),
  [Kind.LikePost]: () => fans(posts()),
  [Kind.Comment]: () => authors(commentsOnPosts()),
  // Likes count on comments below posts and photos alike, whereas writing comments is split into
  // two kinds.
  [Kind.LikeComment]: () => fans([...commentsOnPosts(), ...commentsOnPhotos()]),
  [Kind.UploadPhoto]: () => authors(photos.values()),
  [Kind.CreateAlbum]: () => authors(albums),
  [Kind.LikePhoto]: () => fans(photos.values()),
  [Kind.CommentOnPhoto]: () => authors(commentsOnPhotos()),
  [Kind.AddResource]: () => authors(allResources()),
  [Kind.CreateEvent]: () => authors(events),
  [Kind.AttendEvent]: () => events.flatMap(goingIds),
  [Kind.PostJob]: () => authors(jobs),
  [Kind.PostBusiness]: () => authors(businesses),
  // Spreads a counter into ids: a message count of 3 yields the id three times, a missing one
  // none.
  [Kind.SendPrivateMessage]: () =>
    activitiesBetween().flatMap(({ personId, counts }) => Array.from({ length: counts.message ?? 0 }, () => personId)),
  // Each current relationship counts for both mentor and mentee.
  [Kind.ActiveMentoringRelationships]: () =>
    relationships
      .filter(({ status }) => status === RequestStatus.Current)
      .flatMap(({ mentorId, menteeId }) => [mentorId, menteeId]),
  [Kind.AvailableToMentor]: () => idsOf(members().filter(offersMentoring)),
  [Kind.WillingToHelp]: () =>
    idsOf(members().filter((person) => chosenOf(person, MentorshipItemType.OfferHelp).length > 0)),
};

/** Gives an automatic badge to those who have earned it meanwhile. */
export function awardBadge(badge: PlatformBadge, among?: readonly Person[]): void {
  if (badge.isActivated) {
    giveBadge(badge, earners(badge, among));
  }
}

function earners({ userTypeIds, badgeCriteria, holders, lost }: PlatformBadge, among?: readonly Person[]): number[] {
  // Without this check a badge with no criteria would go to every candidate, since reduce would
  // hand them back unfiltered.
  if (!userTypeIds?.length || !badgeCriteria?.length) {
    return [];
  }
  // Whoever has the badge or is listed in lost is passed over.
  const candidates = idsOf(findMembers({ userTypeIds }, undefined, among)).filter(
    (id) => !holders.has(id) && !lost.has(id),
  );
  // Each criterion narrows the ids left by the one before, so all of them have to be met.
  return badgeCriteria.reduce((left, { type, value }) => {
    // Once nobody is left the deeds are not gathered any more. A kind without an entry in doers
    // counts as never done.
    const times = left.length ? Map.groupBy(doers[type]?.() ?? [], (id) => id) : new Map<number, number[]>();
    // A missing, zero or non-numeric value asks for one deed. With a value of 5, four posts are
    // too few.
    return left.filter((id) => (times.get(id)?.length ?? 0) >= (Number(value) || 1));
  }, candidates);
}

/**
 * Looks every few seconds whether somebody who is here has earned a badge. Whoever had done enough before the platform
 * started gets theirs without a notice.
 */
export function watchDeeds(): void {
  let isStart = true;
  // The first round comes only after one pause. Thanks to unref the timer does not keep the
  // process running.
  setInterval(() => {
    if (isStart) {
      // Enters the holders directly instead of through giveBadge and looks at everybody, not only
      // those online. Later rounds then skip them as holders.
      badges.forEach((badge) => earners(badge).forEach((id) => badge.holders.set(id, new Date())));
      isStart = false;
    }
    const here = members().filter(({ id }) => isOnline(id));
    if (here.length) {
      badges.forEach((badge) => awardBadge(badge, here));
    }
  }, PAUSE).unref();
}
