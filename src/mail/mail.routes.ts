/*
 * Maps the addresses of the mail pages to code that is loaded when a page is first opened. The
 * platform and the groups have a table each; both include the shared pages and differ in their
 * start page, and the platform adds the digest and the automatic e-mails.
 */
import type { Routes } from '@angular/router';

/** Pages that groups have for their own mail too. */
const sharedRoutes: Routes = [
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
  { path: 'history', loadChildren: () => import('./history/mail-history.routes').then((m) => m.mailHistoryRoutes) },
];

/**
 * An empty path fits the start of every address, so the redirect needs the full match to apply to
 * the bare address only.
 */
export const mailRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'digest' },
  ...sharedRoutes,
  {
    path: 'digest',
    title: 'emailDigest',
    // This route has no children, so "digest/schedule" passes it by and reaches the route below.
    loadComponent: () => import('./digest/digest.component').then((m) => m.DigestComponent),
  },
  {
    path: 'digest/schedule',
    title: 'digest_Schedule',
    loadComponent: () => import('./digest/digest-schedule.component').then((m) => m.DigestScheduleComponent),
  },
  {
    path: 'automatic-emails',
    loadChildren: () => import('./automatic-emails/automatic-emails.routes').then((m) => m.automaticEmailsRoutes),
  },
];

/**
 * Groups have no digest here, so they start with writing a message.
 */
export const groupMailRoutes: Routes = [{ path: '', pathMatch: 'full', redirectTo: 'message-users' }, ...sharedRoutes];
