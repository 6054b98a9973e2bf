import { HttpParams } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { emptyRefuses } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { UsersService } from '../../core/member/users.service';
import { type AccountModel, emptyAccount } from './account-model';

/** The login details of whoever is signed in. */
@Service()
export class AccountService {
  private readonly znApiService = inject(ZnApiService);
  private readonly currentUser = inject(UsersService).currentUser;

  /** The page that the link of the mail to the new address opens. */
  readonly emailChangeVerificationUrl = '/account/email-change-verification';

  getAccountModel(): Observable<AccountModel> {
    return this.znApiService
      .get<Partial<AccountModel> | null>('/account/settings')
      .pipe(map((answer) => ({ ...emptyAccount, ...answer })));
  }

  updateEmail(email: string): Observable<unknown> {
    return this.post('/account/change-email/save', { email, returnUrl: this.emailChangeVerificationUrl });
  }

  resendEmail(): Observable<unknown> {
    return this.post('/account/change-email/resend', new HttpParams().set('', this.emailChangeVerificationUrl));
  }

  resetEmail(): Observable<unknown> {
    return this.post('/account/change-email/reset', null);
  }

  changePassword(oldPassword: string, newPassword: string, confirmPassword: string): Observable<unknown> {
    const body = { oldPassword, newPassword, confirmPassword };
    return this.post(`/account/${this.currentUser()?.id}/change-password`, body);
  }

  /** For an account that had none. */
  setPassword(newPassword: string, confirmPassword: string): Observable<unknown> {
    return this.post('/account/setpassword', { newPassword, confirmPassword });
  }

  deleteAccount(): Observable<unknown> {
    return this.znApiService.delete('/user/delete-account', emptyRefuses);
  }

  private post(path: string, body: unknown): Observable<unknown> {
    return this.znApiService.post(path, body, emptyRefuses);
  }
}
