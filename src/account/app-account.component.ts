import { Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { UsersService } from '../core/member/users.service';
import { LocalStorageKey } from '../core/storage/local-storage-key';
import { ZnLocalStorageService } from '../core/storage/zn-local-storage.service';

/** The ground of the account pages. Whoever signed out before is forgotten here, so that failures are told again. */
@Component({ selector: 'app-account', imports: [RouterOutlet], template: '<router-outlet />' })
export class AppAccountComponent {
  constructor() {
    if (inject(ZnLocalStorageService).remove(LocalStorageKey.userSignedOut)) {
      inject(UsersService).currentUser.set(null);
    }
  }
}
