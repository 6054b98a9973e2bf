import { inject, Service } from '@angular/core';
import { finalize, type Observable } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { saveFile } from '../../core/files/file-saver';
import { ApiServerType } from '../../core/gateway/api-server-type';
import { emptyRefuses, type RequestOptions } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import type {
  AdminMessageDto,
  AdminMessageDtoForSend,
  AdminMessageFieldPatch,
  AdminMessagePreview,
  AdminMessageType,
} from '../model/admin-message';
import type { DistributionListName } from '../model/distribution-list';
import { mailRoot } from '../model/mail-root';
import { tableName } from '../model/table-name';

/** The survey that a message invites to, and the mentoring program that it belongs to. */
export interface SurveyOfMessage {
  surveyId: string;
  programId?: string;
}

/** The messages that administrators write to members of the platform or, with its id, of one group. */
@Service()
export class AdminMailService {
  private readonly znApiService = inject(ZnApiService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly ask = injectAsk();

  /** What still goes on storing a message whose page has been left, by its group. Completes once that is done. */
  readonly lastRounds = new Map<number, Observable<unknown>>();

  getAdminMessage(groupId: number, options?: RequestOptions): Observable<AdminMessageDto> {
    return this.znApiService.get(`${mailRoot(groupId)}/admin-messages`, options);
  }

  getDistributionLists(groupId: number): Observable<DistributionListName[] | null> {
    return this.znApiService.get(`${mailRoot(groupId)}/distribution-lists/mailing-view`);
  }

  /** Answers the id of the kept message, as the next one does. */
  patchField(
    type: AdminMessageType,
    patch: AdminMessageFieldPatch,
    groupId: number,
    options?: RequestOptions,
  ): Observable<number> {
    return this.znApiService.patch(`${mailRoot(groupId)}/admin-messages/${type}`, patch, options);
  }

  patchTranslations(message: AdminMessageDtoForSend, groupId: number, options?: RequestOptions): Observable<number> {
    return this.znApiService.patch(`${mailRoot(groupId)}/admin-messages/translation`, message, options);
  }

  postBanner(
    type: AdminMessageType,
    messageId: number,
    image: File,
    groupId: number,
  ): Observable<{ id: number; imageUrl: string }> {
    const form = new FormData();
    form.append('file', image, image.name);
    const path = `${mailRoot(groupId)}/admin-messages/banner/${type}/${messageId}`;
    this.loadingService.start();
    return this.znApiService
      .post<{ id: number; imageUrl: string }>(path, form, emptyRefuses)
      .pipe(finalize(() => this.loadingService.stop()));
  }

  deleteBanner(messageId: number, groupId: number): Observable<unknown> {
    return this.znApiService.delete(`${mailRoot(groupId)}/admin-messages/banner/${messageId}`);
  }

  getAdminMessagePreview(
    message: AdminMessageDtoForSend,
    groupId: number,
    survey: SurveyOfMessage | null,
  ): Observable<AdminMessagePreview | null> {
    return this.znApiService.post(`${previewRoot(groupId, survey)}/get-preview-message`, message);
  }

  postAdminMessageSend(message: AdminMessageDtoForSend, groupId: number): Observable<unknown> {
    const path = `${mailRoot(groupId)}/admin-messages${message.isSendTest ? '/test' : ''}`;
    return this.znApiService.post(path, message, emptyRefuses, ApiServerType.backgroundServerUrl);
  }

  /** What became of a message that was sent, person by person. It takes the back end a while to know. */
  downloadUsersDetails(sentMessageId: number, groupId: number): void {
    this.loadingService.start();
    this.znApiService
      .downloadFile(
        `${mailRoot(groupId)}/mail/download-users-details/${sentMessageId}`,
        ApiServerType.backgroundServerUrl,
      )
      .pipe(finalize(() => this.loadingService.stop()))
      .subscribe({
        next: (file) => {
          if (file.size > 0) {
            saveFile(file, tableName('mail-history-users-details-'));
          } else {
            void this.ask({
              dialogTitleKey: 'TheDataWillBeReadyShortly',
              dialogContentKey: 'WaitThreeHoursBeforeDownloadingStatistics',
              approveButtonTextKey: 'closeDialogBtn',
              cancelable: false,
            });
          }
        },
        error: failureIsTold,
      });
  }
}

function previewRoot(groupId: number, survey: SurveyOfMessage | null): string {
  if (!survey) {
    return `${mailRoot(groupId)}/admin-messages`;
  }
  const { surveyId, programId } = survey;
  return programId
    ? `/mentoring-programs/${programId}/executor/surveys/${surveyId}/messages`
    : `/admin/surveys/${surveyId}/messages`;
}
