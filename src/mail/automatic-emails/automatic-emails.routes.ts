import type { Routes } from '@angular/router';
import { automaticEmailsGuard } from './automatic-emails.guard';
import { AutomaticEmailsComponent } from './automatic-emails.component';

/** What the platform writes by itself. */
export const automaticEmailsRoutes: Routes = [
  {
    path: '',
    title: 'automaticEmails_Title',
    canActivate: [automaticEmailsGuard],
    component: AutomaticEmailsComponent,
  },
];
