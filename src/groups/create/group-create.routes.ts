import type { Routes } from '@angular/router';
import { CreateGroupGuard } from './create-group.guard';
import { GroupCreateComponent } from './group-create.component';

export const groupCreateRoutes: Routes = [
  { path: '', canActivate: [CreateGroupGuard], component: GroupCreateComponent },
];
