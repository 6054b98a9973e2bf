/*
 * Sets up the member directory's store feature and its effects on the route itself, so that both
 * are in place before the page component can dispatch to them.
 */
import type { Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { groupDirectoryFeature } from './group-directory-state';
import { GroupMembersEffects } from './group-members.effects';
import { GroupMembersPageComponent } from './group-members-page.component';

export const groupMembersRoutes: Routes = [
  {
    path: '',
    title: 'members',
    component: GroupMembersPageComponent,
    providers: [provideState(groupDirectoryFeature), provideEffects(GroupMembersEffects)],
  },
];
