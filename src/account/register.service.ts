import { HttpHeaders } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { falseIsAnAnswer, type RequestOptions } from '../core/gateway/request-options';
import type { TokenResponse } from '../core/gateway/token-response';
import { ZnApiService } from '../core/gateway/zn-api.service';
import { withLists } from '../core/helpers/with-lists';
import type { HorizontalMessageType } from '../core/member/horizontal-message-type';
import { type ApprovalStatusMessage, UsersService } from '../core/member/users.service';
import type { RegisterStep } from '../core/registration/registration-step';
import type { UserType } from '../core/settings/user-type';
import { LoginProvidersService } from '../core/sign-in/login-providers.service';
import type { EducationField } from '../shared/education/education-field';
import type { LocationRecord } from '../shared/location/location-record';
import type { LinkedinPerson } from './registration/linkedin-person';

export interface NewPassword {
  email: string;
  password: string;
  confirmPassword: string;
  code: string;
}

/** What registration reads of a profile. */
export interface SavedProfile {
  userTypes?: { id: number }[];
  company?: { id: number } | null;
  phone?: string | null;
  jobTitle?: string | null;
  location?: LocationRecord | null;
  categoryFieldsForUserProfile?: {
    id: number;
    valuesForCategoryField: { groupIndex?: number; categoryFieldItemId: number | null; value: string }[];
  }[];
}

/** The back end's side of registration, e-mail confirmation and forgotten passwords. */
@Service()
export class RegisterService {
  private readonly znApiService = inject(ZnApiService);
  private readonly usersService = inject(UsersService);
  private readonly returnUrl = inject(LoginProvidersService).redirectUrl;

  GetLinkedinPerson(providerToken: string): Observable<LinkedinPerson | null> {
    return this.znApiService.account_get('/SocialAccount/LinkedinPerson', vouchedBy(providerToken));
  }

  RegisterExternal(
    member: object,
    providerToken: string,
  ): Observable<({ userId: number } & Partial<TokenResponse>) | null> {
    return this.znApiService.post('/Account/RegisterExternal', member, vouchedBy(providerToken));
  }

  Signout(): Observable<unknown> {
    return this.znApiService.post('/Account/sign-out', null, falseIsAnAnswer);
  }

  /** Answers the id of the new member. */
  RegisterPageOne(member: object): Observable<number | string> {
    return this.znApiService.post('/Account/RegisterUser', member, undefined, undefined, true);
  }

  RegisterSecondPage(profile: object): Observable<unknown> {
    return this.znApiService.post('/Account/RegisterSecond', profile);
  }

  /** Answers the new administrator's token. */
  RegisterInvitedAdmin(member: object): Observable<string | null> {
    return this.znApiService.account_post('/Account/RegisterUserAsInvitedAdmin', member, undefined, true);
  }

  getUserTypes(): Observable<UserType[]> {
    return this.znApiService.get<UserType[] | null>('/UserTypes').pipe(map((types) => types ?? []));
  }

  getHorizontalMessages(type: HorizontalMessageType, languageId: number): Observable<ApprovalStatusMessage[]> {
    return this.usersService.getApprovalStatusMessage(type, languageId);
  }

  /** The profile fields that registration asks for, in the current language. */
  getCategoryFields(): Observable<EducationField[]> {
    const language = this.znApiService.hdrSharedLanguageId ?? 1;
    return this.znApiService
      .get<EducationField[] | null>(`/CategoryFieldItemTranslations/Registration/${language}`)
      .pipe(
        map((fields) =>
          (fields ?? [])
            .filter((field) => field.categoryFieldTranslations)
            .map((field) => withLists(field, 'categoryFieldItemTranslations', 'categoryFieldUserTypes')),
        ),
      );
  }

  getUserProfile(userId: number): Observable<SavedProfile | null> {
    return this.znApiService.get(`/UserProfile/${userId}`);
  }

  /** Answers a token, or the text "Email already confirmed". */
  confirmUserEmail(userId: string, code: string): Observable<string | null> {
    return this.znApiService.get(`/Account/ConfirmEmail?userId=${userId}&code=${encodeURIComponent(code)}`);
  }

  /** Answers nothing when the mail is sent, or a text that names the outside providers of the account. */
  forgotPassword(email: string, addEmailLogin = false): Observable<string | null> {
    const query = `email=${encodeURIComponent(email)}&returnUrl=${this.returnUrl}&addEmailLogin=${addEmailLogin}`;
    return this.znApiService.account_post(`/account/ForgotUserPassword?${query}`, null, undefined, true);
  }

  /** Answers a token, or nothing when the back end refused. */
  submitNewPassword(model: NewPassword): Observable<string | null> {
    const body = { ...model, code: encodeURIComponent(model.code) };
    return this.znApiService.account_post('/account/ResetUserPassword', body, undefined, true);
  }

  getRegistrationSteps(userTypeIds: readonly number[]): Observable<RegisterStep[]> {
    return this.znApiService
      .account_post<{ data?: RegisterStep[] }>('/registration/steps', userTypeIds.length > 0 ? userTypeIds : null)
      .pipe(map((content) => [...(content?.data ?? [])].sort((a, b) => a.stepNumber - b.stepNumber)));
  }
}

/** An outside provider's token speaks for a newcomer in these requests alone. It never becomes the session's own. */
function vouchedBy(providerToken: string): RequestOptions | undefined {
  return providerToken ? { headers: new HttpHeaders({ Authorization: providerToken }) } : undefined;
}
