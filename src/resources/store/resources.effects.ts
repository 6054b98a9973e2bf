import { inject, Service } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, map, of, switchMap, withLatestFrom } from 'rxjs';
import { FoldersService } from '../services/folders.service';
import { ResourcesService } from '../services/resources.service';
import { pagingOf, resourcesFeature, resourcesPaging } from './resources-state';
import { ResourcesActions } from './resources.actions';

/** Reads the lists page by page. A new question ends the one before. */
@Service()
export class ResourcesEffects {
  private readonly actions$ = inject(Actions);
  private readonly foldersService = inject(FoldersService);
  private readonly resourcesService = inject(ResourcesService);
  private readonly state$ = inject(Store).select(resourcesFeature.selectResourcesState);

  readonly getFoldersAndResources$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ResourcesActions.getFoldersAndResources, ResourcesActions.getMoreFoldersAndResources),
      withLatestFrom(this.state$),
      switchMap(([, { boardQuery, board }]) =>
        this.foldersService.getBoard(boardQuery!, pagingOf(boardQuery).nextPage(board)).pipe(
          map((entries) => ResourcesActions.loadFoldersAndResourcesSuccessfully({ entries })),
          catchError(() => of(ResourcesActions.foldersAndResourcesError())),
        ),
      ),
    ),
  );

  readonly getFolderResources$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ResourcesActions.getFolderResources, ResourcesActions.getMoreFolderResources),
      withLatestFrom(this.state$),
      switchMap(([, { folderQuery, folderResources }]) =>
        this.resourcesService.getResources(folderQuery!, resourcesPaging.nextPage(folderResources)).pipe(
          map((resources) => ResourcesActions.loadFolderResourcesSuccessfully({ resources })),
          catchError(() => of(ResourcesActions.folderResourcesError())),
        ),
      ),
    ),
  );
}
