/*
 * Checks that the feeds held for the way back stay in step with what happens to posts and events
 * elsewhere. A portal feed is opened before each test, and a test may open group feeds beside it.
 * The tests then act through the injected services, settle requests with canned answers, and read
 * the rows back through `lastFeed`. The feeds share their post fixtures and services, so one
 * action can show in several of them.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { of } from 'rxjs';
import { MemberScope } from '../../core/member/member-scope';
import { toEventItem } from '../../events/model/event-item';
import { RsvpRegistrationType } from '../../events/model/rsvp-registration-type';
import { EventRegistrations } from '../../events/services/event-registrations';
import { answer, provideTestGateway } from '../../testing/gateway';
import { FeedItemsService } from '../items/feed-items.service';
import { mapToConcreteFeedItemForView } from '../model/feed-item';
import { FeedForListType } from './feed-for-list-entry';
import { FeedForListCollection } from './feed-for-list-collection';
import { FeedPages } from './feed-pages';
import { LastFeedService } from './last-feed.service';

const { None, Registered } = RsvpRegistrationType;

describe('the feeds that the way back leads to', () => {
  let lastFeed: LastFeedService;
  let items: FeedItemsService;
  // Post 2 is of 2 March and post 1 of 1 March, so the list runs from the newest down.
  const posts = [2, 1].map((id) => mapToConcreteFeedItemForView({ id, createDate: `2024-03-0${id}` }));
  const open = (groupId?: number, sent = posts) => {
    // Event 3 is newer than both posts and gets its place above them. Event 4 is older than both,
    // so it waits until the feed ends.
    const eventWidgets = [3, 4].map((id) => toEventItem({ id, createDate: id === 3 ? '2024-03-05' : '2020-01-01' }));
    const collection = new FeedForListCollection(sent, { eventWidgets }, (post) => items.hold(post, groupId));
    lastFeed.hold(new FeedPages(collection, () => of([]), 10), groupId);
  };
  // Reading is not neutral: `get` also puts the feed it finds first, and new posts go to the first
  // feed and the portal's.
  const rows = (groupId?: number) => lastFeed.get(groupId)?.collection.feedsForList();
  const idsIn = (groupId?: number) => rows(groupId)!.map((row) => ('id' in row ? row.id : 'event'));
  const registrations = () =>
    rows()!.flatMap((row) => (row.type === FeedForListType.EventWidget ? row.data.userRegistrationType : []));

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
    // The constructor subscribes to the services, so this has to come before any action that the
    // feeds are to hear of.
    lastFeed = TestBed.inject(LastFeedService);
    items = TestBed.inject(FeedItemsService);
    open();
  });

  it('are the portal’s and that of the last group, and nobody else’s', () => {
    open(5);
    // Holding group 6 drops group 5, since only one group feed is kept beside the portal's.
    open(6);
    expect([undefined, 5, 6].map((id) => Boolean(rows(id)))).toEqual([true, false, true]);
    TestBed.inject(MemberScope).end();
    expect(rows()).toBeUndefined();
  });

  it('know what was done to posts meanwhile', () => {
    open(5);
    // Without a group's id the removal reaches both feeds.
    items.deletePost(posts[0]!).subscribe();
    answer('/feed/2?isDeleteAllGroups=true', true);
    items.announceNew(mapToConcreteFeedItemForView({ id: 7 }));
    expect([undefined, 5].map(idsIn)).toEqual([
      ['event', 7, 1],
      ['event', 7, 1],
    ]);
  });

  it('have pinned posts of their own', () => {
    const pinned = (groupId?: number) => lastFeed.get(groupId)!.collection.countPinned();
    open(
      5,
      posts.map((post) => ({ ...post, isPinned: true })),
    );
    expect([undefined, 5].map(pinned)).toEqual([0, 2]);
    items.togglePin(posts[1]!).subscribe();
    answer('/feed/1/pin', true);
    expect([undefined, 5].map(pinned)).toEqual([1, 2]);
    // Group 5 has pinned posts only. An event needs an unpinned post to stand before, so it has no
    // row there.
    expect([undefined, 5].map(idsIn)).toEqual([
      [1, 'event', 2],
      [2, 1],
    ]);
  });

  it.each([
    ['stay while they are public', { isPublic: true, baseGroups: [{ id: 5, name: '' }] }, ['event', 2, 1]],
    ['stay while another group has them', { baseGroups: [5, 6].map((id) => ({ id, name: '' })) }, ['event', 2, 1]],
    ['lose what was nowhere else', { isPublic: false, baseGroups: [{ id: 5, name: '' }] }, ['event', 1]],
  ])('%s, though one group deletes them', (_, place, inPortal) => {
    const post = { ...posts[0]!, ...place };
    open(5, [post]);
    items.deletePost(post, 5).subscribe();
    answer('/groups/5/feed/2?isDeleteAllGroups=false', true);
    // The group loses the post in each case, and its event stays where it was placed. The portal's
    // rows depend on where else the post can be seen.
    expect([undefined, 5].map(idsIn)).toEqual([inPortal, ['event']]);
  });

  it('know of a changed registration, also where the event has no place yet', () => {
    for (const eventId of [3, 4]) {
      const change = { userRegistrationType: Registered, isEventReachAttendeeLimit: false };
      TestBed.inject(EventRegistrations).next({ eventId, ...change });
    }
    expect(registrations()).toEqual([Registered]);
    // The end gives event 4 its row, which shows that the change reached it while it waited.
    lastFeed.get()!.end();
    expect(registrations()).toEqual([Registered, Registered]);
    expect(registrations()).not.toContain(None);
  });
});
