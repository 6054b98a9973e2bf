/*
 * Asks before it deletes the member's own account, then ends the visit once the back end has
 * agreed. A click opens a warning dialog, and deleteAccount() is called only after approval.
 * Success leads to leave(), which tells the parent, logs the event, lets go of unsaved changes and
 * starts signing out, in that order. A failed request goes to failureIsTold and leaves the member
 * signed in.
 */
import { Component, inject, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { UnsavedChangesService } from '../../core/navigation/unsaved-changes.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { AccountService } from './account.service';

/** The way out for good. */
@Component({
  selector: 'delete-account',
  imports: [MatIcon, TranslatePipe],
  template: `
    <section class="card line far">
      <div>
        <h2>{{ 'leaveForGood' | translate }}</h2>
        <p class="soft">{{ 'leaveForGoodHint' | translate }}</p>
      </div>
      <button type="button" class="btn danger" id="accountDeleteAccountButton" (click)="delete()">
        <mat-icon class="i">delete_outline</mat-icon>{{ 'deleteAccount' | translate }}
      </button>
    </section>
  `,
})
export class DeleteAccountComponent {
  private readonly accountService = inject(AccountService);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly languageService = inject(LanguageService);
  private readonly notices = inject(NoticesService);
  private readonly eventLogService = inject(EventLogService);
  private readonly unsavedChanges = inject(UnsavedChangesService);
  private readonly ask = injectAsk();

  readonly deleted = output();

  protected async delete(): Promise<void> {
    // Translated one by one and joined with a space, so a school admin reads both texts in one
    // paragraph and everybody else just the first.
    const contentKeys = [
      'deleteAccountMessage',
      ...(this.znAuthService.isSchoolAdmin() ? ['deleteAdminAccessNote'] : []),
    ];
    const isConfirmed = await this.ask({
      dialogTitleKey: 'deleteAccount',
      dialogContent: contentKeys.map((key) => this.languageService.translate(key)).join(' '),
      dialogCaptionKey: 'thisActionCannotBeUndone',
      approveButtonTextKey: 'deleteAccount',
      isWarning: true,
    });
    if (isConfirmed) {
      this.accountService.deleteAccount().subscribe({ next: () => this.leave(), error: failureIsTold });
    }
  }

  /**
   * Called from the success of deleteAccount() alone, as none of these steps can be taken back.
   */
  private leave(): void {
    this.deleted.emit();
    // Handed over before logout() is called.
    this.eventLogService.log('userend', 'profile_edit', { type: 'delete_account' });
    // Nothing can be saved or sent any more.
    this.unsavedChanges.release();
    // The notice below does not wait for this answer: the account is gone even if signing out
    // fails, and such a failure is told separately.
    this.znAuthService.logout().subscribe({ error: failureIsTold });
    this.notices.tell('AccountDeleted');
  }
}
