import { inject, Service } from '@angular/core';
import type { Route } from '@angular/router';
import { finalize, first, interval, map, merge, type Observable, of, switchMap, take, tap } from 'rxjs';
import { type ConfirmRequest, ZnConfirmService } from '../feedback/zn-confirm.service';
import { MemberScope } from '../member/member-scope';

/** How often a question looks for its reason, in milliseconds. */
const GLANCE = 100;

/** Something that its member may not want to leave behind. */
export interface Hold {
  mustAsk: (address: string) => boolean;
  question?: ConfirmRequest;
  /** The page that it stands on, as the router knows it. */
  page?: Route | null;
}

/** Knows what would be lost with the page on show, and asks before it is. */
@Service()
export class UnsavedChangesService {
  private readonly confirmService = inject(ZnConfirmService);
  private readonly forms = new Set<() => boolean>();
  private readonly holds = new Set<Hold>();

  constructor() {
    inject(MemberScope).ended$.subscribe(() => this.release());
  }

  /** What a member has left behind can no longer be saved, and must not keep the page open for whoever comes next. */
  release(): void {
    this.forms.clear();
    this.holds.clear();
  }

  /** Answers what ends the watch. */
  watch(hasChanges: () => boolean): () => void {
    this.forms.add(hasChanges);
    return () => this.forms.delete(hasChanges);
  }

  exist(): boolean {
    return [...this.forms].some((hasChanges) => hasChanges());
  }

  /** Answers what takes it back. */
  hold(hold: Hold): () => void {
    this.holds.add(hold);
    return () => this.holds.delete(hold);
  }

  /**
   * Answers whether the member may go on to an address; asks first, and only once, where something would be lost.
   * Without a `page` everything on show would go.
   */
  mayLeave(address: string, page?: Route | null): Observable<boolean> {
    const found = [...this.holds].filter((hold) => (!page || hold.page === page) && hold.mustAsk(address));
    // What stands on no page is out of sight, and easily forgotten.
    const hold = found.find((one) => !one.page) ?? found[0];
    if (!hold) {
      return of(true);
    }
    this.confirmService.notifyConfirmRequest(hold.question);
    let isOpen = true;
    const answer$ = this.confirmService.getConfirmResponse().pipe(tap(() => (isOpen = false)));
    const close = () => isOpen && this.confirmService.notifyConfirmResponse(false);
    const over$ = this.whenOver(() => this.holds.has(hold) && hold.mustAsk(address)).pipe(map(() => null));
    return merge(answer$, over$).pipe(
      take(1),
      // Nobody waits for the answer any more: the question goes by itself.
      finalize(close),
      switchMap((answer) => {
        if (answer !== null) {
          return of(answer);
        }
        // Something else may still be lost, which is a question of its own.
        close();
        return this.mayLeave(address, page);
      }),
    );
  }

  /** For questions: tells when their reason has gone. It may be no signal, nor stand on the page on show. */
  whenOver(isReason: () => boolean): Observable<unknown> {
    return interval(GLANCE).pipe(first(() => !isReason()));
  }
}
