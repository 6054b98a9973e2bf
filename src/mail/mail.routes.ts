import type { Routes } from '@angular/router';

/** Pages of the administration, which groups have for their own mail too. */
export const mailRoutes: Routes = [
  {
    path: 'message-users',
    title: 'messageUsers',
    loadComponent: () => import('./compose/message-users-page.component').then((m) => m.MessageUsersPageComponent),
  },
  {
    path: 'mailing-lists',
    title: 'mailingLists',
    loadComponent: () => import('./lists/mailing-lists.component').then((m) => m.MailingListsComponent),
  },
];

export const groupMailRoutes: Routes = [{ path: '', pathMatch: 'full', redirectTo: 'message-users' }, ...mailRoutes];
