import { inject, Service } from '@angular/core';
import { concatMap, every, from, type Observable } from 'rxjs';
import { MemberScope } from '../member/member-scope';

/** Answers whether the member may go on to an address; asks first where something would be lost. */
export type LeaveQuestion = (address: string) => Observable<boolean>;

/** Knows whether anything on the page would be lost with it. */
@Service()
export class UnsavedChangesService {
  private readonly forms = new Set<() => boolean>();
  private readonly questions = new Set<LeaveQuestion>();
  private releases = 0;

  constructor() {
    inject(MemberScope).ended$.subscribe(() => this.release());
  }

  /** What a member has left behind can no longer be saved, and must not keep the page open for whoever comes next. */
  release(): void {
    this.releases++;
  }

  /** The same test, which says no once the page is released. */
  untilReleased<A extends unknown[]>(test: (...details: A) => boolean): (...details: A) => boolean {
    const { releases } = this;
    return (...details) => releases === this.releases && test(...details);
  }

  /** Answers what ends the watch. */
  watch(hasChanges: () => boolean): () => void {
    this.forms.add(hasChanges);
    return () => this.forms.delete(hasChanges);
  }

  exist(): boolean {
    return [...this.forms].some((hasChanges) => hasChanges());
  }

  /** Answers what takes the question back. */
  askBeforeLeaving(question: LeaveQuestion): () => void {
    this.questions.add(question);
    return () => this.questions.delete(question);
  }

  /** For what cannot wait until the router asks, such as signing out. */
  mayLeave(address: string): Observable<boolean> {
    return from([...this.questions]).pipe(
      concatMap((question) => question(address)),
      every(Boolean),
    );
  }
}
