import { computed, inject, type Signal } from '@angular/core';
import { Router } from '@angular/router';

/** The address of the page in view. */
export function injectPageAddress(): Signal<string> {
  const router = inject(Router);
  return computed(() => {
    // The router's `url` by itself does not tell when it changes.
    router.lastSuccessfulNavigation();
    return router.url;
  });
}

/** The address of the page that is on its way; without one, or when it did not come, that of the page in view. */
export function injectNextPageAddress(): Signal<string> {
  const router = inject(Router);
  return computed(() => router.currentNavigation()?.extractedUrl.toString() ?? router.url);
}

/** The address that is being opened, for its guards, without its fragment. */
export const addressOnItsWay = (router: Router): string =>
  router.currentNavigation()?.extractedUrl.toString().split('#', 1)[0] ?? '/';

/** An address without its query and fragment. */
export function pathOf(address: string): string {
  return address.replace(/[?#].*/s, '');
}

/** Whether an address is that of the post on show, on its own page: opened again, the page stays and reads it anew. */
export function isPostOnShow(address: string, { url }: Router): boolean {
  return /\/feed\/\d+$/.test(pathOf(address)) && pathOf(address) === pathOf(url);
}

/** Whether an address belongs to the administration of the platform. */
export const isAdminAddress = (address: string): boolean => /^\/admin(?![^/?#])/.test(address);
