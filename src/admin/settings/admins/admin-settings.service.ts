import { inject, Service } from '@angular/core';
import { filter, map, type MonoTypeOperatorFunction, type Observable, tap } from 'rxjs';
import { saveFile } from '../../../core/files/file-saver';
import type { ApiResponseContent } from '../../../core/gateway/api-response';
import { ApiServerType } from '../../../core/gateway/api-server-type';
import { falseIsAnAnswer } from '../../../core/gateway/request-options';
import { ZnApiService } from '../../../core/gateway/zn-api.service';
import { UsersService } from '../../../core/member/users.service';
import { ReloadService } from '../../../core/navigation/reload.service';
import type { InvitedSchoolAdmin, PlatformKey, SchoolAdmin, SchoolAdminInvitation } from './school-admin';

/** Whether the back end did it; if not, why. */
type Outcome = ApiResponseContent<unknown>;

/** The platform's administrators, its key for integrations and its texts as a file. */
@Service()
export class AdminSettingsService {
  private readonly znApiService = inject(ZnApiService);
  private readonly usersService = inject(UsersService);
  private readonly reloadService = inject(ReloadService);

  getSchoolAdmins(): Observable<SchoolAdmin[]> {
    return this.znApiService.get<SchoolAdmin[] | null>('/Account/SchoolAdmins').pipe(map((admins) => admins ?? []));
  }

  getInvitedSchoolAdmins(): Observable<InvitedSchoolAdmin[]> {
    return this.znApiService
      .get<InvitedSchoolAdmin[] | null>('/Account/InvitedSchoolAdmin')
      .pipe(map((invitations) => invitations ?? []));
  }

  inviteSchoolAdmin(invitation: SchoolAdminInvitation): Observable<Outcome | null> {
    return this.znApiService.account_post('/Account/InviteSchoolAdmin', invitation);
  }

  deleteInvitedSchoolAdmin(invitation: InvitedSchoolAdmin): Observable<unknown> {
    return this.znApiService.post('/Account/DeleteInvitedSchoolAdmin/', invitation);
  }

  /** Sends an invitation again. */
  revokeAdminInvitation(request: { id: number; returnUrl: string }): Observable<unknown> {
    return this.znApiService.post('/Account/RevokeAdminInvitation', request);
  }

  updateSchoolAdmin(admin: SchoolAdmin): Observable<unknown> {
    return this.znApiService.post('/Account/UpdateSchoolAdmin', admin).pipe(this.reloadIfOwn(admin.id));
  }

  updateInvitedAdmin(invitation: InvitedSchoolAdmin): Observable<unknown> {
    return this.znApiService.post('/Account/UpdateInvitedAdmin', invitation);
  }

  /** Deletes the account. */
  removeSchoolAdmin(userId: number): Observable<unknown> {
    return this.znApiService.post('/Account/DeleteSchoolAdmin', { userId }).pipe(this.reloadIfOwn(userId));
  }

  /** The account stays. */
  removeSchoolAdminRights(userId: number): Observable<Outcome | null> {
    return this.znApiService
      .account_post<Outcome>(`/Account/RemoveSchoolAdminRights/${userId}`, null)
      .pipe(this.reloadIfOwn(userId));
  }

  addPlatformAdminRights(userId: number): Observable<Outcome | null> {
    return this.znApiService.account_post(`/Account/add-platform-admin-rights/${userId}`, null);
  }

  /** Ends without a value where none came. */
  getPlatformKey(): Observable<PlatformKey> {
    return this.znApiService.get<PlatformKey | null>('/GeneralSettings/Key').pipe(filter(Boolean));
  }

  /** Switches integrations on or off. */
  setApiUser(isOn: boolean): Observable<unknown> {
    return this.znApiService.post('/GeneralSettings/SetApiUser', isOn, falseIsAnAnswer);
  }

  downloadPlatformTranslations(): Observable<void> {
    return this.znApiService
      .downloadFile('/Translation/PlatformTranslation/', ApiServerType.backgroundServerUrl)
      .pipe(map((file) => saveFile(file, 'translation-file.csv')));
  }

  /** Whoever gives up a right of their own would go on seeing what the back end now refuses. */
  private reloadIfOwn<T>(userId: number): MonoTypeOperatorFunction<T> {
    return tap((answer) => {
      const isDone = (answer as Outcome | null)?.isSuccess !== false;
      if (isDone && userId === this.usersService.currentUser()?.id) {
        this.reloadService.reload();
      }
    });
  }
}
