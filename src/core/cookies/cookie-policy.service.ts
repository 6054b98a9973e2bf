import { inject, Service } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { LocalStorageKey } from '../storage/local-storage-key';
import { ZnLocalStorageService } from '../storage/zn-local-storage.service';

/** Whether the visitor accepted the cookie policy, as the text "true" or "false". */
@Service()
export class CookiePolicyService {
  private readonly znLocalStorageService = inject(ZnLocalStorageService);

  readonly isApprovedSubject = new BehaviorSubject('false');

  check(): string {
    const isApproved = this.znLocalStorageService.get(LocalStorageKey.isCookiePolicyApproved) ?? 'false';
    this.isApprovedSubject.next(isApproved);
    return isApproved;
  }

  accept(): void {
    this.znLocalStorageService.set(LocalStorageKey.isCookiePolicyApproved, 'true');
    this.isApprovedSubject.next('true');
  }
}
