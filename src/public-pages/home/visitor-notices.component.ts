import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { catchError, EMPTY, type Observable, switchMap } from 'rxjs';
import { approvalNotice } from '../../core/member/approval-notice';
import type { CurrentUser } from '../../core/member/current-user';
import { HorizontalMessageType } from '../../core/member/horizontal-message-type';
import { UserApprovalStatus } from '../../core/member/user-approval-status';
import { type ApprovalStatusMessage, UsersService } from '../../core/member/users.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { LanguageService } from '../../core/translations/language.service';
import { DialogComponent } from '../../shared/dialogs/dialog.component';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/**
 * Tells members who wait for approval, or were refused it, how things stand, why the administration is shut, and that a
 * session has ended.
 */
@Component({
  selector: 'zn-visitor-notices',
  imports: [DialogComponent, MatIcon, SafeHtmlPipe, TranslatePipe],
  template: `
    <zn-dialog [(shouldShow)]="isMessageShown">
      <div
        class="written"
        dir="auto"
        [id]="isDenied() ? 'messageDenied' : 'pendingMessage'"
        [innerHTML]="message() | safeHtml"
      ></div>
    </zn-dialog>
    <zn-dialog [(shouldShow)]="isErrorShown">
      <div class="banner danger">
        <mat-icon class="i">error_outline</mat-icon>
        <p id="errorMessage" dir="auto">{{ 'AccountDoesNotHaveAdminAccess' | translate }}</p>
      </div>
    </zn-dialog>
    <zn-dialog closeBtnTitle="signIn" [(shouldShow)]="isSessionOver" (dialogClose)="signIn()">
      <p>{{ 'sessionHasEnded' | translate }}</p>
    </zn-dialog>
  `,
})
export class VisitorNoticesComponent {
  private readonly usersService = inject(UsersService);
  private readonly languageService = inject(LanguageService);
  private readonly znAuthService = inject(ZnAuthService);

  readonly errorKey = input<string | null>(null);

  protected readonly message = signal('');
  protected readonly isDenied = computed(
    () => this.usersService.currentUser()?.approvalStatus === UserApprovalStatus.Denied,
  );
  protected readonly isMessageShown = signal(false);
  protected readonly isErrorShown = linkedSignal(() => this.errorKey() === 'notadmin');
  protected readonly isSessionOver = linkedSignal(() => this.errorKey() === 'sessionended');

  constructor() {
    // Who signs in on this page is known only after it has opened.
    toObservable(this.usersService.currentUser)
      .pipe(
        switchMap((user) => this.messagesFor(user)),
        takeUntilDestroyed(),
      )
      .subscribe((messages) => this.show(messages ?? []));
  }

  protected signIn(): void {
    this.znAuthService.toggleLoginPopover(true);
  }

  private messagesFor(user: CurrentUser | null): Observable<ApprovalStatusMessage[] | null> {
    const type = {
      [UserApprovalStatus.Pending]: HorizontalMessageType.PendingUserMessage,
      [UserApprovalStatus.Denied]: HorizontalMessageType.DeniedUserMessage,
    }[user?.approvalStatus as number];
    return type === undefined
      ? EMPTY
      : this.usersService
          .getApprovalStatusMessage(type, this.languageService.currentLanguage(), user?.id)
          .pipe(catchError(() => EMPTY));
  }

  private show(messages: readonly ApprovalStatusMessage[]): void {
    const notice = approvalNotice(messages, this.languageService.currentLanguage());
    if (notice) {
      this.znAuthService.toggleLoginPopover(false);
      this.message.set(notice);
      this.isMessageShown.set(true);
    }
  }
}
