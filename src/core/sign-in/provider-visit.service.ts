import { inject, Service } from '@angular/core';
import { TabStorage } from '../storage/tab-storage.service';

const KEY = 'providerVisit';

/** How long somebody may take at the provider, in milliseconds. */
const PATIENCE = 15 * 60_000;

/**
 * Knows who comes back from an outside provider to which this tab has sent them. Addresses that bring a token or a
 * provider's key otherwise may have been prepared by anybody, for an account of their own.
 */
@Service()
export class ProviderVisitService {
  private readonly tabStorage = inject(TabStorage);

  begin(): void {
    this.tabStorage.write(KEY, { begunAt: Date.now() });
  }

  /** Whether there was a visit. It counts for one return. */
  end(): boolean {
    const visit = this.tabStorage.read<{ begunAt: number }>(KEY);
    this.tabStorage.remove(KEY);
    return visit !== undefined && Date.now() - visit.begunAt < PATIENCE;
  }
}
