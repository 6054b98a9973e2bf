import { DestroyRef, inject } from '@angular/core';
import { Router } from '@angular/router';

/**
 * For a page that leads on once it has saved, or asks where to. Answers whether its member has left it meanwhile, or is
 * just leaving: then the way that they chose themselves holds.
 */
export function injectHasGoneOn(): () => boolean {
  const destroyRef = inject(DestroyRef);
  const { currentNavigation } = inject(Router);
  return () => destroyRef.destroyed || currentNavigation() !== null;
}
