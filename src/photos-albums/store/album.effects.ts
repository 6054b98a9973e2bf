import { inject, Service } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { catchError, map, mergeMap, type Observable, of, switchMap, tap, withLatestFrom } from 'rxjs';
import { NoticesService } from '../../core/feedback/notices.service';
import { AlbumsBoardFilter } from '../model/board-filters';
import { AlbumService } from '../services/album.service';
import { albumFeature, albumPaging, type AlbumState } from './album-state';
import { AlbumActions, type AlbumList } from './album.actions';

/** Everything is asked of the group, or of the portal, whose albums are on show. */
@Service()
export class AlbumsEffects {
  private readonly actions$ = inject(Actions);
  private readonly albumService = inject(AlbumService);
  private readonly notices = inject(NoticesService);
  private readonly state$ = inject(Store).select(albumFeature.selectAlbumState);

  readonly getAlbums$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AlbumActions.getAlbums, AlbumActions.getMoreAlbums),
      this.load('albums', ({ albums, filter, groupId }) =>
        this.albumService
          .getAlbums(albumPaging.albums.nextPage(albums), filter, groupId)
          .pipe(map((page) => AlbumActions.loadAlbumsSuccessfully({ albums: page }))),
      ),
    ),
  );

  /** A part of the board can have lost its last album. */
  readonly getDisplayFilters$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        AlbumActions.getAlbums,
        AlbumActions.deleteAlbumSuccessfully,
        AlbumActions.removeAlbumFromGroupSuccessfully,
      ),
      withLatestFrom(this.state$),
      switchMap(([, { filter, groupId }]) =>
        this.albumService.getDisplayFilters(groupId).pipe(
          switchMap((displayFilters) => [
            AlbumActions.loadDisplayFiltersSuccessfully({ displayFilters, groupId }),
            ...(filter === AlbumsBoardFilter.All || displayFilters.includes(filter)
              ? []
              : [AlbumActions.getAlbums({ filter: AlbumsBoardFilter.All, groupId })]),
          ]),
          catchError(() => failed$),
        ),
      ),
    ),
  );

  readonly getAlbumForView$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AlbumActions.getAlbumForView, AlbumActions.getMoreAlbumPhotos),
      this.load('albumPhotos', ({ albumId, albumPhotos, groupId }) =>
        this.albumService
          .getAlbumForView(albumId, albumPaging.albumPhotos.nextPage(albumPhotos), groupId)
          .pipe(
            map((album) =>
              album
                ? AlbumActions.loadAlbumForViewSuccessfully({ album })
                : AlbumActions.actionErrorUnsuccess({ list: 'albumPhotos' }),
            ),
          ),
      ),
    ),
  );

  readonly getSearchAlbums$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AlbumActions.getSearchedAlbums, AlbumActions.getMoreSearchedAlbums),
      this.load('searchAlbums', ({ searchAlbums, searchText, groupId }) =>
        this.albumService
          .getSearchAlbums(albumPaging.searchAlbums.nextPage(searchAlbums), searchText, groupId)
          .pipe(map((albums) => AlbumActions.loadSearchedAlbumsSuccessfully({ albums }))),
      ),
    ),
  );

  readonly deleteAlbum$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AlbumActions.deleteAlbum),
      withLatestFrom(this.state$),
      mergeMap(([{ id }, { groupId }]) =>
        this.albumService.deleteAlbum(id, groupId).pipe(
          map(() => AlbumActions.deleteAlbumSuccessfully({ id })),
          catchError(() => failed$),
        ),
      ),
    ),
  );

  readonly removeAlbumFromGroup$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AlbumActions.removeAlbumFromGroup),
      withLatestFrom(this.state$),
      mergeMap(([{ id }, { groupId }]) =>
        this.albumService.removeAlbumFromGroup(id, groupId!).pipe(
          map(() => AlbumActions.removeAlbumFromGroupSuccessfully({ id })),
          catchError(() => failed$),
        ),
      ),
    ),
  );

  readonly tell$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AlbumActions.deleteAlbumSuccessfully, AlbumActions.removeAlbumFromGroupSuccessfully),
        tap(({ type }) =>
          this.notices.tell(
            type === AlbumActions.deleteAlbumSuccessfully.type ? 'AlbumDeletedSuccessfully' : 'AlbumRemovedFromGroup',
          ),
        ),
      ),
    { dispatch: false },
  );

  /** The newest request for a list is the one that counts. */
  private load(list: AlbumList, request: (state: AlbumState) => Observable<Action>) {
    return (requests$: Observable<Action>): Observable<Action> =>
      requests$.pipe(
        withLatestFrom(this.state$),
        switchMap(([, state]) =>
          request(state).pipe(catchError(() => of(AlbumActions.actionErrorUnsuccess({ list })))),
        ),
      );
  }
}

// The gateway has told the member.
const failed$ = of(AlbumActions.actionErrorUnsuccess({}));
