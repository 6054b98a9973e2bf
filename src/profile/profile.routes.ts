import type { Routes } from '@angular/router';
import { EditUserProfileGuard, editOptionsResolver, userProfileResolver } from './profile.resolvers';
import { ViewUserProfileComponent } from './view/view-user-profile.component';

export const profileRoutes: Routes = [
  {
    path: '',
    title: 'profile',
    component: ViewUserProfileComponent,
    resolve: { userProfile: userProfileResolver },
  },
  {
    path: 'edit',
    title: 'editProfile',
    loadComponent: () => import('./edit/edit-user-profile.component').then((m) => m.EditUserProfileComponent),
    data: { isForEdit: true },
    canActivate: [EditUserProfileGuard],
    resolve: { userProfileForEdit: userProfileResolver, optionsForSelect: editOptionsResolver },
  },
];
