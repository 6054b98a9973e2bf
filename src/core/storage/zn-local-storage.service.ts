import { isPlatformServer } from '@angular/common';
import { inject, PLATFORM_ID, Service } from '@angular/core';
import { LocalStorageKey } from './local-storage-key';
import { MemoryStorage } from './memory-storage';

const PROBE_KEY = '__12345nh&*%$%';
const SIGNED_OUT: string = LocalStorageKey.userSignedOut;

/**
 * The browser's local storage. It holds texts only, and nothing while a page is rendered on the server. All tabs share it,
 * and each shows a member of its own: who has signed in or out in another one counts here once this one has taken it over.
 */
@Service()
export class ZnLocalStorageService {
  private readonly isServer = isPlatformServer(inject(PLATFORM_ID));
  private readonly storage = this.isServer ? new MemoryStorage() : usableStorage();
  private signedOut = this.storage.getItem(SIGNED_OUT);
  /** The token of the member whom this tab shows, though another tab may have stored another one or none since. */
  ownToken = this.storage.getItem(LocalStorageKey.authToken);

  get(key: string, defaultValue: string | null = null): string | null {
    if (!key || this.isServer) {
      return defaultValue;
    }
    return key === SIGNED_OUT ? this.signedOut : this.storage.getItem(key);
  }

  set(key: string, value: string): boolean {
    if (!key || this.isServer) {
      return false;
    }
    this.storage.setItem(key, value);
    this.noteSignOut(key, value);
    return true;
  }

  /** Answers the value that the key held. */
  remove(key: string): string | null {
    if (!key || this.isServer) {
      return null;
    }
    const value = this.get(key);
    this.storage.removeItem(key);
    this.noteSignOut(key, null);
    return value;
  }

  /**
   * A token without an expiry never expires, so the expiry of an older token must not outlive it. Tokens come fresh: where
   * one seems to have expired already the device's clock is ahead, and only the back end can tell when it ends.
   */
  setToken(token: string | null, expires: string | null = null): boolean {
    if (token === null) {
      return false;
    }
    this.ownToken = `bearer ${token}`;
    this.set(LocalStorageKey.authToken, this.ownToken);
    if (expires === null || Date.parse(expires) <= Date.now()) {
      this.remove(LocalStorageKey.authTokenExpires);
    } else {
      this.set(LocalStorageKey.authTokenExpires, expires);
    }
    this.remove(LocalStorageKey.sessionExpired);
    return true;
  }

  removeToken(): void {
    this.remove(LocalStorageKey.authToken);
    this.remove(LocalStorageKey.authTokenExpires);
    this.ownToken = null;
  }

  /** Whether no other tab has changed who is signed in. */
  hasOwnToken(): boolean {
    return this.get(LocalStorageKey.authToken) === this.ownToken;
  }

  private noteSignOut(key: string, value: string | null): void {
    if (key === SIGNED_OUT) {
      this.signedOut = value;
    }
  }
}

function usableStorage(): Storage {
  try {
    localStorage.setItem(PROBE_KEY, 'true');
    localStorage.removeItem(PROBE_KEY);
    return localStorage;
  } catch {
    return new MemoryStorage();
  }
}
