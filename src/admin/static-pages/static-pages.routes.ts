/*
 * Serves a landing page for known product names only; the empty path leads to `quorix`.
 */
import type { Routes } from '@angular/router';
import { LandingPageComponent } from './landing-page.component';
import { landingProduct } from './landing-product';

/** Pages about products that a platform can have. */
export const staticPagesRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'landing-page/quorix' },
  {
    path: 'landing-page/:product',
    // The `!` holds because `canMatch` below has already refused unknown names.
    title: ({ params }) => landingProduct(params['product'] as string)!.titleKey,
    component: LandingPageComponent,
    canMatch: [(_route, segments) => Boolean(landingProduct(segments[1]?.path ?? ''))],
  },
];
