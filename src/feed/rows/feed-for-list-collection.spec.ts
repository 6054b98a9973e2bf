/*
 * Checks where FeedForListCollection puts widgets among posts, and how posts keep their order
 * through paging, pinning and insertion. Small factories build the data, and `namesIn` turns the
 * rows into a short string, so that an expectation shows a whole feed at a glance. `positionsOf`
 * serves the tests in which the index of a row matters.
 */
import { type EventItem, toEventItem } from '../../events/model/event-item';
import type { NewsWidget } from '../../news/news-widget';
import { type FeedItem, mapToConcreteFeedItemForView } from '../model/feed-item';
import type { SocialMediaLink } from '../widgets/model/social-media-link';
import type { SuggestedJob } from '../widgets/model/suggested-job';
import { FeedForListCollection } from './feed-for-list-collection';
import { type FeedForListEntry, FeedForListType } from './feed-for-list-entry';
import type { FeedWidgets } from './widget-placement';

const donateWidget = { header: '', subHeader: '', link: '', hasEmbedForm: false, embedFormHtml: '' };

const post = (id: number, createDate = '2024-05-10T12:00:00', isPinned = false): FeedItem =>
  mapToConcreteFeedItemForView({ id, createDate, isPinned });
/**
 * Ten posts with rising ids: `page(1)` holds 1 to 10 and `page(11)` holds 11 to 20. No id repeats,
 * so the collection drops none of them as known.
 */
const page = (from: number): FeedItem[] => Array.from({ length: 10 }, (_, index) => post(from + index));
const news = (count: number) => Array.from({ length: count }, (_, id) => ({ id }) as NewsWidget);
const links = (count: number) => Array.from({ length: count }, (_, id) => ({ link: `link ${id}` }) as SocialMediaLink);
/**
 * Only the id and the date are filled in; the cast stands in for the other fields, so a test must
 * not depend on them.
 */
const job = (id: number, postDate: string) => ({ id, postDate }) as SuggestedJob;
const event = (id: number, createDate: string): EventItem => toEventItem({ id, createDate });

/** "P4" is post 4, "E2" event 2, "J1+2" a day's jobs. */
function nameOf(entry: FeedForListEntry): string {
  // Widgets without a case of their own get the name of their enum member, so two news rows would
  // both read "NewsWidget".
  switch (entry.type) {
    case FeedForListType.FeedItem:
      return `P${entry.id}`;
    case FeedForListType.EventWidget:
      return `E${entry.data.id}`;
    case FeedForListType.SuggestedJobWidget:
      return `J${entry.data.map(({ id }) => id).join('+')}`;
    default:
      return FeedForListType[entry.type];
  }
}
const namesIn = (collection: FeedForListCollection) => collection.feedsForList().map(nameOf).join(' ');
/**
 * Positions count from zero and include the widgets themselves, not just the posts.
 */
const positionsOf = (collection: FeedForListCollection, type: FeedForListType) =>
  collection.feedsForList().flatMap((entry, position) => (entry.type === type ? [position] : []));

