import type { Routes } from '@angular/router';
import { AppJobsComponent } from './board/app-jobs.component';
import { postJobsGuard } from './job-form.guards';

const loadForm = () => import('./form/job-create.component').then((m) => m.JobCreateComponent);

/** For the portal and below the address of a group, which the pages learn from their address. */
export const jobsRoutes: Routes = [
  { path: '', title: 'jobs', component: AppJobsComponent },
  { path: 'post', title: 'postAJob', canActivate: [postJobsGuard], loadComponent: loadForm },
  { path: 'edit/:jobId', title: 'editAJob', loadComponent: loadForm },
  {
    path: ':jobId',
    title: 'jobs',
    loadComponent: () => import('./page/job-page.component').then((m) => m.JobPageComponent),
  },
];
