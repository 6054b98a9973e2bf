import type { Routes } from '@angular/router';
import { WidePageComponent } from '../../shared/page-layout/wide-page.component';
import { badgesGuard } from './badges.guard';
import { BadgesListComponent } from './badges-list.component';

const loadForm = () => import('./form/badge-form.component').then((m) => m.BadgeFormComponent);

/** The administration of badges. */
export const badgesRoutes: Routes = [
  {
    path: '',
    canActivate: [badgesGuard],
    component: WidePageComponent,
    children: [
      { path: '', pathMatch: 'full', title: 'badgesAndRecognition', component: BadgesListComponent },
      { path: 'add', title: 'badges_CreateNewBadge', loadComponent: loadForm },
      { path: 'edit/:id', title: 'badges_EditBadge', loadComponent: loadForm },
      {
        path: ':id',
        title: 'badges_UsersHaveThisBadge',
        loadComponent: () => import('./holders/badge-holders.component').then((m) => m.BadgeHoldersComponent),
      },
    ],
  },
];