describe('widgets among the posts', () => {
  it('stand at fixed positions once the feed is long enough', () => {
    const some = { totalCount: 1, items: [] };
    const shifted = { donateWidget, recentJobs: some, recentMembers: some, newsWidgets: news(2) };
    const collection = new FeedForListCollection(page(1), shifted);
    expect(positionsOf(collection, FeedForListType.DonateWidget)).toEqual([9]);
    // Ten posts and the donation widget make 11 rows: the other widgets are still waiting for a
    // longer feed.
    expect(collection.feedsForList()).toHaveLength(11);
    collection.insertFeedItems(page(11));
    expect(positionsOf(collection, FeedForListType.NewsWidget)).toEqual([12, 16]);
  });

  it('begin with the news; accounts in social networks follow', () => {
    const collection = new FeedForListCollection(page(1), {
      newsWidgets: news(3),
      socialMediaLinks: links(2),
    });
    // Ten posts and three news make 13 rows, with indices 0 to 12, so position 15 does not exist
    // yet and the accounts wait. The second page makes room for them at 15 and 19, which continues
    // the step of four rows.
    expect(positionsOf(collection, FeedForListType.NewsWidget)).toEqual([3, 7, 11]);
    expect(positionsOf(collection, FeedForListType.SocialMedia)).toEqual([]);
    collection.insertFeedItems(page(11));
    expect(positionsOf(collection, FeedForListType.SocialMedia)).toEqual([15, 19]);
  });

  // Newest first, as the cases below rely on. Posts 3 and 4 share a day, at 20:00 and 00:00, so a
  // widget dated that day can fall before both or between them.
  const posts = [
    post(1, '2024-05-20T12:00:00'),
    post(2, '2024-05-19T16:00:00'),
    post(3, '2024-05-18T20:00:00'),
    post(4, '2024-05-18T00:00:00'),
  ];
  // Each case gives a title, the widgets and the expected rows. Equal times are decided by kind:
  // event 2 has the very time of post 1 and stands before it, while the classmates share the time
  // of post 2 and stand after it. Job 4, from 09:00 on 19 May, comes after post 2 from 16:00 and
  // before post 3 from the day before.
  it.each<[string, Partial<FeedWidgets>, string]>([
    [
      'jobs before older posts, by day',
      { suggestedJobs: [job(5, '2024-05-18T21:00:00'), job(4, '2024-05-19T09:00:00')] },
      'P1 P2 J4 J5 P3 P4',
    ],
    [
      'jobs of one day together, after a later post of that day',
      { suggestedJobs: [job(1, '2024-05-20T09:00:00'), job(2, '2024-05-20T11:00:00')] },
      'P1 J1+2 P2 P3 P4',
    ],
    [
      'events before the first older post, the last one first',
      {
        eventWidgets: [
          event(1, '2024-05-21T00:00:00'),
          event(2, '2024-05-20T12:00:00'),
          event(3, '2024-05-19T00:00:00'),
        ],
      },
      'E2 E1 P1 P2 E3 P3 P4',
    ],
    [
      'classmates where the last of them joined',
      { classmatesWidget: { users: [], lastJoinedClassmate: '2024-05-19T16:00:00' } },
      'P1 P2 ClassmatesWidget P3 P4',
    ],
  ])('put %s', (_, widgets, expected) => {
    // The end of the feed is not announced here, so the dates alone have to place these widgets.
    expect(namesIn(new FeedForListCollection(posts, widgets))).toBe(expected);
  });

  it('never stand among pinned posts', () => {
    // The event is newer than every post here, so by date alone it would come first. It has to
    // pass both pinned posts and stop before post 1, the first one without a pin.
    const pinned = [post(8, '2024-01-01T00:00:00', true), post(9, '2024-01-01T00:00:00', true)];
    const widgets = { eventWidgets: [event(1, '2024-06-01T00:00:00')] };
    expect(namesIn(new FeedForListCollection([...pinned, posts[0]!], widgets))).toBe('P8 P9 E1 P1');
  });

  it('all go to the end of a feed that is too short for them', () => {
    const collection = new FeedForListCollection([], {
      donateWidget,
      classmatesWidget: { users: [], lastJoinedClassmate: null },
      eventWidgets: [event(1, ''), event(2, '')],
      suggestedJobs: [job(1, '2024-05-01T00:00:00'), job(2, '2024-05-02T00:00:00')],
      newsWidgets: news(1),
      socialMediaLinks: links(1),
    });
    // An empty first page places nothing, so the widgets wait until the end is announced.
    expect(namesIn(collection)).toBe('');
    collection.notifyNoMoreItems();
    // Within a kind the order is turned round: events 1 and 2 come out as E2 E1, and the job of 2
    // May precedes that of 1 May.
    expect(namesIn(collection)).toBe('DonateWidget ClassmatesWidget E2 E1 J2 J1 NewsWidget SocialMedia');
  });
});

describe('posts of a feed', () => {
  it('come once, though new posts push them into the next page', () => {
    const collection = new FeedForListCollection([post(3), post(2)], {});
    // Post 2 arrives again, as it would after one new post had shifted the pages by one. It keeps
    // its first place, and only post 1 is added.
    collection.insertFeedItems([post(2), post(1)]);
    expect(namesIn(collection)).toBe('P3 P2 P1');
  });

  it('move with their pin, and new ones come below the pinned', () => {
    const collection = new FeedForListCollection(
      [post(9, '2024-03-01', true), post(5, '2024-05-01'), post(4, '2024-04-01'), post(1, '2024-01-01')],
      {},
    );
    // A newly pinned post goes above those already pinned, whatever its date: post 4 lands before
    // post 9.
    collection.toggleFeedItemPin(post(4, '2024-04-01', true));
    expect([namesIn(collection), collection.countPinned()]).toEqual(['P4 P9 P5 P1', 2]);
    // Without its pin, post 9 of 1 March looks for the first unpinned post that is not newer. Post
    // 5 of 1 May is newer, post 1 of 1 January is not, so it goes between them.
    collection.toggleFeedItemPin(post(9, '2024-03-01'));
    expect([namesIn(collection), collection.countPinned()]).toEqual(['P4 P5 P9 P1', 1]);
    collection.insertFeedItem(post(10));
    // Post 77 is not in this feed, and pinning it must not add it.
    collection.toggleFeedItemPin(post(77, '2024-03-01', true));
    expect(namesIn(collection)).toBe('P4 P10 P5 P9 P1');
  });
});
