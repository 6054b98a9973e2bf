/*
 * Maps the addresses of the business directory to its list, its form and the page of a single
 * business. The parent route shows nothing of its own: it carries the guard, the store feature and
 * the effects for all its children. That placement matters, because businessOwnerGuard already
 * dispatches to the store and selects from it before the edit form exists.
 */
import type { Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { BusinessDirectoryGuard } from '../core/guards/business-directory.guard';
import { businessOwnerGuard, createBusinessGuard } from './business.guards';
import { BusinessHubComponent } from './hub/business-hub.component';
import { businessHubFeature } from './state/business-hub-state';
import { BusinessHubEffects } from './state/business-hub.effects';

export const businessRoutes: Routes = [
  {
    path: '',
    data: { feature: 'businessDirectory', redirectUrl: 'feed' },
    canActivate: [BusinessDirectoryGuard],
    providers: [provideState(businessHubFeature), provideEffects(BusinessHubEffects)],
    children: [
      { path: '', pathMatch: 'full', title: 'businessDirectory', component: BusinessHubComponent },
      {
        path: 'add',
        title: 'postBusiness',
        canActivate: [createBusinessGuard],
        loadComponent: () => import('./form/business-form.component').then((m) => m.BusinessFormComponent),
      },
      {
        path: 'edit/:businessId',
        title: 'editBusiness',
        canActivate: [createBusinessGuard, businessOwnerGuard],
        // The same component as for 'add': finding a businessId in the address is what makes it
        // edit instead of post.
        loadComponent: () => import('./form/business-form.component').then((m) => m.BusinessFormComponent),
      },
      {
        path: 'business/:businessId',
        title: 'businessDirectory',
        loadComponent: () => import('./page/business.component').then((m) => m.BusinessComponent),
      },
    ],
  },
];
