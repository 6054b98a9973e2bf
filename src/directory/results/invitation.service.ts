import { inject, Service } from '@angular/core';
import { MobileService } from '../../core/device/mobile.service';
import { AppConstants } from '../../core/environment/app-constants';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { UsersService } from '../../core/member/users.service';
import { LanguageService } from '../../core/translations/language.service';
import { DialogLoader } from '../../shared/dialogs/dialog-loader.service';
import type { PrepopulateMessageData } from '../message/prepopulate-message-dialog.component';

interface Invited {
  id: number;
  firstName: string;
  lastName: string;
}

/** Ways to ask people to join who are on the platform's lists and have not registered yet. */
@Service()
export class InvitationService {
  private readonly dialogLoader = inject(DialogLoader);
  private readonly mobileService = inject(MobileService);
  private readonly znApiService = inject(ZnApiService);
  private readonly languageService = inject(LanguageService);
  private readonly currentUser = inject(UsersService).currentUser;

  /** Nothing where the platform is not known there. */
  get facebookAddress(): string | null {
    const platform = encodeURIComponent(`https://${this.znApiService.urlAddress}`);
    const { facebookAppId } = AppConstants;
    return facebookAppId
      ? `https://www.facebook.com/dialog/send?app_id=${facebookAppId}&redirect_uri=${platform}/directory&link=${platform}`
      : null;
  }

  writeTo({ id, firstName, lastName }: Invited): void {
    void this.dialogLoader.open<PrepopulateMessageData>(
      async () => (await import('../message/prepopulate-message-dialog.component')).PrepopulateMessageDialogComponent,
      {
        data: { recipientUserId: id, displayName: `${firstName} ${lastName}`, messageText: this.textFor(firstName) },
        width: '700px',
        panelClass: this.mobileService.isMobileModeOn() ? 'whole-screen' : [],
      },
    );
  }

  private textFor(firstName: string): string {
    const { schoolName, websiteName } = this.znApiService;
    const me = this.currentUser();
    const words: Record<string, string> = {
      firstname: firstName,
      sitename: websiteName,
      schoolname: schoolName,
      displayname: `${me?.firstName ?? ''} ${me?.lastName ?? ''}`,
    };
    return this.languageService
      .getCurrentTranslation('prepopulatedUserMessage')
      .replace(/#(\w+)#/g, (placeholder, word: string) => words[word.toLowerCase()] ?? placeholder);
  }
}
