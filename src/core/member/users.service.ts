import { HttpHeaders } from '@angular/common/http';
import { inject, Service, signal } from '@angular/core';
import { map, of, type Observable } from 'rxjs';
import { failureIsTold } from '../feedback/failure-is-told';
import { quietly, type RequestOptions } from '../gateway/request-options';
import { ZnApiService } from '../gateway/zn-api.service';
import { UserTypeKey } from '../translations/user-type-key';
import { BaseUser } from './base-user';
import type { CurrentUser } from './current-user';
import type { HorizontalMessageType } from './horizontal-message-type';
import { UserApprovalStatus } from './user-approval-status';
import type { UserBasicInfo } from './user-basic-info';

/** One of the platform's messages to members, in one language. */
export interface ApprovalStatusMessage {
  eMessageType: HorizontalMessageType;
  sharedLanguageId: number;
  value: string;
}

/** The signed-in member, and look-ups of members that many pages share. */
@Service()
export class UsersService {
  private readonly znApiService = inject(ZnApiService);

  private readonly CURRENT_USER_TIME_SPAN_MILLISECONDS = 10_000;
  private readonly CURRENT_USER_MAXIMUM_REQUESTS = 10;
  private currentUserRequestTimeSpanStart?: number;
  private currentUserRequestCount = 0;

  /** Outlives a sign-out: the home page tells members who wait for approval how things stand. */
  readonly currentUser = signal<CurrentUser | null>(null);

  /** Only asks; who asked decides whether the answer becomes the current user. An empty record when asked too often. */
  getCurrentUser(): Observable<CurrentUser | null> {
    return this.mayRequestCurrentUser() ? this.znApiService.account_get('/Account/CurrentUser') : of({} as CurrentUser);
  }

  /** Whose token it is. Nobody's where it has run out. */
  getOwner(token: string, options?: RequestOptions): Observable<CurrentUser | null> {
    const headers = new HttpHeaders({ Authorization: token });
    return this.znApiService.account_get('/Account/CurrentUser', { ...options, headers });
  }

  isCurrentUserNotApproved(): boolean {
    const user = this.currentUser();
    return user !== null && user.approvalStatus !== UserApprovalStatus.Approved;
  }

  tryJoinToGroups(userId: number, approvalStatus: UserApprovalStatus): void {
    if (approvalStatus === UserApprovalStatus.Approved) {
      this.znApiService.post(`/user/join-matching-groups/${userId}`, {}, quietly).subscribe({ error: failureIsTold });
    }
  }

  getApprovalStatusMessage(
    messageTypeIds: HorizontalMessageType | string,
    sharedLanguageId?: number | null,
    userId?: number | null,
  ): Observable<ApprovalStatusMessage[]> {
    const language = sharedLanguageId ? `&sharedLanguageId=${sharedLanguageId}` : '';
    const user = userId ? `&userIdFromClient=${userId}` : '';
    return this.znApiService.get(`/Messages?messageTypeIds=${messageTypeIds}${language}${user}`);
  }

  getUserJobInfo(userId: number): Observable<{ jobFunction: number[] }> {
    return this.znApiService.get(`/UserProfile/GetUserJobInfo/${userId}`);
  }

  /** Where the signed-in member lives. */
  getUserLocation(): Observable<{ lat: number; lng: number }> {
    return this.znApiService.get('/UserProfile/user-location');
  }

  getCurrentUserTypeIds(): number[] {
    return (this.currentUser()?.userTypeIds ?? '')
      .split(',')
      .map((name) => UserTypeKey[name.trim() as keyof typeof UserTypeKey])
      .filter((id) => id !== undefined);
  }

  getRecentlyJoinedUsers(count = 12): Observable<BaseUser[]> {
    return this.requestBaseUsers(`/User/Recent/${count}`);
  }

  getUserData<T = BaseUser>(userId: number): Observable<T> {
    return this.znApiService.get(`/User/user-data/${userId}`);
  }

  getUserBasicInfo(userId: number): Observable<UserBasicInfo> {
    return this.znApiService.get(`/User/BasicInfo/${userId}`);
  }

  getUserIdByEmail(email: string): Observable<number> {
    return this.znApiService.get(`/Account/getUserIdByEmail?email=${encodeURIComponent(email)}`);
  }

  /** Whether the member has seen every subscription option. */
  checkIfAllOptionsWereSeen(): Observable<boolean> {
    return this.znApiService.get('/User/subscriptions/is-all-seen', quietly);
  }

  private requestBaseUsers(path: string): Observable<BaseUser[]> {
    return this.znApiService
      .get<Partial<BaseUser>[] | null>(path)
      .pipe(map((users) => (users ?? []).map((user) => new BaseUser(user))));
  }

  /** A page that asks in a loop must not flood the back end. */
  private mayRequestCurrentUser(): boolean {
    const now = Date.now();
    const start = this.currentUserRequestTimeSpanStart;
    if (start === undefined || now - start >= this.CURRENT_USER_TIME_SPAN_MILLISECONDS) {
      this.currentUserRequestTimeSpanStart = now;
      this.currentUserRequestCount = 0;
    }
    return ++this.currentUserRequestCount <= this.CURRENT_USER_MAXIMUM_REQUESTS;
  }
}
