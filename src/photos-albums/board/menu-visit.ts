import { computed, inject, type Signal } from '@angular/core';
import { Router } from '@angular/router';

/**
 * For a board: changes each time its page is opened from the menu, also while it is on show. Its tabs name themselves in
 * the address, and the way back leaves the board as it is.
 */
export function injectMenuVisit(): Signal<unknown> {
  return computed(inject(Router).lastSuccessfulNavigation, {
    equal: (_, next) => next?.trigger === 'popstate' || next?.finalUrl?.queryParamMap.has('tab') === true,
  });
}
