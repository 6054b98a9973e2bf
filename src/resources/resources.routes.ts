import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { ResourcesComponent } from './board/resources.component';
import { ResourcesEffects } from './store/resources.effects';
import { resourcesFeature } from './store/resources-state';

const loadFolderForm = () => import('./form/create-folder.component').then((m) => m.CreateFolderComponent);
const isFolder: CanActivateFn = ({ paramMap }) =>
  /^\d+$/.test(paramMap.get('folderId')!) || inject(Router).parseUrl('/errors/404');

/** For the portal and below the address of a group, which the pages learn from their address. */
export const resourcesRoutes: Routes = [
  {
    path: '',
    providers: [provideState(resourcesFeature), provideEffects(ResourcesEffects)],
    children: [
      { path: '', pathMatch: 'full', title: 'resources', component: ResourcesComponent },
      { path: 'create-folder', title: 'newFolder', loadComponent: loadFolderForm },
      {
        path: ':folderId',
        title: 'resources',
        canActivate: [isFolder],
        loadComponent: () => import('./folder/folder-preview.component').then((m) => m.FolderPreviewComponent),
      },
      {
        path: ':folderId/upload',
        title: 'fileUpload',
        canActivate: [isFolder],
        loadComponent: () => import('./form/upload-resources.component').then((m) => m.UploadResourcesComponent),
      },
      { path: ':folderId/edit', title: 'editFolder', canActivate: [isFolder], loadComponent: loadFolderForm },
    ],
  },
];
