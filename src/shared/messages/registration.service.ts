/*
 * Builds the POST that asks for a new confirmation mail, with the member's id and the return
 * address in the query and no body, and hands the Observable to the caller.
 */
import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { LoginProvidersService } from '../../core/sign-in/login-providers.service';

/** Sends the mail again with which a new member confirms the address. */
@Service()
export class RegistrationService {
  private readonly znApiService = inject(ZnApiService);
  private readonly returnUrl = inject(LoginProvidersService).redirectUrl;

  revokeEmailConfirmation(userId: number): Observable<unknown> {
    return this.znApiService.account_post(
      `/Account/RevokeEmailConfirmation?userId=${userId}&returnUrl=${this.returnUrl}`,
      null,
    );
  }
}
