import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { of } from 'rxjs';
import { MemberScope } from '../../core/member/member-scope';
import { answer, provideTestGateway } from '../../testing/gateway';
import { FeedItemsService } from '../items/feed-items.service';
import { mapToConcreteFeedItemForView } from '../model/feed-item';
import { FeedForListCollection } from './feed-for-list-collection';
import { FeedPages } from './feed-pages';
import { LastFeedService } from './last-feed.service';

describe('the feed that the way back leads to', () => {
  it('knows what was done meanwhile, and is nobody else’s', () => {
    TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
    const lastFeed = TestBed.inject(LastFeedService);
    const posts = [mapToConcreteFeedItemForView({ id: 2 }), mapToConcreteFeedItemForView({ id: 1 })];
    const collection = new FeedForListCollection(posts, {});
    lastFeed.hold(new FeedPages(collection, () => of([]), 10));
    TestBed.inject(FeedItemsService).deletePost(posts[0]!).subscribe();
    answer('/feed/2?isDeleteAllGroups=true', true);

    expect(lastFeed.get(5)).toBeNull();
    expect(lastFeed.get()?.collection.feedsForList()).toHaveLength(1);
    TestBed.inject(MemberScope).end();
    expect(lastFeed.get()).toBeNull();
  });
});
