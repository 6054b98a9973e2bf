import { DOCUMENT } from '@angular/common';
import { inject, Service } from '@angular/core';
import { filter, fromEvent, map, of, switchMap, type Observable } from 'rxjs';
import { orElse } from '../helpers/or-else';
import { UsersService } from '../member/users.service';
import { UnsavedChangesService } from '../navigation/unsaved-changes.service';
import { LocalStorageKey } from '../storage/local-storage-key';
import { ZnLocalStorageService } from '../storage/zn-local-storage.service';

/** All tabs of a browser share one sign-in: whoever leaves or comes in one of them does so in the others. */
@Service()
export class OtherTabsService {
  private readonly document = inject(DOCUMENT);
  private readonly usersService = inject(UsersService);
  private readonly storage = inject(ZnLocalStorageService);
  private readonly unsavedChanges = inject(UnsavedChangesService);

  /** The root page calls it once. A tab that shows somebody who is no longer signed in starts anew. */
  follow(): void {
    // Browsers tell this event to the other tabs only.
    fromEvent<StorageEvent>(this.document.defaultView!, 'storage')
      .pipe(
        filter(({ key }) => key === LocalStorageKey.authToken || key === null),
        switchMap(({ newValue }) => this.isMemberOf(newValue)),
      )
      .subscribe((isSameMember) => {
        if (!isSameMember) {
          this.unsavedChanges.release();
          this.document.location.assign(this.document.baseURI);
        } else if (this.usersService.currentUser()?.id) {
          // Where somebody has signed out failures stay hidden, but the member who goes on here has to hear of them.
          this.storage.remove(LocalStorageKey.userSignedOut);
        }
      });
  }

  private isMemberOf(token: string | null): Observable<boolean> {
    const memberId = this.usersService.currentUser()?.id;
    if (!memberId || !token) {
      return of(!memberId || this.hasSessionExpired());
    }
    return this.usersService.getCurrentUser().pipe(
      map((user) => user?.id === memberId),
      orElse(false),
    );
  }

  /**
   * Nobody signed out: the other tab was refused a page, and remembers it. What is being written in this one can still
   * be sent once the member has signed in again.
   */
  private hasSessionExpired(): boolean {
    return this.storage.get(LocalStorageKey.lastRequestedPath) !== null;
  }
}
