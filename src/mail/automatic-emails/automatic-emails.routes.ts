import type { Routes } from '@angular/router';
import { WidePageComponent } from '../../shared/page-layout/wide-page.component';
import { automaticEmailsGuard } from './automatic-emails.guard';
import { AutomaticEmailsComponent } from './automatic-emails.component';

/** What the platform writes by itself. */
export const automaticEmailsRoutes: Routes = [
  {
    path: '',
    title: 'automaticEmails_Title',
    canActivate: [automaticEmailsGuard],
    component: WidePageComponent,
    children: [{ path: '', component: AutomaticEmailsComponent }],
  },
];
