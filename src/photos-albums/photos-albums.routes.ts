import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { PhotosAlbumsComponent } from './photos-albums.component';
import { albumFeature } from './store/album-state';
import { AlbumsEffects } from './store/album.effects';
import { photoFeature } from './store/photo-state';
import { PhotosEffects } from './store/photo.effects';

const loadAlbumForm = () => import('./form/album-create.component').then((m) => m.AlbumCreateComponent);
const loadUpload = () => import('./form/photos-create.component').then((m) => m.PhotosCreateComponent);

/** Whoever asks for no album or photo that there could be comes to the feed. */
const mustName =
  (parameter: string): CanActivateFn =>
  ({ paramMap }) =>
    Number(paramMap.get(parameter)) > 0 || inject(Router).parseUrl('/feed');

/** For the portal and below the address of a group, which the pages learn from their address. */
export const photosAlbumsRoutes: Routes = [
  {
    path: '',
    providers: [provideState(albumFeature), provideState(photoFeature), provideEffects(AlbumsEffects, PhotosEffects)],
    children: [
      { path: '', title: 'photos', component: PhotosAlbumsComponent },
      { path: 'photos/create', title: 'uploadPhotos', loadComponent: loadUpload },
      {
        path: 'photos/:photoId',
        title: 'photos',
        canActivate: [mustName('photoId')],
        loadComponent: () =>
          import('./photo/photo-single-preview.component').then((m) => m.PhotoSinglePreviewComponent),
      },
      { path: 'albums/create', title: 'createAnAlbum', loadComponent: loadAlbumForm },
      {
        path: 'albums/edit/:albumId',
        title: 'editAnAlbum',
        canActivate: [mustName('albumId')],
        loadComponent: loadAlbumForm,
      },
      {
        path: 'albums/:albumId',
        title: 'albums',
        canActivate: [mustName('albumId')],
        loadComponent: () =>
          import('./album/album-single-preview.component').then((m) => m.AlbumSinglePreviewComponent),
      },
      {
        path: 'albums/:albumId/upload',
        title: 'uploadPhotos',
        canActivate: [mustName('albumId')],
        loadComponent: loadUpload,
      },
    ],
  },
];
