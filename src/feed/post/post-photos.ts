import { DestroyRef, inject, type Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, catchError, filter, map, mergeMap, of, type Observable } from 'rxjs';
import { orElse } from '../../core/helpers/or-else';
import { FeedEntityType } from '../model/feed-enums';
import type { FeedItem } from '../model/feed-item';
import type { PreviewPhoto, PreviewPhotosPage } from '../model/photo-edit';
import { PhotoEntityOrigin } from '../model/photo-entity-origin';
import { FeedActionService } from '../services/feed-action.service';
import { FeedRightsService } from '../services/feed-rights.service';
import { FeedService } from '../services/feed.service';
import { PhotoActionService } from '../services/photo-action.service';

const PAGE_SIZE = 5;

interface PostView {
  feedItem: Signal<FeedItem>;
  externalId: Signal<number | undefined>;
  singlePhotoItem: Signal<PreviewPhoto | null>;
  isDialog: Signal<boolean>;
}

/**
 * What a post does for the photo viewer: it opens it, brings its pages, and saves and deletes photos. The post that is
 * listed answers for its photos as a whole; the one inside the viewer stands for the photo on show.
 */
export class PostPhotos {
  private readonly feedService = inject(FeedService);
  private readonly feedRights = inject(FeedRightsService);
  private readonly feedActionService = inject(FeedActionService);
  private readonly photoActionService = inject(PhotoActionService);
  private readonly destroyRef = inject(DestroyRef);
  /** Photos of this post that the viewer is deleting. */
  private readonly leavingPhotos = new Set<number>();

  constructor(private readonly view: PostView) {
    const photoActions = this.photoActionService;
    this.answer(photoActions.getFetchViewPostedImagesRequestAction(), (request) =>
      request.requestedEntityType === PhotoEntityOrigin.Feed && this.isListedPost(request.requestedEntityId)
        ? this.showPage(request.photosPreviewNextPage, PAGE_SIZE)
        : EMPTY,
    );
    this.answer(photoActions.getEditAction(), (request) =>
      request.isSaved === undefined && this.isOwnerOf(request.requestedEntityType, request.requestedEntityId)
        ? this.feedService.updatePhoto(request.photoEdit, this.groupId).pipe(
            map(() => true),
            orElse(false),
            map((isSaved) => photoActions.notifyEditAction({ ...request, isSaved })),
          )
        : EMPTY,
    );
    this.answer(photoActions.getAddPhotoToAlbumsRequestAction(), ({ requestedEntityId, ...request }) => {
      const albumIds = request.albumsList.map(({ id }) => id);
      return request.requestedEntityType === PhotoEntityOrigin.Feed && this.isShownPhoto(requestedEntityId)
        ? this.feedService.addPhotoToAlbums(requestedEntityId, albumIds, this.groupId).pipe(
            filter(Boolean),
            map(() => photoActions.notifyAddPhotoToAlbumsAction({ requestedEntityId })),
          )
        : EMPTY;
    });
    this.answer(photoActions.getConfirmDeleteAction(), ({ requestedEntityId, requestedEntityType, parentId }) => {
      if (this.isShownPhoto(requestedEntityId)) {
        return this.feedService.deletePhoto(requestedEntityId, this.groupId).pipe(
          filter(Boolean),
          map(() => photoActions.notifyDeleteAction({ requestedEntityId })),
        );
      }
      if (requestedEntityType === PhotoEntityOrigin.Feed && parentId && this.isListedPost(parentId)) {
        this.leavingPhotos.add(requestedEntityId);
      }
      return EMPTY;
    });
    this.answer(photoActions.getDeleteAction(), ({ requestedEntityId }) =>
      this.leavingPhotos.delete(requestedEntityId) ? this.dropPhoto(requestedEntityId) : EMPTY,
    );
  }

  /** Opens the viewer at a picture. Near the end of the first page it gets two pages at once. */
  open(imageIndex: number): void {
    const isNearEnd = imageIndex >= PAGE_SIZE - 2;
    this.feedActionService.notifyViewPostedImagesRequestAction(this.view.feedItem(), imageIndex, isNearEnd);
    this.run(this.showPage(1, isNearEnd ? 2 * PAGE_SIZE : PAGE_SIZE));
    const albums$ = this.feedRights.may('album', this.groupId)
      ? this.feedService.getAllowedAlbumsList(this.groupId)
      : of([]);
    this.run(albums$.pipe(map((albumsList) => this.photoActionService.notifyAllowedAlbumsAction({ albumsList }))));
  }

  private get groupId(): number | undefined {
    return this.view.externalId();
  }

  private showPage(page: number, perPage: number): Observable<void> {
    const photo = this.view.singlePhotoItem();
    const { id: requestedEntityId } = this.view.feedItem();
    const photos$ = photo
      ? of({ photosForView: [photo], totalCount: 1 })
      : this.feedService.getPreviewPhotos(requestedEntityId, page, perPage, this.groupId);
    const requestedEntityType = photo ? PhotoEntityOrigin.Photos : PhotoEntityOrigin.Feed;
    // The viewer must not wait for a page that will not come.
    return photos$.pipe(
      orElse(null),
      map((answer) =>
        this.photoActionService.notifyFetchViewPostedImagesAction({
          photosPreview: answer ?? { photosForView: [], totalCount: 0 },
          requestedEntityId,
          requestedEntityType,
          page,
        }),
      ),
    );
  }

  private dropPhoto(photoId: number): Observable<void> {
    const post = this.view.feedItem();
    const basicPhotos = post.basicPhotos.filter(({ id }) => id !== photoId);
    const totalPhotosCount = post.totalPhotosCount - 1;
    this.feedActionService.notifyEditAction({ ...post, basicPhotos, totalPhotosCount });
    // The next photo moves up to where the deleted one was.
    return basicPhotos.length < Math.min(PAGE_SIZE, totalPhotosCount)
      ? this.feedService.getPreviewPhotos(post.id, 1, PAGE_SIZE, this.groupId).pipe(map((page) => this.fill(page)))
      : EMPTY;
  }

  private fill(page: PreviewPhotosPage | null): void {
    if (page) {
      const basicPhotos = page.photosForView.map(({ id, image }) => ({ id, image }));
      this.feedActionService.notifyEditAction({ ...this.view.feedItem(), basicPhotos });
    }
  }

  private isOwnerOf(origin: PhotoEntityOrigin, id: number): boolean {
    const isPhoto = this.view.feedItem().type === FeedEntityType.Photo;
    return isPhoto
      ? origin === PhotoEntityOrigin.Photos && !this.view.isDialog() && this.view.feedItem().id === id
      : origin === PhotoEntityOrigin.Feed && this.isListedPost(id);
  }

  private isListedPost(id: number): boolean {
    const { type, id: ownId } = this.view.feedItem();
    return type === FeedEntityType.Post && ownId === id && !this.view.isDialog();
  }

  private isShownPhoto(id: number): boolean {
    const { type, id: ownId } = this.view.feedItem();
    return type === FeedEntityType.Photo && ownId === id && this.view.isDialog();
  }

  /** What has begun is finished, though the member may have gone on to the next photo. */
  private answer<T>(requests: Observable<T>, respond: (request: T) => Observable<unknown>): void {
    requests
      .pipe(
        takeUntilDestroyed(this.destroyRef),
        mergeMap((request) => respond(request).pipe(catchError(() => EMPTY))),
      )
      .subscribe();
  }

  /** The gateway reports failures; the page stays as it was. */
  private run(request: Observable<unknown>): void {
    request.pipe(takeUntilDestroyed(this.destroyRef)).subscribe({ error: () => undefined });
  }
}
