/*
 * Serves one post's photos to a viewer: pages, edits, deletions and albums go to FeedService
 * together with the group id fixed at construction. What the feed shows of the post is changed
 * through FeedItemsService, not on the `post` object held here. A deletion changes it twice, first
 * by a local correction and then from a freshly loaded first page.
 */
import type { Injector } from '@angular/core';
import { of, tap, type Observable } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { RightsService } from '../../core/permissions/rights.service';
import { FeedItemsService } from '../items/feed-items.service';
import type { FeedItem } from '../model/feed-item';
import type { AllowedAlbum, PhotoEdit, PreviewPhotosPage } from '../model/photo-edit';
import { PhotoEntityOrigin } from '../model/photo-entity-origin';
import { FeedService } from '../services/feed.service';
import { PAGE_SIZE, type PhotoSource } from '../viewer/photo-source';

/** The photos of one post, for the viewer. */
export class PostPhotos implements PhotoSource {
  readonly origin = PhotoEntityOrigin.Feed;
  private readonly feedService: FeedService;
  private readonly feedItems: FeedItemsService;
  private readonly mayUseAlbums: boolean;

  constructor(
    readonly post: FeedItem,
    readonly groupId: number | undefined,
    injector: Injector,
  ) {
    this.feedService = injector.get(FeedService);
    this.feedItems = injector.get(FeedItemsService);
    // Asked once, at construction: a right granted or withdrawn later does not reach this object.
    this.mayUseAlbums = injector.get(RightsService).may('album', groupId);
  }

  getPage(page: number): Observable<PreviewPhotosPage | null> {
    return this.feedService.getPreviewPhotos(this.post.id, page, PAGE_SIZE, this.groupId);
  }

  save(photo: PhotoEdit): Observable<unknown> {
    return this.feedService.updatePhoto(photo, this.groupId);
  }

  /** The next photo moves up to where the deleted one was in the post. */
  remove(photoId: number): Observable<unknown> {
    // Both `tap` steps run when the deletion answers, so a failed one leaves the post as it was.
    // The reload is a subscription of its own: the caller does not wait for it, and its failure
    // goes to `failureIsTold` instead of the caller's stream.
    return this.feedService.deletePhoto(photoId, this.groupId).pipe(
      tap(() =>
        this.feedItems.change(this.post, (post) => ({
          ...post,
          basicPhotos: post.basicPhotos.filter(({ id }) => id !== photoId),
          totalPhotosCount: post.totalPhotosCount - 1,
        })),
      ),
      tap(() => this.getPage(1).subscribe({ next: (page) => this.fill(page), error: failureIsTold })),
    );
  }

  getAlbums(): Observable<readonly AllowedAlbum[]> {
    return this.mayUseAlbums ? this.feedService.getAllowedAlbumsList(this.groupId) : of([]);
  }

  addToAlbums(photoId: number, albumIds: readonly number[]): Observable<unknown> {
    return this.feedService.addPhotoToAlbums(photoId, albumIds, this.groupId);
  }

  private fill(page: PreviewPhotosPage | null): void {
    // Without a page the post keeps the local correction made by `remove`.
    if (page) {
      const basicPhotos = page.photosForView.map(({ id, image }) => ({ id, image }));
      this.feedItems.change(this.post, (post) => ({ ...post, basicPhotos, totalPhotosCount: page.totalCount }));
    }
  }
}
