import { DOCUMENT } from '@angular/common';
import { inject, Service } from '@angular/core';
import { from, map, type Observable, of } from 'rxjs';
import { orElse } from '../helpers/or-else';

/** Tells every tab who is going through the steps of the registration in one of them. It ends with that tab at the latest. */
@Service()
export class RunningRegistration {
  /** Without TLS browsers have none. */
  private readonly locks = inject(DOCUMENT).defaultView?.navigator.locks;

  /** Answers what ends it. */
  begin(memberId: number): () => void {
    let end!: () => void;
    const isOver = new Promise<void>((resolve) => (end = resolve));
    // A browser may forbid it, as it does the storage: then each tab is on its own.
    this.locks?.request(nameOf(memberId), () => isOver).catch(() => undefined);
    return end;
  }

  isOf(memberId: number): Observable<boolean> {
    return this.locks
      ? from(this.locks.query()).pipe(
          map(({ held }) => Boolean(held?.some(({ name }) => name === nameOf(memberId)))),
          orElse(false),
        )
      : of(false);
  }
}

const nameOf = (memberId: number): string => `registration of ${memberId}`;
