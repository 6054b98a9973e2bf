import { inject, Service } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { catchError, map, mergeMap, type Observable, of, switchMap, withLatestFrom } from 'rxjs';
import { PhotosBoardFilter } from '../model/board-filters';
import { PhotoService } from '../services/photo.service';
import { photoFeature, photoPaging, type PhotoState } from './photo-state';
import { PhotoActions, type PhotoList } from './photo.actions';

/** Everything is asked of the group, or of the portal, whose photos are on show. */
@Service()
export class PhotosEffects {
  private readonly actions$ = inject(Actions);
  private readonly photoService = inject(PhotoService);
  private readonly state$ = inject(Store).select(photoFeature.selectPhotoState);

  readonly getPhotos$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PhotoActions.getPhotos, PhotoActions.getMorePhotos),
      this.load('photos', ({ photos, filter, groupId }) =>
        this.photoService
          .getPhotos(photoPaging.photos.nextPage(photos), filter, groupId)
          .pipe(map((page) => PhotoActions.loadPhotosSuccessfully({ photos: page }))),
      ),
    ),
  );

  /** A part of the board can have lost its last photo. */
  readonly getDisplayFilters$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PhotoActions.getPhotos, PhotoActions.deletePhotosSuccessfully),
      withLatestFrom(this.state$),
      switchMap(([, { filter, groupId }]) =>
        this.photoService.getDisplayFilters(groupId).pipe(
          switchMap((displayFilters) => [
            PhotoActions.loadDisplayFiltersSuccessfully({ displayFilters }),
            ...(filter === PhotosBoardFilter.All || displayFilters.includes(filter)
              ? []
              : [PhotoActions.getPhotos({ filter: PhotosBoardFilter.All, groupId })]),
          ]),
          catchError(() => failed$),
        ),
      ),
    ),
  );

  readonly getSearchPhotos$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PhotoActions.getSearchedPhotos, PhotoActions.getMoreSearchedPhotos),
      this.load('searchPhotos', ({ searchPhotos, searchText, groupId }) =>
        this.photoService
          .getSearchPhotos(photoPaging.searchPhotos.nextPage(searchPhotos), searchText, groupId)
          .pipe(map((photos) => PhotoActions.loadSearchedPhotosSuccessfully({ photos }))),
      ),
    ),
  );

  readonly deletePhotos$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PhotoActions.deletePhotos),
      withLatestFrom(this.state$),
      mergeMap(([{ photoIds }, { groupId }]) =>
        this.photoService.deletePhotos(photoIds, groupId).pipe(
          map((deletedIds) =>
            PhotoActions.deletePhotosSuccessfully({
              photoIds: deletedIds,
              keptIds: photoIds.filter((id) => !deletedIds.includes(id)),
            }),
          ),
          catchError(() => failed$),
        ),
      ),
    ),
  );

  readonly addPhotosToAlbums$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PhotoActions.addPhotosToAlbums),
      withLatestFrom(this.state$),
      mergeMap(([{ photoIds, albumIds }, { groupId }]) =>
        this.photoService.addPhotosToAlbums(photoIds, albumIds, groupId).pipe(
          map(() => PhotoActions.addPhotosToAlbumsSuccessfully()),
          catchError(() => failed$),
        ),
      ),
    ),
  );

  /** The newest request for a list is the one that counts. */
  private load(list: PhotoList, request: (state: PhotoState) => Observable<Action>) {
    return (requests$: Observable<Action>): Observable<Action> =>
      requests$.pipe(
        withLatestFrom(this.state$),
        switchMap(([, state]) =>
          request(state).pipe(catchError(() => of(PhotoActions.actionErrorUnsuccess({ list })))),
        ),
      );
  }
}

// The gateway has told the member.
const failed$ = of(PhotoActions.actionErrorUnsuccess({}));
