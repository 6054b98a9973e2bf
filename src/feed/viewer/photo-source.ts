import type { Observable } from 'rxjs';
import type { FeedItem } from '../model/feed-item';
import type { AllowedAlbum, PhotoEdit, PreviewPhotosPage } from '../model/photo-edit';
import type { PhotoEntityOrigin } from '../model/photo-entity-origin';

export const PAGE_SIZE = 5;

/** A list of photos for the viewer, and what may be done with them there. Its owner learns of changes from the calls. */
export interface PhotoSource {
  readonly origin: PhotoEntityOrigin;
  /** The group whose photos these are; none in the portal. */
  readonly groupId?: number;
  /** Whose photos these are, unless they come from an album or the board. */
  readonly post?: FeedItem;
  /** Five photos, from page 1. */
  getPage(page: number): Observable<PreviewPhotosPage | null>;
  save(photo: PhotoEdit): Observable<unknown>;
  remove(photoId: number): Observable<unknown>;
  /** Albums that the member may add photos to; none where that is not offered. */
  getAlbums(): Observable<readonly AllowedAlbum[]>;
  addToAlbums(photoId: number, albumIds: readonly number[]): Observable<unknown>;
}
