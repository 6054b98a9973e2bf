import { Service } from '@angular/core';
import { filter, map, type Observable, Subject } from 'rxjs';
import { FeedActionType } from '../model/feed-enums';
import type { AllowedAlbum, PhotoEdit, PreviewPhotosPage } from '../model/photo-edit';
import type { PhotoEntityOrigin } from '../model/photo-entity-origin';

interface Payloads {
  [FeedActionType.ViewPostedImagesRequest]: {
    /** Position of the photo among all photos of the origin. */
    imageIndex: number;
    /** The page of five photos that holds it, or the first of two. */
    photosPreviewNextPage: number;
    isFetchAlsoPreviousPage: boolean;
    isFetchAlsoNextPage: boolean;
    requestedEntityId: number;
    requestedEntityType: PhotoEntityOrigin;
  };
  [FeedActionType.FetchViewPostedImagesRequest]: {
    requestedEntityId: number;
    requestedEntityType: PhotoEntityOrigin;
    photosPreviewNextPage: number;
  };
  [FeedActionType.FetchViewPostedImages]: {
    photosPreview: PreviewPhotosPage;
    /** Whose photos they are: an answer may come when the viewer shows those of something else already. */
    requestedEntityId?: number;
    requestedEntityType: PhotoEntityOrigin;
    /** The page that was asked for: several may be on their way at once. */
    page?: number;
  };
  [FeedActionType.EditRequest]: {
    photoEdit: PhotoEdit;
    requestedEntityId: number;
    requestedEntityType: PhotoEntityOrigin;
  };
  [FeedActionType.Edit]: {
    photoEdit: PhotoEdit;
    requestedEntityId: number;
    requestedEntityType: PhotoEntityOrigin;
    /** Unset while the photo's owner still has to save it; then whether that worked. */
    isSaved?: boolean;
  };
  [FeedActionType.AllowedAlbumsRequest]: { albumsList: readonly AllowedAlbum[] };
  [FeedActionType.AddPhotoToAlbumsRequest]: {
    requestedEntityId: number;
    requestedEntityType: PhotoEntityOrigin;
    albumsList: readonly AllowedAlbum[];
  };
  [FeedActionType.AddPhotoToAlbums]: { requestedEntityId?: number };
  [FeedActionType.DeleteRequest]: {
    requestedEntityId: number;
    /** What the viewer was opened on, when that is not the photo itself. */
    parentId: number | null;
    requestedEntityType: PhotoEntityOrigin;
  };
  [FeedActionType.DeleteConfirm]: {
    requestedEntityId: number;
    parentId: number | null;
    requestedEntityType: PhotoEntityOrigin;
  };
  [FeedActionType.Delete]: { requestedEntityId: number };
}

type Channel = keyof Payloads;
export type PhotoActionPayload<C extends Channel> = Payloads[C];

/** Joins the photo viewer to whoever owns the photos: a post, an album, the photo board, a search. */
@Service()
export class PhotoActionService {
  private readonly actions = new Subject<{ actionType: Channel; payload: Payloads[Channel] }>();

  readonly notifyViewPostedImagesRequestAction = this.sender(FeedActionType.ViewPostedImagesRequest);
  readonly getViewPostedImagesRequestAction = this.listener(FeedActionType.ViewPostedImagesRequest);

  readonly notifyFetchViewPostedImagesRequestAction = this.sender(FeedActionType.FetchViewPostedImagesRequest);
  readonly getFetchViewPostedImagesRequestAction = this.listener(FeedActionType.FetchViewPostedImagesRequest);

  readonly notifyFetchViewPostedImagesAction = this.sender(FeedActionType.FetchViewPostedImages);
  readonly getFetchViewPostedImagesAction = this.listener(FeedActionType.FetchViewPostedImages);

  readonly notifyEditRequestParamsAction = this.sender(FeedActionType.EditRequest);
  readonly getEditRequestParamsAction = this.listener(FeedActionType.EditRequest);

  readonly notifyEditAction = this.sender(FeedActionType.Edit);
  readonly getEditAction = this.listener(FeedActionType.Edit);

  readonly notifyAllowedAlbumsAction = this.sender(FeedActionType.AllowedAlbumsRequest);
  readonly getAllowedAlbumsAction = this.listener(FeedActionType.AllowedAlbumsRequest);

  readonly notifyAddPhotoToAlbumsRequestAction = this.sender(FeedActionType.AddPhotoToAlbumsRequest);
  readonly getAddPhotoToAlbumsRequestAction = this.listener(FeedActionType.AddPhotoToAlbumsRequest);

  readonly notifyAddPhotoToAlbumsAction = this.sender(FeedActionType.AddPhotoToAlbums);
  readonly getAddPhotoToAlbumsAction = this.listener(FeedActionType.AddPhotoToAlbums);

  readonly notifyDeleteRequestParamsAction = this.sender(FeedActionType.DeleteRequest);
  readonly getDeleteRequestParamsAction = this.listener(FeedActionType.DeleteRequest);

  readonly notifyConfirmDeleteAction = this.sender(FeedActionType.DeleteConfirm);
  readonly getConfirmDeleteAction = this.listener(FeedActionType.DeleteConfirm);

  readonly notifyDeleteAction = this.sender(FeedActionType.Delete);
  readonly getDeleteAction = this.listener(FeedActionType.Delete);

  private sender<C extends Channel>(actionType: C): (payload: Payloads[C]) => void {
    return (payload) => this.actions.next({ actionType, payload });
  }

  private listener<C extends Channel>(actionType: C): () => Observable<Payloads[C]> {
    return () =>
      this.actions.pipe(
        filter((action) => action.actionType === actionType),
        map(({ payload }) => payload as Payloads[C]),
      );
  }
}
