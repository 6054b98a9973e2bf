import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { type ShowProgress, withUploadProgress } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { injectGroupRoot } from '../../core/groups/group-root';
import { withLists } from '../../core/helpers/with-lists';
import type { FeedPhoto } from '../../feed/model/feed-item';
import type { PreviewPhoto, PreviewPhotosPage } from '../../feed/model/photo-edit';
import { type ListAnswer, listIn } from '../../shared/lists/list-in';
import { PhotosBoardFilter } from '../model/board-filters';
import type { FoundEntry } from '../model/found-entry';
import { formOf, type PhotoWrite } from '../model/library-write';
import { pageQuery, PHOTOS_PER_PAGE } from '../model/page-sizes';

const boards: Record<PhotosBoardFilter, string> = {
  [PhotosBoardFilter.All]: 'all',
  [PhotosBoardFilter.YourPhotos]: 'your',
  [PhotosBoardFilter.PhotosOfYou]: 'of-you',
  [PhotosBoardFilter.YourGroups]: 'your-groups',
};

/**
 * Photos of the portal or, with a group's id as the last argument, of that group. What the viewer does to a single
 * photo is in `FeedService`.
 */
@Service()
export class PhotoService {
  private readonly znApiService = inject(ZnApiService);
  private readonly root = injectGroupRoot();

  getPhotos(page: number, filter: PhotosBoardFilter, groupId?: number): Observable<readonly FeedPhoto[]> {
    const path = `${this.photos(groupId)}/board/${boards[filter]}?${pageQuery(page, PHOTOS_PER_PAGE)}`;
    return this.znApiService.get<{ photos: FeedPhoto[] } | null>(path).pipe(map((answer) => answer?.photos ?? []));
  }

  /** The same photos for the viewer, with their likes and comments. */
  getPreviewPhotos(
    page: number,
    perPage: number,
    filter: PhotosBoardFilter,
    groupId?: number,
  ): Observable<PreviewPhotosPage | null> {
    return this.znApiService
      .get<PreviewPhotosPage | null>(`${this.photos(groupId)}/preview/${boards[filter]}?${pageQuery(page, perPage)}`)
      .pipe(map((answer) => withLists(answer, 'photosForView')));
  }

  getPreviewPhoto(id: number, groupId?: number): Observable<PreviewPhoto | null> {
    return this.znApiService.get(`${this.photos(groupId)}/${id}`);
  }

  /** The parts of the board that hold anything. */
  getDisplayFilters(groupId?: number): Observable<PhotosBoardFilter[]> {
    return this.getList(`${this.photos(groupId)}/display-filters`);
  }

  getSearchPhotos(page: number, text: string, groupId?: number): Observable<FoundEntry[]> {
    const query = `text=${encodeURIComponent(text)}&${pageQuery(page, PHOTOS_PER_PAGE)}`;
    return this.getList(`${this.photos(groupId)}/search?${query}`);
  }

  /** Answers the ids of the new photos. */
  createPhotos(
    photos: readonly PhotoWrite[],
    files: readonly File[],
    showProgress: ShowProgress,
    groupId?: number,
  ): Observable<number[]> {
    const body = formOf('PhotoForPostDto', photos, files);
    return this.znApiService
      .post<number[] | null>(this.photos(groupId), body, withUploadProgress(showProgress))
      .pipe(map((ids) => ids ?? []));
  }

  /** Answers the ids of those that were deleted: members cannot delete the photos of others. */
  deletePhotos(ids: readonly number[], groupId?: number): Observable<number[]> {
    return this.znApiService
      .post<number[] | null>(`${this.photos(groupId)}/delete/`, ids)
      .pipe(map((all) => all ?? []));
  }

  addPhotosToAlbums(photoIds: readonly number[], albumIds: readonly number[], groupId?: number): Observable<unknown> {
    return this.znApiService.post(`${this.root(groupId)}/photo-entity-relations/add-photos-to-albums`, {
      Item1: photoIds,
      Item2: albumIds,
    });
  }

  private photos(groupId?: number): string {
    return `${this.root(groupId)}/photos`;
  }

  private getList<T>(path: string): Observable<T[]> {
    return this.znApiService.get<ListAnswer<T>>(path).pipe(map(listIn));
  }
}
