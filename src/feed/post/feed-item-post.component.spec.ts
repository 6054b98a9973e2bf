import { Injector } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideState, provideStore } from '@ngrx/store';
import { appStateFeature } from '../../core/app-state/app-state';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { UsersService } from '../../core/member/users.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { MenuComponent } from '../../shared/menus/menu.component';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { ComposerService } from '../composer/composer.service';
import { FeedItemsService } from '../items/feed-items.service';
import { FeedEntityType } from '../model/feed-enums';
import { type FeedItem, mapToConcreteCommentForView, mapToConcreteFeedItemForView } from '../model/feed-item';
import { FeedItemPostComponent } from './feed-item-post.component';
import { PostPhotos } from './post-photos';

describe('a post', () => {
  let fixture: ComponentFixture<FeedItemPostComponent>;
  const element = () => fixture.nativeElement as HTMLElement;
  const photo = (id: number) => ({ id, image: { fileId: id, fileType: 1, status: 1, originalUrl: '', thumbUrl: '' } });

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), provideRouter([]), provideStore(), provideState(appStateFeature)],
    });
    TestBed.inject(ZnAuthService).setAuthorizations([]);
  });

  const show = async (post: Partial<FeedItem>, inputs: object = {}, me: object = {}) => {
    TestBed.inject(UsersService).currentUser.set({
      id: 1,
      firstName: 'Ida',
      lastName: 'Ray',
      photoUrl: '',
      ...me,
    } as never);
    fixture = TestBed.createComponent(FeedItemPostComponent);
    for (const [name, value] of Object.entries({
      feedItem: mapToConcreteFeedItemForView({ id: 7, ...post }),
      ...inputs,
    })) {
      fixture.componentRef.setInput(name, value);
    }
    await fixture.whenStable();
  };

  const mine = { user: { id: 1, firstName: 'Ida', lastName: 'Ray', photoUrl: '' } };
  const admin = { isSchoolAdmin: true };
  it.each<[string, Partial<FeedItem>, object, object, string[]]>([
    ['its author', mine, {}, {}, ['edit', 'delete']],
    ['an administrator', { isPublic: true }, {}, admin, ['edit', 'delete', 'pinToggle']],
    ['an administrator, of a group only', { isPublic: false }, {}, admin, ['edit', 'delete']],
    [
      'an administrator, with enough pinned',
      { isPublic: true },
      { shouldHidePinOption: true },
      admin,
      ['edit', 'delete'],
    ],
    [
      'an administrator, pinned',
      { isPinned: true },
      { shouldHidePinOption: true },
      admin,
      ['edit', 'delete', 'pinToggle'],
    ],
    ['anybody else', {}, {}, {}, ['report']],
    ['its author, without options', mine, { shouldHideMenuOptions: true }, {}, ['report']],
  ])('offers %s the right menu', async (_, post, inputs, me, keys) => {
    await show(post, inputs, me);
    const menu = fixture.debugElement.query(By.directive(MenuComponent)).componentInstance as MenuComponent;
    expect(menu.menuGroups().flatMap((group) => group.map(({ key }) => key))).toEqual(keys);
  });

  it('takes a like over once the back end has, in the group of the post', async () => {
    const post = { id: 7, baseGroups: [{ id: 12, name: 'Rowing' }] };
    await show(post);
    const held = TestBed.inject(FeedItemsService).hold(mapToConcreteFeedItemForView(post));
    const like = element().querySelector<HTMLElement>('.act')!;
    like.click();
    like.click();
    expect(held().likedByUsers).toEqual([]);
    // Whoever likes something and turns the page at once has liked it all the same.
    fixture.destroy();
    expect(answer('/groups/12/like', true).request.body).toEqual({ entityId: 7, entityType: 4 });
    expect(held().likedByUsers).toMatchObject([{ id: 1, firstName: 'Ida' }]);
  });

  it('is edited as it is stored by now, and leaves the feed where it was deleted meanwhile', async () => {
    await show({ text: 'Old', ...mine });
    const open = vi.spyOn(TestBed.inject(ComposerService), 'open').mockResolvedValue(undefined);
    const edit = () => {
      const menu = fixture.debugElement.query(By.directive(MenuComponent)).componentInstance as MenuComponent;
      menu.menuItemClick.emit('edit');
    };
    edit();
    answer('/feed/7', { id: 7, text: 'Corrected elsewhere' });
    answer('/feed/7/photos-for-edit', [photo(21)]);
    expect(open.mock.lastCall![0].feedItem).toMatchObject({ text: 'Corrected elsewhere', basicPhotos: [{ id: 21 }] });

    const told = vi.fn();
    TestBed.inject(ZnErrorsService).getHttpError().subscribe(told);
    edit();
    requestTo('/feed/7').flush(
      { httpStatusCode: 404, error: { message: 'Gone' } },
      { status: 404, statusText: 'Gone' },
    );
    expect(told).toHaveBeenCalledOnce();
    expect(open).toHaveBeenCalledOnce();
    expect(TestBed.inject(FeedItemsService).item({ id: 7, type: FeedEntityType.Post })).toBeUndefined();
  });

  it('loses a photo only when that is really deleted', () => {
    const post = mapToConcreteFeedItemForView({ id: 7, basicPhotos: [photo(21), photo(22)], totalPhotosCount: 2 });
    const held = TestBed.inject(FeedItemsService).hold(post);
    const photos = new PostPhotos(post, undefined, TestBed.inject(Injector));
    photos.remove(21).subscribe({ error: () => undefined });
    requestTo('/photos/21').flush({}, { status: 500, statusText: 'Error' });
    expect(held().basicPhotos).toHaveLength(2);
    photos.remove(21).subscribe();
    answer('/photos/21', true);
    expect(held()).toMatchObject({ basicPhotos: [{ id: 22 }], totalPhotosCount: 1 });
  });

  it('lists two comments, then twice as many at each request', async () => {
    await show({
      children: [1, 2, 3, 4, 5].map((id) =>
        mapToConcreteCommentForView({ id, parentId: 7, parentType: FeedEntityType.Post }),
      ),
    });
    const counts = [];
    for (let more: HTMLElement | null; (more = element().querySelector('.comments > .more'));) {
      counts.push(element().querySelectorAll('feed-item-comment').length);
      more.click();
      await fixture.whenStable();
    }
    expect([...counts, element().querySelectorAll('feed-item-comment').length]).toEqual([2, 4, 5]);
  });

  it('hides no comment when new ones come: somebody may be answering it', async () => {
    const children = (...ids: number[]) =>
      ids.map((id) => mapToConcreteCommentForView({ id, parentId: 7, parentType: FeedEntityType.Post, text: `${id}` }));
    await show({ children: children(1, 2, 3) });
    fixture.componentRef.setInput('feedItem', {
      ...fixture.componentInstance.feedItem(),
      children: children(5, 4, 1, 2, 3),
    });
    await fixture.whenStable();
    const texts = [...element().querySelectorAll('feed-item-comment feed-read-more')].map((text) =>
      text.textContent.trim(),
    );
    expect(texts).toEqual(['5', '4', '1', '2']);
  });
});
