import { inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import { TabStorage } from '../storage/tab-storage.service';

/**
 * What belongs to one member ends here. Signing out does not reload the page, so every service that holds
 * permissions, counts or lists of a member empties them when `ended$` tells; store slices are reset by the root store.
 */
@Service()
export class MemberScope {
  private readonly tabStorage = inject(TabStorage);
  private readonly ended = new Subject<void>();
  readonly ended$ = this.ended.asObservable();

  /** The member signed out, or another one takes over this page. */
  end(): void {
    this.tabStorage.clear();
    this.ended.next();
  }
}
