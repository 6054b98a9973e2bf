import { HttpParams } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { falseIsAnAnswer } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';

/** Hands the back end the code that was mailed to a member's new address. */
@Service()
export class EmailChangeVerificationService {
  private readonly znApiService = inject(ZnApiService);

  /** The back end decodes the code twice. */
  verifyUserEmail(userId: number, code: string): Observable<boolean> {
    const body = new HttpParams().set('', encodeURIComponent(code));
    return this.znApiService.post(`/account/${userId}/verified-email`, body, falseIsAnAnswer).pipe(map(Boolean));
  }
}
