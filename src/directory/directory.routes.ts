/*
 * Serves the directory page at the empty path and provides its store state and effects on the
 * route itself rather than at the application root.
 */
import type { Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { DirectoryComponent } from './page/directory.component';
import { directoryFeature } from './state/directory-state';
import { DirectoryEffects } from './state/directory.effects';

export const directoryRoutes: Routes = [
  {
    path: '',
    title: 'directory',
    providers: [provideState(directoryFeature), provideEffects(DirectoryEffects)],
    component: DirectoryComponent,
  },
];
