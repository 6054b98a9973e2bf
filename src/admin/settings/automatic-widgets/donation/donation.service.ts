import { inject, Service } from '@angular/core';
import { map, type Observable, switchMap } from 'rxjs';
import { ZnApiService } from '../../../../core/gateway/zn-api.service';
import { orElse } from '../../../../core/helpers/or-else';
import type { Donation } from './donation';

/** The appeal for donations as the platform stores it. */
@Service()
export class DonationService {
  private readonly znApiService = inject(ZnApiService);

  getDonations(): Observable<Donation | null> {
    return this.znApiService.get('/GeneralSettings/Donation');
  }

  /** Answers the record with the id that it got. There is one a platform, so without an answer its id is the first. */
  addDonation(donation: Donation): Observable<Donation> {
    return this.znApiService.post('/GeneralSettings/Donation/', donation).pipe(
      switchMap(() => this.getDonations().pipe(orElse(null))),
      map((stored) => ({ ...donation, id: stored?.id || 1 })),
    );
  }

  updateDonation(donation: Donation): Observable<unknown> {
    return this.znApiService.put('/GeneralSettings/Donation', donation);
  }
}
