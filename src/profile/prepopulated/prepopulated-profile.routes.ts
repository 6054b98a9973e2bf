import { inject } from '@angular/core';
import type { ResolveFn, Routes } from '@angular/router';
import { map } from 'rxjs';
import { ZnPrepopulatedUsersService } from '../../core/offers/zn-prepopulated-users.service';
import type { UserProfile } from '../model/user-profile';
import { withAllLists } from '../model/with-all-lists';
import { readProfile } from '../profile.resolvers';
import { PrepopulatedProfileComponent } from './prepopulated-profile.component';

const profileResolver: ResolveFn<unknown> = (route) =>
  readProfile(route, (id) =>
    inject(ZnPrepopulatedUsersService)
      .getPrepopulatedUserProfile(id)
      .pipe(map((profile) => (profile ? withAllLists(profile as unknown as UserProfile) : null))),
  );

export const prepopulatedProfileRoutes: Routes = [
  {
    path: '',
    title: 'profile',
    component: PrepopulatedProfileComponent,
    data: { isPrepopulated: true },
    resolve: { userProfile: profileResolver },
  },
];
