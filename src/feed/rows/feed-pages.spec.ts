/*
 * Checks how FeedPages reads on while the list behind it changes, how it treats failures and a
 * page that becomes narrow, and how it splits rows into sections. `open` plays the back end with
 * two posts a page and hands out its `ids`, so a test can alter the list between requests.
 */
import { of, Subject, throwError } from 'rxjs';
import { SocialMediaType } from '../../core/member/social-media-type';
import { type FeedItem, mapToConcreteFeedItemForView } from '../model/feed-item';
import { toSocialMediaLink } from '../widgets/model/social-media-link';
import { FeedForListCollection } from './feed-for-list-collection';
import { FeedForListType } from './feed-for-list-entry';
import { FeedPages } from './feed-pages';

/** A back end whose list changes while somebody reads it, two posts a page. */
function open(ids: number[]) {
  // Filled by the default answer only: a call answered through `mockReturnValueOnce` shows up in
  // `getPage.mock.calls` but not here.
  const asked: number[] = [];
  // Cuts from `ids` at the time of the call, so later changes to the list show. Page 2 covers
  // indices 2 and 3.
  const answer = (page: number): FeedItem[] =>
    ids.slice(2 * page - 2, 2 * page).map((id) => mapToConcreteFeedItemForView({ id }));
  const getPage = vi.fn((page: number) => {
    asked.push(page);
    return of(answer(page));
  });
  // The first page goes straight into the collection, which is why page 1 never appears in
  // `asked`.
  const pages = new FeedPages(new FeedForListCollection(answer(1), {}), getPage, 2);
  const shown = () => pages.collection.feedsForList().map((row) => ('id' in row ? row.id : 0));
  return { ids, pages, getPage, asked, shown };
}

describe('reading on in a feed', () => {
  it('leaves no post out after one was deleted', () => {
    const { ids, pages, asked, shown } = open([6, 5, 4, 3, 2, 1]);
    pages.getMore();
    // Post 5 goes from the back end's list here and from the shown feed in the next step, leaving
    // 6, 4 and 3 on display.
    ids.splice(1, 1);
    pages.removeFeedItem(mapToConcreteFeedItemForView({ id: 5 }));
    // Page 2 is asked for again, as it now holds 3 and 2: 3 is known and 2 is added. Page 3 brings
    // 1, and page 4 is empty and ends the feed. The fourth round then sends no request.
    for (let count = 0; count < 4; count++) {
      pages.getMore();
    }
    expect(shown()).toEqual([6, 4, 3, 2, 1]);
    expect(asked).toEqual([2, 2, 3, 4]);
    expect(pages.hasNoMoreItems()).toBe(true);
  });

  it('asks for one page at a time, and for a failed one again', () => {
    const { pages, getPage, asked, shown } = open([4, 3, 2, 1]);
    getPage.mockReturnValueOnce(throwError(() => new Error()));
    pages.getMore();
    expect([pages.hasFailed(), shown()]).toEqual([true, [4, 3]]);
    const answer = new Subject<FeedItem[]>();
    getPage.mockReturnValueOnce(answer);
    pages.getMore();
    // Ignored, since the request of the line before is still open: the two recorded calls are the
    // failed one and that one.
    pages.getMore();
    expect([pages.hasFailed(), pages.isLoadingMore()]).toEqual([false, true]);
    expect(getPage.mock.calls).toEqual([[2], [2]]);
    // Completing without a page counts as a failure too. `asked` stays empty because both calls
    // had mocked answers.
    answer.complete();
    expect([pages.hasFailed(), pages.isLoadingMore(), asked]).toEqual([true, false, []]);
  });

  it('gets what stood beside it, once, when the page becomes narrow', () => {
    const socialMediaLinks = [toSocialMediaLink(SocialMediaType.Facebook, 'a page')];
    const collection = new FeedForListCollection([mapToConcreteFeedItemForView({ id: 1 })], {});
    const pages = new FeedPages(collection, () => of([]), 2, of({ socialMediaLinks }));
    // With the end reached, the link can follow the single post instead of waiting for a longer
    // feed.
    pages.end();
    pages.becomeNarrow();
    pages.becomeNarrow();
    expect(collection.feedsForList().map(({ type }) => type)).toEqual([
      FeedForListType.FeedItem,
      FeedForListType.SocialMedia,
    ]);
  });
});

describe('the sections of a long feed', () => {
  it('keep their rows when others come before them, and stay open around what somebody typed', () => {
    const posts = Array.from({ length: 45 }, (_, index) => mapToConcreteFeedItemForView({ id: 100 - index }));
    const pages = new FeedPages(new FeedForListCollection(posts, {}), () => of([]), 10);
    const parts = () => pages.inSections(pages.collection.feedsForList());
    const idsOf = ({ rows }: ReturnType<typeof parts>[number]) => rows.map((row) => ('id' in row ? row.id : 0));
    const [, second, third] = parts();
    // The ids run from 100 down to 56: the first section takes 100 to 81, the second 80 to 61 and
    // the third the remaining five.
    expect(parts().map(({ rows }) => rows.length)).toEqual([20, 20, 5]);

    pages.collection.insertFeedItem(mapToConcreteFeedItemForView({ id: 200 }));
    // The new post joins the first section, which grows to 21 instead of pushing its last row on,
    // so the second keeps the same ids.
    expect(parts().map(({ rows }) => rows.length)).toEqual([21, 20, 5]);
    expect(idsOf(parts()[1]!)).toEqual(idsOf(second!));

    // One kept view is enough to hold the whole section open: `close(900)` changes nothing and its
    // height stays null. The third section has none, so it closes and remembers 400.
    second!.section.views[3]!.isKept = true;
    second!.section.close(900);
    third!.section.close(400);
    expect([second!, third!].map(({ section }) => [section.isOpen(), section.height()])).toEqual([
      [true, null],
      [false, 400],
    ]);
  });
});
