import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { map, type Observable } from 'rxjs';
import { emptyRefuses, type ShowProgress, withUploadProgress } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { injectGroupRoot } from '../../core/groups/group-root';
import { groupScope } from '../../core/groups/group-scope';
import { withLists } from '../../core/helpers/with-lists';
import { UserActionType } from '../../core/permissions/user-action-type';
import type { PreviewPhotosPage } from '../../feed/model/photo-edit';
import { type ListAnswer, listIn } from '../../shared/lists/list-in';
import type { AlbumCard, AlbumForEdit, AlbumForView, GroupChoice } from '../model/album';
import { AlbumsBoardFilter } from '../model/board-filters';
import type { FoundEntry } from '../model/found-entry';
import { type AlbumWrite, formOf } from '../model/library-write';
import { ALBUMS_PER_PAGE, pageQuery, PHOTOS_PER_PAGE } from '../model/page-sizes';

const boards: Record<AlbumsBoardFilter, string> = {
  [AlbumsBoardFilter.All]: 'all',
  [AlbumsBoardFilter.YourAlbums]: 'your',
  [AlbumsBoardFilter.YourGroups]: 'your-groups',
};

/** Albums of the portal or, with a group's id as the last argument, of that group. */
@Service()
export class AlbumService {
  private readonly znApiService = inject(ZnApiService);
  private readonly router = inject(Router);
  private readonly root = injectGroupRoot();

  getAlbums(page: number, filter: AlbumsBoardFilter, groupId?: number): Observable<AlbumCard[]> {
    return this.getList<AlbumCard>(
      `${this.albums(groupId)}/board/${boards[filter]}?${pageQuery(page, ALBUMS_PER_PAGE)}`,
    ).pipe(map((albums) => albums.map((album) => withLists(album, 'baseGroups'))));
  }

  /** The parts of the board that hold anything. */
  getDisplayFilters(groupId?: number): Observable<AlbumsBoardFilter[]> {
    return this.getList(`${this.albums(groupId)}/display-filters`);
  }

  getSearchAlbums(page: number, text: string, groupId?: number): Observable<FoundEntry[]> {
    const query = `text=${encodeURIComponent(text)}&${pageQuery(page, ALBUMS_PER_PAGE)}`;
    return this.getList(`${this.albums(groupId)}/search?${query}`);
  }

  getAlbumForView(id: number, page: number, groupId?: number): Observable<AlbumForView | null> {
    return this.znApiService
      .get<AlbumForView | null>(`${this.albums(groupId)}/${id}?${pageQuery(page, PHOTOS_PER_PAGE)}`)
      .pipe(
        map((album) => withLists(album, 'taggedUsers')),
        map((album) => album && { ...album, boardPhotos: { photos: album.boardPhotos?.photos ?? [] } }),
      );
  }

  getAlbumForEdit(id: number, page: number, groupId?: number): Observable<AlbumForEdit | null> {
    return this.znApiService
      .get<AlbumForEdit | null>(`${this.albums(groupId)}/for-edit/${id}?${pageQuery(page, PHOTOS_PER_PAGE)}`)
      .pipe(
        map((album) => withLists(album, 'taggedUsers', 'photos')),
        map((album) => album && { ...album, photos: album.photos.map((photo) => withLists(photo, 'taggedUsers')) }),
      );
  }

  getAlbumPreviewPhotos(
    id: number,
    page: number,
    perPage: number,
    groupId?: number,
  ): Observable<PreviewPhotosPage | null> {
    return this.znApiService
      .get<PreviewPhotosPage | null>(`${this.albums(groupId)}/${id}/preview?${pageQuery(page, perPage)}`)
      .pipe(map((answer) => withLists(answer, 'photosForView')));
  }

  /** The groups in which the member may show a new album. */
  getAllowedGroupList(): Observable<GroupChoice[]> {
    return this.getList(`/${groupScope(this.router.url)}/allowed-list?userAction=${UserActionType.CreateAlbums}`);
  }

  /** The same for an album that exists, with those that it is in. */
  getAvailableGroupList(id: number, groupId?: number): Observable<GroupChoice[]> {
    return this.getList(`${this.albums(groupId)}/${id}/available-groups`);
  }

  /** Answers the new album's id. */
  createAlbum(
    album: AlbumWrite,
    files: readonly File[],
    showProgress: ShowProgress,
    groupId?: number,
  ): Observable<number> {
    const body = formOf('albumForPostDto', album, files);
    return this.znApiService.post(this.albums(groupId), body, { ...withUploadProgress(showProgress), ...emptyRefuses });
  }

  updateAlbum(
    album: AlbumWrite,
    files: readonly File[],
    showProgress: ShowProgress,
    groupId?: number,
  ): Observable<unknown> {
    const body = formOf('albumForPutDto', album, files);
    return this.znApiService.put(`${this.albums(groupId)}/${album.id}`, body, withUploadProgress(showProgress));
  }

  deleteAlbum(id: number, groupId?: number): Observable<unknown> {
    return this.znApiService.delete(`${this.albums(groupId)}/${id}`);
  }

  removeAlbumFromGroup(id: number, groupId: number): Observable<unknown> {
    return this.znApiService.delete(`${this.albums(groupId)}/${id}/remove-group-relation`);
  }

  private albums(groupId?: number): string {
    return `${this.root(groupId)}/albums`;
  }

  private getList<T>(path: string): Observable<T[]> {
    return this.znApiService.get<ListAnswer<T>>(path).pipe(map(listIn));
  }
}
