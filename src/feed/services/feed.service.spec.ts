/*
 * Checks the paths and bodies that FeedService sends. The deletion cases show that the prefix
 * comes from the open page as well as from the id: group 12 is reached under three different ones.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { answer, provideTestGateway } from '../../testing/gateway';
import { FeedEntityType } from '../model/feed-enums';
import { FeedService } from './feed.service';

describe('FeedService', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] }));

  // Subscribes at once, so the request is out before the test answers it, and returns a live array
  // that fills when the answer comes.
  const ask = (request: (feed: FeedService) => ReturnType<FeedService['deleteFeedItem']>) => {
    const answers: boolean[] = [];
    request(TestBed.inject(FeedService)).subscribe((value) => answers.push(value));
    return answers;
  };

  it.each([
    ['/feed', undefined, '/feed/5?isDeleteAllGroups=true'],
    ['/groups/12/feed', 12, '/groups/12/feed/5?isDeleteAllGroups=false'],
    ['/volunteer/feed', 12, '/volunteers/12/feed/5?isDeleteAllGroups=false'],
    ['/volunteer/initiatives/12/feed', 12, '/volunteers/initiatives/12/feed/5?isDeleteAllGroups=false'],
  ])('deletes a post from where it is seen: %s', (url, groupId, path) => {
    // The address is faked before FeedService is first injected, so it holds however early the
    // service reads it.
    vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue(url);
    const answers = ask((feed) => feed.deleteFeedItem(5, groupId));
    answer(path, true);
    expect(answers).toEqual([true]);
  });

  it('sends a pin as a form and a like by the back end’s own numbers', () => {
    ask((feed) => feed.updatePin(5, true));
    expect(String(answer('/feed/5/pin', true).request.body)).toBe('=true');
    ask((feed) => feed.updatePostLike(5, FeedEntityType.Photo));
    expect(answer('/Like', true).request.body).toEqual({ entityId: 5, entityType: 7 });
  });
});
