import { inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { map, type Observable } from 'rxjs';
import { AppActions } from './app.actions';
import type { ServerSentEvent } from './server-sent-event';

/** What the back end pushes from now on. Readers filter by name. */
export function injectLiveEvents(): Observable<ServerSentEvent> {
  return inject(Actions).pipe(
    ofType(AppActions.serverSentEvent),
    map(({ event }) => event),
  );
}
