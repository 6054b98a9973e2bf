import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { UsersService } from '../../core/member/users.service';
import { NoticesService } from '../../core/feedback/notices.service';
import { UnsavedChangesService } from '../../core/navigation/unsaved-changes.service';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { FeedItemsService } from '../items/feed-items.service';
import { FeedEntityType } from '../model/feed-enums';
import {
  type FeedComment,
  type FeedItem,
  mapToConcreteCommentForView,
  mapToConcreteFeedItemForView,
} from '../model/feed-item';
import { CommentComponent } from './comment.component';

const post = mapToConcreteFeedItemForView({ id: 7 });
const reply = mapToConcreteCommentForView({ id: 9, parentId: 5, parentType: FeedEntityType.Comment });

describe('the comment editor', () => {
  let fixture: ComponentFixture<CommentComponent>;
  const field = () => (fixture.nativeElement as HTMLElement).querySelector('textarea')!;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
    vi.spyOn(TestBed.inject(NoticesService), 'tell').mockReturnValue();
    Element.prototype.scrollIntoView = vi.fn();
  });

  const open = async (parentFeedItem: FeedItem | FeedComment, commentItem?: FeedComment) => {
    TestBed.inject(UsersService).currentUser.set({ id: 1, firstName: 'Ida', lastName: 'Ray', photoUrl: '' } as never);
    fixture = TestBed.createComponent(CommentComponent);
    fixture.componentRef.setInput('parentFeedItem', parentFeedItem);
    fixture.componentRef.setInput('commentItem', commentItem);
    await fixture.whenStable();
  };
  const write = async (text: string) => {
    field().value = text;
    field().dispatchEvent(new Event('input'));
    await fixture.whenStable();
    (fixture.nativeElement as HTMLElement).querySelector('form')!.dispatchEvent(new Event('submit'));
  };

  it('keeps the text, and the post, when the request fails, also from whoever leaves the page, and sends it again', async () => {
    await open(post);
    const shown = TestBed.inject(FeedItemsService).hold(post);
    const isHeld = () => TestBed.inject(UnsavedChangesService).exist();

    await write('Well done');
    requestTo('/comments').flush({ httpStatusCode: 404 }, { status: 404, statusText: 'Gone' });
    await fixture.whenStable();
    expect([field().value, isHeld()]).toEqual(['Well done', true]);
    expect(TestBed.inject(FeedItemsService).item(post)).toMatchObject({ children: [] });

    await write('Well done');
    answer('/comments', { id: 70, text: 'Well done', parentId: 7 });
    await fixture.whenStable();
    expect([field().value, isHeld()]).toEqual(['', false]);
    expect(shown().children).toMatchObject([{ id: 70, parentId: 7 }]);
  });

  it('hangs the answer to a reply under the same comment', async () => {
    await open(reply);
    await write('Me too');
    expect(requestTo('/comments').request.body).toMatchObject({
      id: 0,
      parentId: 5,
      parentType: FeedEntityType.Comment,
    });
  });

  it('keeps the mentions of a comment that is saved unchanged, whatever name the member goes by', async () => {
    const mention = (name: string) => `<a href="/user/4" style="color:black"><b>@${name}</b></a>`;
    const text = `${mention('Ann (Bell) Lee')}, once ${mention('Ann Bell')}, knows`;
    const ann = { id: 4, firstName: 'Ann', maidenName: 'Bell', lastName: 'Lee', photoUrl: '' };
    await open(post, mapToConcreteCommentForView({ id: 3, text, taggedUsers: [ann] }));
    expect(field().value).toBe('@Ann (Bell) Lee, once @Ann Bell, knows');
    const count = (fixture.nativeElement as HTMLElement).querySelector('.count-of')!.textContent;
    expect(Number.parseInt(count)).toBe(field().value.length + 2 * 55);
    await write(field().value);
    expect(requestTo('/comments').request.body).toMatchObject({ id: 3, text, taggedUserIds: [4, 4] });
  });

  it('offers the members whom the last letters find, from whom the arrow keys have reached', async () => {
    await open(post);
    const offered = () => [...document.querySelectorAll('[role="option"]')].map((option) => option.textContent.trim());
    const type = (text: string) => {
      field().value = text;
      field().dispatchEvent(new Event('input'));
      return fixture.whenStable();
    };
    const find = async (...names: string[]) => {
      await vi.waitFor(() =>
        answer(
          '/User/search-autocomplete-users',
          names.map((value) => ({ id: value, value })),
        ),
      );
      await fixture.whenStable();
    };
    await type('@a');
    await find('Ann Lee', 'Amy Ray');
    expect(offered()).toEqual(['Ann Lee', 'Amy Ray']);
    await type('@am');
    expect(offered()).toEqual(['Amy Ray']);
    await find('Amy Ray');
    expect(offered()).toEqual(['Amy Ray']);
    await type('@a');
    field().dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowDown' }));
    await find('Ann Lee', 'Amy Ray');
    expect(offered()).toEqual(['Amy Ray', 'Ann Lee']);
  });
});
