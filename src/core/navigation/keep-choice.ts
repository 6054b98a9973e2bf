import { computed, effect, inject, Service, untracked, type WritableSignal } from '@angular/core';
import { Router } from '@angular/router';
import { MemberScope } from '../member/member-scope';
import { injectPageAddress, pathOf } from './page-address';

/** What the member has chosen on the pages opened so far, by their addresses. */
@Service()
class KeptChoices extends Map<string, unknown> {
  constructor() {
    super();
    inject(MemberScope).ended$.subscribe(() => this.clear());
  }
}

/** For pages: whether the browser's own buttons opened this one, and its member wants to go on where it was left. */
export const injectIsWayBack = (): boolean => isWayBack(inject(Router));

// It may have ended before the page was there.
const isWayBack = (router: Router): boolean =>
  (router.currentNavigation() ?? router.lastSuccessfulNavigation())?.trigger === 'popstate';

/**
 * For what a page lets its member choose, such as a search: the way back finds it as it was. `name` tells the choices of
 * one page apart.
 *
 *     readonly searchText = keepChoice('searchText', signal(''));
 */
export function keepChoice<T>(name: string, choice: WritableSignal<T>): WritableSignal<T> {
  const choices = inject(KeptChoices);
  const router = inject(Router);
  const address = injectPageAddress();
  const key = computed(() => `${pathOf(address())} ${name}`);
  let shown = '';
  const takeUp = () => {
    if (shown !== key()) {
      shown = key();
      if (isWayBack(router) && choices.has(shown)) {
        choice.set(choices.get(shown) as T);
      }
    }
  };
  takeUp();
  effect(() => {
    key();
    // The page may have stayed, as that of another group.
    untracked(takeUp);
    choices.set(key(), choice());
  });
  return choice;
}
