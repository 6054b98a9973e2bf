import { computed, effect, inject, Service, type WritableSignal } from '@angular/core';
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
export function injectIsWayBack(): boolean {
  const router = inject(Router);
  // It may have ended before the page was there.
  return (router.currentNavigation() ?? router.lastSuccessfulNavigation())?.trigger === 'popstate';
}

/**
 * For what a page lets its member choose, such as a search: the way back finds it as it was. `name` tells the choices of
 * one page apart.
 *
 *     readonly searchText = keepChoice('searchText', signal(''));
 */
export function keepChoice<T>(name: string, choice: WritableSignal<T>): WritableSignal<T> {
  const choices = inject(KeptChoices);
  const address = injectPageAddress();
  const key = computed(() => `${pathOf(address())} ${name}`);
  if (injectIsWayBack() && choices.has(key())) {
    choice.set(choices.get(key()) as T);
  }
  effect(() => void choices.set(key(), choice()));
  return choice;
}
