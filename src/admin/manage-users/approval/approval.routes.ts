import type { Routes } from '@angular/router';
import { approvalSettingsRoute } from '../approval-settings/approval-settings.routes';
import { listToolsRoute } from '../list-tools/list-tools.routes';
import { AppApprovalComponent } from './app-approval.component';
import { PendingCompaniesComponent } from './companies/pending-companies.component';
import { PendingGroupsComponent } from './groups/pending-groups.component';
import { PendingUsersComponent } from './users/pending-users.component';

/** Who and what is let into the community. */
export const approvalRoutes: Routes = [
  {
    path: '',
    component: AppApprovalComponent,
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'pending-users' },
      { path: 'pending-users', title: 'pendingUsers', component: PendingUsersComponent },
      { path: 'pending-groups', title: 'pendingGroups', component: PendingGroupsComponent },
      { path: 'pending-companies', title: 'pendingCompanies', component: PendingCompaniesComponent },
      listToolsRoute,
      approvalSettingsRoute,
    ],
  },
];
