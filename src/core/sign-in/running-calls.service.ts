import { DOCUMENT } from '@angular/common';
import { inject, Service } from '@angular/core';
import { defer, forkJoin, type Observable, of } from 'rxjs';
import { orElse } from '../helpers/or-else';
import { MemberScope } from '../member/member-scope';

/**
 * The calls that this page is in. They end with the page and with the session, and the back end has to hear of it while
 * it still can: otherwise the others go on waiting for somebody who has gone.
 */
@Service()
export class RunningCalls {
  private readonly calls = new Map<string, () => Observable<unknown>>();

  constructor() {
    inject(MemberScope).ended$.subscribe(() => this.calls.clear());
    inject(DOCUMENT).defaultView?.addEventListener('pagehide', () => this.leaveAll().subscribe());
  }

  /** `tell` sends a request that outlives the page (`keepalive`). */
  add(roomId: string, tell: () => Observable<unknown>): void {
    this.calls.set(roomId, tell);
  }

  /** Tells it once, whoever notices first that the call is over. */
  leave(roomId: string): Observable<unknown> {
    return defer(() => {
      const tell = this.calls.get(roomId);
      this.calls.delete(roomId);
      return tell?.() ?? of(null);
    });
  }

  /** Answers once the back end knows, or cannot be told. */
  leaveAll(): Observable<unknown> {
    return forkJoin([of(null), ...[...this.calls.keys()].map((roomId) => this.leave(roomId).pipe(orElse(null)))]);
  }
}
