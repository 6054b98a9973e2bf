import { inject, Service } from '@angular/core';
import { Store } from '@ngrx/store';
import { map, type Observable, tap } from 'rxjs';
import type { PreviewPhotosPage } from '../../feed/model/photo-edit';
import { PhotoEntityOrigin } from '../../feed/model/photo-entity-origin';
import { FeedService } from '../../feed/services/feed.service';
import { PAGE_SIZE, type PhotoSource } from '../../feed/viewer/photo-source';
import { PhotoViewerService } from '../../feed/viewer/photo-viewer.service';
import type { PhotosBoardFilter } from '../model/board-filters';
import { AlbumService } from '../services/album.service';
import { PhotoService } from '../services/photo.service';
import { PhotoActions } from '../store/photo.actions';

/** Opens photos of the library in the viewer. Boards and albums learn what is deleted there. */
@Service()
export class PhotosAlbumsHelperService {
  private readonly albumService = inject(AlbumService);
  private readonly photoService = inject(PhotoService);
  private readonly feedService = inject(FeedService);
  private readonly photoViewer = inject(PhotoViewerService);
  private readonly store = inject(Store);

  openBoard(index: number, boardFilter: PhotosBoardFilter, groupId?: number): void {
    const getPage = (page: number) => this.photoService.getPreviewPhotos(page, PAGE_SIZE, boardFilter, groupId);
    void this.photoViewer.open(this.sourceOf(PhotoEntityOrigin.Photos, getPage, groupId), index);
  }

  openAlbum(index: number, albumId: number, groupId?: number): void {
    const getPage = (page: number) => this.albumService.getAlbumPreviewPhotos(albumId, page, PAGE_SIZE, groupId);
    void this.photoViewer.open(this.sourceOf(PhotoEntityOrigin.Albums, getPage, groupId), index);
  }

  openFound(photoId: number, groupId?: number): void {
    void this.photoViewer.open(this.onePhoto(PhotoEntityOrigin.PhotoSearchResult, photoId, groupId), 0);
  }

  onePhoto(origin: PhotoEntityOrigin, photoId: number, groupId?: number): PhotoSource {
    const getPage = () =>
      this.photoService
        .getPreviewPhoto(photoId, groupId)
        .pipe(map((photo) => photo && { photosForView: [photo], totalCount: 1 }));
    return this.sourceOf(origin, getPage, groupId);
  }

  private sourceOf(
    origin: PhotoEntityOrigin,
    getPage: (page: number) => Observable<PreviewPhotosPage | null>,
    groupId?: number,
  ): PhotoSource {
    return {
      origin,
      groupId,
      getPage,
      save: (photo) => this.feedService.updatePhoto(photo, groupId),
      remove: (photoId) =>
        this.feedService
          .deletePhoto(photoId, groupId)
          .pipe(tap(() => this.store.dispatch(PhotoActions.deletePhotosSuccessfully({ photoIds: [photoId] })))),
      getAlbums: () => this.feedService.getAllowedAlbumsList(groupId),
      addToAlbums: (photoId, albumIds) => this.feedService.addPhotoToAlbums(photoId, albumIds, groupId),
    };
  }
}
