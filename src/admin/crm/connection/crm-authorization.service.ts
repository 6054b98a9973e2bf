import { inject, Service } from '@angular/core';
import { type Observable, tap } from 'rxjs';
import { parseUrl } from '../../../core/helpers/parse-url';
import { TabStorage } from '../../../core/storage/tab-storage.service';
import { CrmService } from '../crm.service';

const visitKey = 'crmAuthorization';

/** Leads administrators to the CRM's own sign-in page, and knows them when they come back. */
@Service()
export class CrmAuthorizationService {
  private readonly crmService = inject(CrmService);
  private readonly tabStorage = inject(TabStorage);

  /** The whole page goes there. Without an address nothing happens. */
  loadingUrlRedirectToApi(): Observable<string> {
    return this.crmService.getAuthorizationUrl().pipe(
      tap((address) => {
        if (address) {
          this.tabStorage.write(visitKey, { state: stateIn(address) });
          this.crmService.redirectToApi(address);
        }
      }),
    );
  }

  /**
   * Tells whether somebody comes back from a visit that began in this tab. Otherwise a forged link may have led here, which
   * would bind the platform to a stranger's account.
   */
  endVisit(state: string | null): boolean {
    const visit = this.tabStorage.read<{ state: string | null }>(visitKey);
    this.tabStorage.remove(visitKey);
    return visit !== undefined && (visit.state === null || visit.state === state);
  }
}

const stateIn = (address: string): string | null => parseUrl(address)?.searchParams.get('state') ?? null;
