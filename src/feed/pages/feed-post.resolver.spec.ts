import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { eventually } from '../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { FeedItemsService } from '../items/feed-items.service';
import { FeedEntityType } from '../model/feed-enums';
import { mapToConcreteFeedItemForView } from '../model/feed-item';
import { feedPostResolver } from './feed-post.resolver';

it('reads a post again when a comment was written meanwhile, which the answer does not hold', async () => {
  const resolve = { feedItemForView: feedPostResolver };
  TestBed.configureTestingModule({
    providers: [provideTestGateway(), provideRouter([{ path: 'feed/:postId', resolve, children: [] }])],
  });
  const feedItems = TestBed.inject(FeedItemsService);
  feedItems.hold(mapToConcreteFeedItemForView({ id: 7 }));
  const opened = TestBed.inject(Router).navigateByUrl('/feed/7');
  const reading = await eventually(() => requestTo('/feed/7'));
  const comment = { id: 0, parentId: 7, parentType: FeedEntityType.Post, text: 'Mine', taggedUserIds: [] };
  feedItems.saveComment(comment).subscribe();
  answer('/comments', { ...comment, id: 70 });
  reading.flush({ content: { isSuccess: true, data: { id: 7 }, errors: [] } });
  answer('/feed/7', { id: 7, children: [{ ...comment, id: 70 }] });
  expect(await opened).toBe(true);
});
