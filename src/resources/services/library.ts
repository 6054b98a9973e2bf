import { computed, inject, type Signal } from '@angular/core';
import { MobileService } from '../../core/device/mobile.service';
import { addressOfGroup, injectGroupOfPage } from '../../core/groups/group-data';
import { RightsService } from '../../core/permissions/rights.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import type { EventFields } from '../../core/usage-events/platform-event';

/** What every page with resources has to know. */
export interface Library {
  /** Missing for the library of the portal. */
  groupId: Signal<number | undefined>;
  /** Where its board is. */
  address: Signal<string>;
  /** The member may add folders and resources. */
  canCreate: Signal<boolean>;
  log(eventName: string, fields?: EventFields): void;
}

/** The library of the page on show: the portal's, or that of a group. */
export function injectLibrary(): Library {
  const group = injectGroupOfPage();
  const rights = inject(RightsService);
  const eventLogService = inject(EventLogService);
  const isMobileModeOn = inject(MobileService).isMobileModeOn;
  return {
    groupId: computed(() => group()?.groupId),
    address: computed(() => `${group() ? addressOfGroup(group()!) : ''}/resources`),
    canCreate: computed(() => rights.may('createresources', group()?.groupId)),
    log: (eventName, fields) =>
      eventLogService.log('userend', eventName, { ...fields, type: isMobileModeOn() ? 'mobile' : 'desktop' }),
  };
}
