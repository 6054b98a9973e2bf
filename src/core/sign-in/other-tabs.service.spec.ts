import { DOCUMENT } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { UsersService } from '../member/users.service';
import { LocalStorageKey } from '../storage/local-storage-key';
import { OtherTabsService } from './other-tabs.service';

describe('OtherTabsService', () => {
  it.each([
    ['starts anew when the member signs out elsewhere', null, null, 1],
    ['keeps what is being written when the session expires', null, '/feed', 0],
    ['stays when the same member comes back', 'bearer mine', null, 0],
    ['starts anew for another member', 'bearer other', null, 1],
  ])('%s', (_, newValue, lastRequestedPath, restarts) => {
    localStorage.clear();
    localStorage.setItem(LocalStorageKey.userSignedOut, 'true');
    if (lastRequestedPath) {
      localStorage.setItem(LocalStorageKey.lastRequestedPath, lastRequestedPath);
    }
    const assign = vi.fn();
    const defaultView = new EventTarget();
    const getCurrentUser = () => of({ id: newValue === 'bearer mine' ? 1 : 2 });
    TestBed.configureTestingModule({
      providers: [
        { provide: DOCUMENT, useValue: { defaultView, baseURI: '/', location: { assign } } },
        { provide: UsersService, useValue: { currentUser: () => ({ id: 1 }), getCurrentUser } },
      ],
    });
    TestBed.inject(OtherTabsService).follow();
    defaultView.dispatchEvent(new StorageEvent('storage', { key: LocalStorageKey.authToken, newValue }));
    expect(assign).toHaveBeenCalledTimes(restarts);
    // Where the member goes on, failures have to be told.
    expect(localStorage.getItem(LocalStorageKey.userSignedOut)).toBe(restarts ? 'true' : null);
  });
});
