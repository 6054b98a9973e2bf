/*
 * Turns the push connection of the back end into an observable that opens on subscription and
 * closes with it. For each span in which the page is alive, listen has open create an SseListener
 * with a ConnectionLock on the shared storage; the listener asks getConnectionUrl for an address
 * and hands its events to the subscriber. Members without a token get a stream that completes at
 * once.
 */
import { inject, Service } from '@angular/core';
import { distinctUntilChanged, EMPTY, fromEvent, map, merge, Observable, startWith, switchMap } from 'rxjs';
import type { ServerSentEvent } from '../../core/app-state/server-sent-event';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { CurrentUser } from '../../core/member/current-user';
import { ZnLocalStorageService } from '../../core/storage/zn-local-storage.service';
import { ConnectionLock } from './connection-lock';
import { SseListener } from './sse-listener';

/** What the back end pushes to the member, over one connection for all tabs of the browser. */
@Service()
export class LiveEventsService {
  private readonly znApiService = inject(ZnApiService);
  private readonly storage = inject(ZnLocalStorageService);

  /** Listens as long as somebody subscribes. The browser may bring back a page that it has put away. */
  listen(user: CurrentUser): Observable<ServerSentEvent> {
    if (!user.signalRToken) {
      return EMPTY;
    }
    // The first true opens at once, and the pageshow of the initial load repeats it and is
    // dropped. A pagehide switches to EMPTY, which closes the listener; the next pageshow arrives
    // with index 2, so the new listener learns that the page is back.
    return merge(
      fromEvent(window, 'pageshow').pipe(map(() => true)),
      fromEvent(window, 'pagehide').pipe(map(() => false)),
    ).pipe(
      startWith(true),
      distinctUntilChanged(),
      switchMap((isPageAlive, index) => (isPageAlive ? this.open(user, index > 0) : EMPTY)),
    );
  }

  private open(user: CurrentUser, isBack: boolean): Observable<ServerSentEvent> {
    return new Observable((subscriber) => {
      const listener = new SseListener(
        new ConnectionLock(this.storage),
        () => this.getConnectionUrl(user),
        (event) => subscriber.next(event),
        isBack,
      );
      // Runs on unsubscribing as well as on the switch above, so no listener outlives its span.
      return () => listener.close();
    });
  }

  private async getConnectionUrl({ id, signalRToken }: CurrentUser): Promise<string> {
    const base = `${this.znApiService.bgUrl}/signalr`;
    const negotiation = await fetch(`${base}/negotiate`);
    // Fetch resolves for a status such as 500 too, so the failure has to be thrown for the
    // listener to notice it.
    if (!negotiation.ok) {
      throw new Error(`No connection for live events: status ${negotiation.status}`);
    }
    const { ConnectionToken } = (await negotiation.json()) as { ConnectionToken: string };
    const parameters = {
      transport: 'serverSentEvents',
      connectionToken: encodeURIComponent(ConnectionToken),
      connectionData: encodeURIComponent(JSON.stringify([{ name: 'main' }])),
      tid: Date.now(),
      pid: this.znApiService.hdrHorizontalId,
      uid: id,
      check: signalRToken,
    };
    const query = Object.entries(parameters).map(([name, value]) => `${name}=${value}`);
    return `${base}/connect?${query.join('&')}`;
  }
}
