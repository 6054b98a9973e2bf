import { ObjectHelper } from '../../core/helpers/object-helper';
import { LocalStorageKey } from '../../core/storage/local-storage-key';
import type { ZnLocalStorageService } from '../../core/storage/zn-local-storage.service';

export const LOCK_LIFETIME = 30_000;
const MAXIMUM_CONNECTIONS = 6;

/** Decides, through the storage that all tabs share, which of them holds the browser's connection. */
export class ConnectionLock {
  private identifier?: string;

  constructor(private readonly storage: ZnLocalStorageService) {}

  get isMine(): boolean {
    return this.identifier !== undefined && this.storage.get(LocalStorageKey.sseClientId) === this.identifier;
  }

  /** Takes a free lock, or one whose holder has gone without a word. */
  tryTake(): boolean {
    const stored = this.storage.get(LocalStorageKey.sseClientId);
    if (stored !== null) {
      if (Number(stored.split('-').at(-1)) + LOCK_LIFETIME >= Date.now()) {
        return false;
      }
      this.storage.remove(LocalStorageKey.sseActiveConnectionsCount);
    }
    if (this.connectionCount >= MAXIMUM_CONNECTIONS) {
      return false;
    }
    this.renew();
    return true;
  }

  /** The identifier ends with the time, from which the other tabs tell that the holder lives. */
  renew(): void {
    this.identifier = ObjectHelper.generateUniqueId();
    this.storage.set(LocalStorageKey.sseClientId, this.identifier);
  }

  release(): void {
    if (this.isMine) {
      this.storage.remove(LocalStorageKey.sseClientId);
    }
  }

  countConnection(change: 1 | -1): void {
    const count = Math.min(MAXIMUM_CONNECTIONS, Math.max(0, this.connectionCount + change));
    this.storage.set(LocalStorageKey.sseActiveConnectionsCount, String(count));
  }

  private get connectionCount(): number {
    return Number(this.storage.get(LocalStorageKey.sseActiveConnectionsCount)) || 0;
  }
}
