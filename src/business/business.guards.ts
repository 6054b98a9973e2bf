import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { filter, map, take } from 'rxjs';
import { UsersService } from '../core/member/users.service';
import { RightsService } from '../core/permissions/rights.service';
import { isManagedBy } from './model/business';
import { businessHubFeature } from './state/business-hub-state';
import { BusinessHubActions } from './state/business-hub.actions';

/** Keeps the form for members who may post businesses; the others get to see them. */
export const createBusinessGuard: CanActivateFn = () =>
  inject(RightsService).may('createbusinesses') || inject(Router).parseUrl('/business-hub');

/** Loads the business of the address for its form, which only its owner and administrators get to see. */
export const businessOwnerGuard: CanActivateFn = ({ paramMap }) => {
  const store = inject(Store);
  const router = inject(Router);
  const currentUser = inject(UsersService).currentUser();
  const id = Number(paramMap.get('businessId'));
  store.dispatch(BusinessHubActions.getBusiness({ id }));
  return store.select(businessHubFeature.selectBusinessHubState).pipe(
    filter(({ currentBusiness, hasCurrentBusinessFailed }) => currentBusiness !== null || hasCurrentBusinessFailed),
    take(1),
    map(({ currentBusiness }) => {
      if (!currentBusiness) {
        return router.parseUrl('/business-hub');
      }
      return isManagedBy(currentBusiness, currentUser) || router.createUrlTree(['/business-hub/business', id]);
    }),
  );
};
