import { inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { EventLogService } from '../../core/usage-events/event-log.service';
import type { EventFields } from '../../core/usage-events/platform-event';
import { injectProgramId, injectProgramsPlace } from '../programs/programs-place';
import { matchingFeature } from './matching-state';
import type { MatchingSearch } from './model/matching-search';

/** Addresses around the matching pages of a program. */
export interface MatchingPlace {
  programId: string;
  /** The program's own page. */
  program: string;
  search: string;
}

/** For pages and their parts: they stay within one program. */
export function injectMatchingPlace(): MatchingPlace {
  const programId = injectProgramId();
  const program = `${injectProgramsPlace()().board}/${programId}`;
  return { programId, program, search: `${program}/matches/search` };
}

/** The search whose results are on show. Its routes let nobody in without one. */
export const injectSearch = (): MatchingSearch => inject(Store).selectSignal(matchingFeature.selectSearch)()!;

/** Records what is done with the program of the page. */
export function injectProgramLog(): (eventName: string, target?: object, fields?: EventFields) => void {
  const eventLogService = inject(EventLogService);
  const programId = injectProgramId();
  const { channel } = injectProgramsPlace()();
  return (eventName, target, fields) =>
    eventLogService.log(channel, eventName, { target: { programId, ...target }, ...fields });
}
