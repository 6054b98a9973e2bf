import { computed, inject, type Signal } from '@angular/core';
import { Router } from '@angular/router';
import { injectNextPageAddress, isAdminAddress } from '../../core/navigation/page-address';
import type { EventChannel } from '../../core/usage-events/platform-event';

/** The same program pages stand in the administration and in the member area. */
export interface ProgramsPlace {
  isAdmin: boolean;
  /** Address of the board. */
  board: string;
  /** For usage events. */
  channel: EventChannel;
}

export const programsPlaceOf = (address: string): ProgramsPlace =>
  isAdminAddress(address)
    ? { isAdmin: true, board: '/admin/mentoring/programs', channel: 'adminend' }
    : { isAdmin: false, board: '/mentoring/programs', channel: 'userend' };

/** Where the page stands that is on show or on its way. */
export function injectProgramsPlace(): Signal<ProgramsPlace> {
  const address = injectNextPageAddress();
  const isAdmin = computed(() => isAdminAddress(address()));
  return computed(() => programsPlaceOf(isAdmin() ? '/admin' : '/'));
}

/** The program whose page this is. Parents hand their parameters down. */
export function injectProgramId(): string {
  const { root } = inject(Router).routerState.snapshot;
  let deepest = root;
  while (deepest.firstChild) {
    deepest = deepest.firstChild;
  }
  return deepest.paramMap.get('id') ?? '';
}
