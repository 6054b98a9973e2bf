import { CdkTrapFocus } from '@angular/cdk/a11y';
import { DOCUMENT } from '@angular/common';
import { Component, ElementRef, computed, effect, inject, input, output, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import type { MatMenu } from '@angular/material/menu';
import { NavigationStart, Router } from '@angular/router';
import { filter, map, merge, type Observable } from 'rxjs';
import { groupScope } from '../../core/groups/group-scope';
import { UsersService } from '../../core/member/users.service';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { PageFocusService } from '../../core/navigation/page-focus.service';
import { LanguageService } from '../../core/translations/language.service';
import { CheckboxMenuComponent } from '../../shared/menus/checkbox-menu.component';
import type { MenuItem } from '../../shared/menus/menu-item';
import { MenuComponent } from '../../shared/menus/menu.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AttachmentFileType, FeedEntityType } from '../model/feed-enums';
import { mapToConcreteFeedItemForView, type FeedComment, type FeedItem } from '../model/feed-item';
import { deleteChild, insertChild, updateChild } from '../model/feed-tree';
import type { AllowedAlbum, PreviewPhoto } from '../model/photo-edit';
import { PhotoEntityOrigin } from '../model/photo-entity-origin';
import { FeedItemPostComponent } from '../post/feed-item-post.component';
import { VjsPlayerComponent } from '../post/video/vjs-player.component';
import { CommentActionService } from '../services/comment-action.service';
import { FeedActionService } from '../services/feed-action.service';
import { PhotoActionService } from '../services/photo-action.service';
import { BodyNoScrollDirective } from './body-no-scroll.directive';
import { PreviewPhotos, pageOf } from './preview-photos';

/**
 * The photos and videos of a post, an album or a search on the whole screen, one at a time beside its comments. One per
 * page: it opens on the requests of the buses, and the owner of the photos brings their pages.
 */
@Component({
  selector: 'dialog-images',
  imports: [
    BodyNoScrollDirective,
    CdkTrapFocus,
    CheckboxMenuComponent,
    FeedItemPostComponent,
    MatIcon,
    MenuComponent,
    TranslatePipe,
    VjsPlayerComponent,
  ],
  templateUrl: './dialog-images.component.html',
  styleUrl: './dialog-images.component.scss',
  host: { '(document:keydown)': 'changeImage($event)' },
})
export class DialogImagesComponent {
  private readonly pageFocus = inject(PageFocusService);
  private readonly photoActionService = inject(PhotoActionService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly languageService = inject(LanguageService);
  private readonly document = inject(DOCUMENT);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** The group whose page this is; none in the portal. */
  readonly externalId = input<number>();
  /** The item on show after a change and at closing; none after a deletion. */
  readonly notifyPhotoDetailsChanged = output<FeedItem | undefined>();

  protected readonly FileType = AttachmentFileType;
  protected readonly shouldShowDialog = signal(false);
  protected readonly photos = new PreviewPhotos();
  protected readonly originEntityType = signal(PhotoEntityOrigin.Feed);
  private originEntityId = 0;
  private chosenAlbumIds: readonly number[] = [];
  /** Stands beside the empty stage until the first photos come. */
  private readonly placeholder = signal<FeedItem | undefined>(undefined);
  protected readonly feedItem = computed(() => {
    const photo = this.photos.current();
    return photo ? mapToConcreteFeedItemForView(photo) : this.placeholder();
  });

  private readonly router = inject(Router);
  private readonly isVolunteer = groupScope(this.router.url) !== 'groups';
  private readonly allowedAlbumsList = signal<readonly AllowedAlbum[]>([]);
  protected readonly albumsMenu = signal<MatMenu | undefined>(undefined);
  protected readonly mayChange = computed(() => {
    const user = this.currentUser();
    const author = this.photos.current()?.user;
    return !!author && (author.id === user?.id || !!user?.isSchoolAdmin);
  });
  protected readonly mainMenuItems = computed<MenuItem[][]>(() => [
    [
      { key: 'delete', title: this.languageService.translate('Delete'), materialIconName: 'delete' },
      { key: 'edit', title: this.languageService.translate('Edit'), materialIconName: 'edit' },
      ...(this.allowedAlbumsList().length > 0 && !this.isVolunteer
        ? [
            {
              key: 'add_to_album',
              title: this.languageService.translate('addToAlbum'),
              materialIconName: 'add_to_photos',
              nestedMatMenu: this.albumsMenu(),
            },
          ]
        : []),
    ],
  ]);
  protected readonly checkboxMenuItems = computed<MenuItem[][]>(() => [
    [{ key: 'done', title: this.languageService.translate('done') }],
    this.allowedAlbumsList().map(({ id, name }, at) => ({
      key: String(at),
      title: name,
      materialIconName: 'checkbox',
      isDisabled: this.photos.current()?.albumIds?.includes(id) ?? false,
    })),
  ]);

  private readonly overlay = viewChild<ElementRef<HTMLElement>>('overlay');

  constructor() {
    // In the browser's top layer nothing of the page can lie above the viewer, while its own dialogs can.
    effect(() => this.overlay()?.nativeElement.showPopover?.());
    // The next page may stand in the same frame, which keeps the viewer.
    this.on(this.router.events.pipe(filter((event) => event instanceof NavigationStart)), () => {
      if (this.shouldShowDialog()) {
        this.triggerClose();
      }
    });
    this.listenForOpening();
    this.listenForPhotos();
    this.listenForLikes();
    this.listenForComments();
  }

  protected step(to: number | undefined): void {
    if (to === undefined) {
      return;
    }
    const direction = to > this.photos.index() ? 1 : -1;
    this.photos.index.set(to);
    this.pageFocus.keepWithin(this.overlay()?.nativeElement);
    const photosPreviewNextPage = this.photos.takeMissingPage(direction);
    if (photosPreviewNextPage) {
      this.photoActionService.notifyFetchViewPostedImagesRequestAction({
        requestedEntityId: this.originEntityId,
        requestedEntityType: this.originEntityType(),
        photosPreviewNextPage,
      });
    }
  }

  /** Arrow keys turn the photos, except where they move the cursor in a text or a menu. */
  protected changeImage(event: KeyboardEvent): void {
    const target = event.target as HTMLElement;
    const isOnPhoto =
      target === this.document.body ||
      (this.host.contains(target) && !target.closest('input, textarea, video, [contenteditable]'));
    // A list or menu that lay above the photo has used the key already.
    if (!this.shouldShowDialog() || !isOnPhoto || event.defaultPrevented) {
      return;
    }
    const isRtl = getComputedStyle(this.host).direction === 'rtl';
    if (event.key === 'Escape') {
      this.triggerClose();
    } else if (event.key === (isRtl ? 'ArrowRight' : 'ArrowLeft')) {
      this.step(this.photos.previousIndex());
    } else if (event.key === (isRtl ? 'ArrowLeft' : 'ArrowRight')) {
      this.step(this.photos.nextIndex());
    }
  }

  protected menuAction(key: string): void {
    const { id, text, taggedUsers } = this.feedItem()!;
    const origin = { requestedEntityType: this.originEntityType() };
    if (key === 'edit') {
      const photoEdit = { id, text, taggedUsers, canEdit: true, isAlbumCoverPhoto: false, photo: null, image: null };
      this.photoActionService.notifyEditRequestParamsAction({
        ...origin,
        photoEdit,
        requestedEntityId: this.originEntityId,
      });
    } else if (key === 'delete') {
      const parentId = this.originEntityId === id ? null : this.originEntityId;
      this.photoActionService.notifyDeleteRequestParamsAction({ ...origin, requestedEntityId: id, parentId });
    }
  }

  protected addPhotoToAlbums(keys: readonly string[]): void {
    if (keys.length > 0) {
      const albumsList = keys.map((key) => this.allowedAlbumsList()[Number(key)]!);
      this.chosenAlbumIds = albumsList.map(({ id }) => id);
      this.photoActionService.notifyAddPhotoToAlbumsRequestAction({
        requestedEntityId: this.feedItem()!.id,
        requestedEntityType: this.originEntityType(),
        albumsList,
      });
    }
  }

  /** The second half of the double click that opened the viewer does not close it. */
  protected closeBesidePhoto({ target, currentTarget, detail }: MouseEvent): void {
    if (target === currentTarget && detail === 1) {
      this.triggerClose();
    }
  }

  protected triggerClose(): void {
    if (this.photos.current()) {
      this.notifyPhotoDetailsChanged.emit(this.feedItem());
    }
    this.shouldShowDialog.set(false);
  }

  private listenForOpening(): void {
    this.on(inject(FeedActionService).getViewPostedImagesRequestAction(), (request) => {
      const { id, createDate, text, user } = request.feedItem;
      this.open(
        request.imageIndex ?? 0,
        request.isFetchAlsoNextPage ? [1, 2] : [1],
        mapToConcreteFeedItemForView({ id, createDate, text, user }),
      );
      this.originEntityId = id;
      this.originEntityType.set(PhotoEntityOrigin.Feed);
    });
    this.on(this.photoActionService.getViewPostedImagesRequestAction(), (request) => {
      const { photosPreviewNextPage: page, requestedEntityId: id } = request;
      const isTwoPages = request.isFetchAlsoNextPage || request.isFetchAlsoPreviousPage;
      this.open(
        request.imageIndex,
        isTwoPages ? [page, page + 1] : [page],
        mapToConcreteFeedItemForView({ id, type: FeedEntityType.Photo }),
      );
      this.originEntityId = id;
      this.originEntityType.set(request.requestedEntityType);
    });
  }

  private listenForPhotos(): void {
    const photoActions = this.photoActionService;
    this.on(photoActions.getFetchViewPostedImagesAction(), (answer) => {
      const { photosPreview, requestedEntityId = this.originEntityId, requestedEntityType, page } = answer;
      if (!this.shouldShowDialog() || requestedEntityId !== this.originEntityId) {
        return;
      }
      if (photosPreview.photosForView.length > 0) {
        this.originEntityType.set(requestedEntityType);
        this.photos.insert(photosPreview, page ?? pageOf(this.photos.index()));
      } else if (this.photos.total() === 0) {
        this.triggerClose();
      }
    });
    this.on(photoActions.getAllowedAlbumsAction(), ({ albumsList }) => this.allowedAlbumsList.set(albumsList));
    this.on(photoActions.getEditAction(), ({ photoEdit: { id, text, taggedUsers }, isSaved }) => {
      if (isSaved) {
        this.photos.update(id, (photo) => ({ ...photo, text, taggedUsers }));
        this.notifyPhotoDetailsChanged.emit(this.feedItem());
        this.loadingService.stop('PhotoEditedSuccessfully');
      }
    });
    this.on(photoActions.getAddPhotoToAlbumsAction(), ({ requestedEntityId }) => {
      const albumIds = this.chosenAlbumIds;
      this.photos.update(requestedEntityId ?? this.feedItem()?.id ?? 0, (photo) => ({
        ...photo,
        albumIds: [...(photo.albumIds ?? []), ...albumIds],
      }));
      this.loadingService.stop('PhotoAddedToAlbumsSuccessfully');
    });
    this.on(photoActions.getDeleteAction(), ({ requestedEntityId }) => this.dropPhoto(requestedEntityId));
  }

  private listenForLikes(): void {
    const likes$ = inject(FeedActionService)
      .getEditAction()
      .pipe(filter(({ feedItem }) => feedItem.type === FeedEntityType.Photo));
    this.on(likes$, ({ feedItem: { id, likedByUsers } }) =>
      this.photos.update(id, (photo) => ({ ...photo, likedByUsers })),
    );
  }

  /** They belong to any of the photos: the member may have gone on to the next one meanwhile. */
  private listenForComments(): void {
    const comments = inject(CommentActionService);
    const changes: [Observable<{ commentItem: FeedComment }>, typeof insertChild<PreviewPhoto>][] = [
      [comments.getCreateAction(), insertChild],
      [comments.getEditAction(), updateChild],
      [comments.getDeleteAction(), deleteChild],
    ];
    this.on(
      merge(...changes.map(([action$, change]) => action$.pipe(map(({ commentItem }) => ({ commentItem, change }))))),
      ({ commentItem, change }) => {
        if (this.shouldShowDialog()) {
          this.photos.updateAll((photo) => change(photo, commentItem));
          this.notifyPhotoDetailsChanged.emit(this.feedItem());
        }
      },
    );
  }

  private open(index: number, pages: readonly number[], placeholder: FeedItem): void {
    this.photos.reset(index, pages);
    this.placeholder.set(placeholder);
    this.shouldShowDialog.set(true);
  }

  private dropPhoto(id: number): void {
    this.loadingService.stop('PhotoDeletedSuccessfully');
    const isOnShow = this.shouldShowDialog() && this.photos.current()?.id === id;
    const next = this.photos.nextIndex() ?? this.photos.previousIndex();
    this.photos.remove(id);
    if (isOnShow) {
      if (next === undefined) {
        this.triggerClose();
      } else {
        this.step(next);
      }
    }
    this.notifyPhotoDetailsChanged.emit(undefined);
  }

  private on<T>(actions: Observable<T>, react: (action: T) => void): void {
    actions.pipe(takeUntilDestroyed()).subscribe(react);
  }
}
