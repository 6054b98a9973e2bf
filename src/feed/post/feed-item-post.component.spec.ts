import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideState, provideStore } from '@ngrx/store';
import { appStateFeature } from '../../core/app-state/app-state';
import { UsersService } from '../../core/member/users.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { MenuComponent } from '../../shared/menus/menu.component';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { FeedEntityType } from '../model/feed-enums';
import { type FeedItem, mapToConcreteCommentForView, mapToConcreteFeedItemForView } from '../model/feed-item';
import { insertChild } from '../model/feed-tree';
import { PhotoEntityOrigin } from '../model/photo-entity-origin';
import { CommentActionService } from '../services/comment-action.service';
import { FeedActionService } from '../services/feed-action.service';
import { PhotoActionService } from '../services/photo-action.service';
import { FeedItemPostComponent } from './feed-item-post.component';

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

  /** Tells the newest version of the post that was announced. */
  const listen = () => {
    let changed: FeedItem | undefined;
    TestBed.inject(FeedActionService)
      .getEditAction()
      .subscribe(({ feedItem }) => (changed = feedItem));
    return () => changed;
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
    await show({ baseGroups: [{ id: 12, name: 'Rowing' }] });
    const changed = listen();
    const like = element().querySelector<HTMLElement>('.act')!;
    like.click();
    like.click();
    expect(changed()).toBeUndefined();
    // Whoever likes something and turns the page at once has liked it all the same.
    fixture.destroy();
    expect(answer('/groups/12/like', true).request.body).toEqual({ entityId: 7, entityType: 4 });
    expect(changed()?.likedByUsers).toMatchObject([{ id: 1, firstName: 'Ida' }]);
  });

  it('drops a photo only when it is really deleted', async () => {
    await show({ basicPhotos: [photo(21), photo(22)], totalPhotosCount: 2 }, { shouldHideAttachments: true });
    const changed = listen();
    const actions = TestBed.inject(PhotoActionService);
    const confirm = { requestedEntityId: 21, parentId: 7, requestedEntityType: PhotoEntityOrigin.Feed };
    actions.notifyConfirmDeleteAction(confirm);
    actions.notifyDeleteAction({ requestedEntityId: 99 });
    expect(changed()).toBeUndefined();
    actions.notifyDeleteAction({ requestedEntityId: 21 });
    expect(changed()).toMatchObject({ basicPhotos: [{ id: 22 }], totalPhotosCount: 1 });
  });

  it('tells whether an edited photo was saved', async () => {
    await show({}, { shouldHideAttachments: true });
    const actions = TestBed.inject(PhotoActionService);
    const results: unknown[] = [];
    actions.getEditAction().subscribe(({ isSaved }) => results.push(isSaved));
    const photoEdit = {
      id: 21,
      text: 'The lake',
      taggedUsers: [],
      canEdit: true,
      isAlbumCoverPhoto: false,
      photo: null,
      image: null,
    };
    const edit = { photoEdit, requestedEntityId: 7, requestedEntityType: PhotoEntityOrigin.Feed };
    actions.notifyEditAction(edit);
    requestTo('/photos').flush({}, { status: 500, statusText: 'Error' });
    actions.notifyEditAction(edit);
    answer('/photos');
    expect(results).toEqual([undefined, false, undefined, true]);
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

  it('hides no comment when a new one is written: somebody may be answering it', async () => {
    const comment = (id: number) =>
      mapToConcreteCommentForView({ id, parentId: 7, parentType: FeedEntityType.Post, text: `${id}` });
    await show({ children: [comment(1), comment(2)] });
    TestBed.inject(CommentActionService).notifyCreateAction(comment(3));
    fixture.componentRef.setInput('feedItem', insertChild(fixture.componentInstance.feedItem(), comment(3)));
    await fixture.whenStable();
    expect(element().querySelectorAll('feed-item-comment')).toHaveLength(3);
  });
});
