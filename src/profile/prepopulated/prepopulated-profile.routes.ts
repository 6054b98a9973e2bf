import { inject } from '@angular/core';
import type { ResolveFn, Routes } from '@angular/router';
import { map } from 'rxjs';
import { orErrorPage } from '../../core/navigation/or-error-page';
import { ZnPrepopulatedUsersService } from '../../core/offers/zn-prepopulated-users.service';
import { PrepopulatedProfileComponent } from './prepopulated-profile.component';

const profileResolver: ResolveFn<unknown> = ({ paramMap }) =>
  orErrorPage(
    inject(ZnPrepopulatedUsersService)
      .getPrepopulatedUserProfile(Number(paramMap.get('id')))
      .pipe(map((profile) => profile || null)),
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
