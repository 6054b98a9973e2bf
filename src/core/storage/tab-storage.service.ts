import { isPlatformServer } from '@angular/common';
import { inject, PLATFORM_ID, Service } from '@angular/core';

/** Records that the browser keeps for this tab alone: they outlive a reload, and end with the member. */
@Service()
export class TabStorage {
  private readonly isServer = isPlatformServer(inject(PLATFORM_ID));

  read<T>(key: string): T | undefined {
    return this.use((storage) => JSON.parse(storage.getItem(key) ?? 'null') as T | null) ?? undefined;
  }

  /** Tells whether there was room for it. */
  write(key: string, record: object): boolean {
    return Boolean(
      this.use((storage) => {
        storage.setItem(key, JSON.stringify(record));
        return true;
      }),
    );
  }

  remove(key: string): void {
    this.use((storage) => storage.removeItem(key));
  }

  clear(): void {
    this.use((storage) => storage.clear());
  }

  /** A browser may forbid the storage altogether. */
  private use<T>(action: (storage: Storage) => T): T | undefined {
    try {
      return this.isServer ? undefined : action(sessionStorage);
    } catch {
      return undefined;
    }
  }
}
