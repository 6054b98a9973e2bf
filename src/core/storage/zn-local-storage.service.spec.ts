/*
 * Checks the rules by which stored tokens, their expiry and the signed-out mark are kept,
 * including where the browser refuses to store anything. Writing to localStorage directly plays
 * the part of another tab.
 */
import { TestBed } from '@angular/core/testing';
import { LocalStorageKey } from './local-storage-key';
import { ZnLocalStorageService } from './zn-local-storage.service';

describe('ZnLocalStorageService', () => {
  beforeEach(() => localStorage.clear());
  afterEach(() => vi.restoreAllMocks());

  // Both a missing expiry and one in the past, such as 2020-01-01, remove the stored 2999-01-01,
  // so the new token counts as one that does not expire.
  it.each([
    ['does not give a new token the expiry of the old one', null],
    ['lets members in whose clock is ahead', '2020-01-01'],
  ])('%s', (_, expires) => {
    const storage = TestBed.inject(ZnLocalStorageService);
    storage.setToken('old', '2999-01-01');
    expect(storage.get(LocalStorageKey.authTokenExpires)).toBe('2999-01-01');
    storage.setToken('new', expires);
    expect(storage.get(LocalStorageKey.authToken)).toBe('bearer new');
    expect(storage.get(LocalStorageKey.authTokenExpires)).toBeNull();
  });

  it('knows who has signed out in this tab, whatever others do', () => {
    const storage = TestBed.inject(ZnLocalStorageService);
    localStorage.setItem(LocalStorageKey.userSignedOut, 'true');
    // The service answers from its own copy of the mark, taken when it was created.
    expect(storage.get(LocalStorageKey.userSignedOut)).toBeNull();
    storage.set(LocalStorageKey.userSignedOut, 'true');
    localStorage.removeItem(LocalStorageKey.userSignedOut);
    expect(storage.remove(LocalStorageKey.userSignedOut)).toBe('true');
    expect(storage.get(LocalStorageKey.userSignedOut)).toBeNull();
  });

  it('keeps everything for the life of the page where the browser keeps nothing', () => {
    // The spy must be in place before the inject, because the service tries the storage out once,
    // on creation, and then stays with the memory replacement.
    vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new DOMException('blocked', 'SecurityError');
    });
    const storage = TestBed.inject(ZnLocalStorageService);
    storage.set('language', '3');
    expect(storage.remove('language')).toBe('3');
    expect(storage.get('language')).toBeNull();
  });
});
