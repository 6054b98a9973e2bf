import { isPlatformServer } from '@angular/common';
import { inject, PLATFORM_ID, Service } from '@angular/core';
import { LocalStorageKey } from './local-storage-key';
import { MemoryStorage } from './memory-storage';

const PROBE_KEY = '__12345nh&*%$%';

/** The browser's local storage. It holds texts only, and nothing while a page is rendered on the server. */
@Service()
export class ZnLocalStorageService {
  private readonly isServer = isPlatformServer(inject(PLATFORM_ID));
  private readonly storage = this.isServer ? new MemoryStorage() : usableStorage();

  get(key: string, defaultValue: string | null = null): string | null {
    return !key || this.isServer ? defaultValue : this.storage.getItem(key);
  }

  set(key: string, value: string): boolean {
    if (!key || this.isServer) {
      return false;
    }
    this.storage.setItem(key, value);
    return true;
  }

  /** Answers the value that the key held. */
  remove(key: string): string | null {
    if (!key || this.isServer) {
      return null;
    }
    const value = this.storage.getItem(key);
    this.storage.removeItem(key);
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
    this.set(LocalStorageKey.authToken, `bearer ${token}`);
    if (expires === null || Date.parse(expires) <= Date.now()) {
      this.remove(LocalStorageKey.authTokenExpires);
    } else {
      this.set(LocalStorageKey.authTokenExpires, expires);
    }
    return true;
  }

  removeToken(): void {
    this.remove(LocalStorageKey.authToken);
    this.remove(LocalStorageKey.authTokenExpires);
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
