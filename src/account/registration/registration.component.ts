import { Component, computed, inject, signal } from '@angular/core';
import { Title } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { MatIcon } from '@angular/material/icon';
import { catchError, defaultIfEmpty, of } from 'rxjs';
import { HorizontalMessageType } from '../../core/member/horizontal-message-type';
import { UserApprovalStatus } from '../../core/member/user-approval-status';
import { type ApprovalStatusMessage, UsersService } from '../../core/member/users.service';
import { ReloadService } from '../../core/navigation/reload.service';
import { RegistrationState } from '../../core/registration/registration-state';
import { RegistrationStep } from '../../core/registration/registration-step';
import { LanguageService } from '../../core/translations/language.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { RegisterService } from '../register.service';
import { AdvancedProfileComponent } from './advanced-profile/advanced-profile.component';
import { BasicProfileComponent } from './basic-profile/basic-profile.component';
import { HelpStepComponent } from './offers/help-step.component';
import { PendingUserComponent } from './pending-user.component';
import { RegistrationSubscriptionsComponent } from './registration-subscriptions.component';

/** Leads a visitor through the steps that the platform asks for, and ends the registration. */
@Component({
  selector: 'registration',
  imports: [
    AdvancedProfileComponent,
    BasicProfileComponent,
    HelpStepComponent,
    MatIcon,
    PendingUserComponent,
    RegistrationSubscriptionsComponent,
    TranslatePipe,
  ],
  templateUrl: './registration.component.html',
  host: { class: 'stack narrow' },
  styles: `
    :host {
      margin-inline: auto;
    }
  `,
})
export class RegistrationComponent {
  private readonly state = inject(RegistrationState);
  private readonly usersService = inject(UsersService);
  private readonly languageService = inject(LanguageService);
  private readonly reloadService = inject(ReloadService);
  private readonly router = inject(Router);

  protected readonly Step = RegistrationStep;
  protected readonly isReady = signal(false);
  protected readonly currentPageIndex = signal(0);
  protected readonly currentUser = this.usersService.currentUser;
  /** Shown in place of the steps once a member who needs approval has finished. */
  protected readonly pendingUserMsg = signal('');
  protected readonly registerSteps = this.state.registerSteps;
  protected readonly currentStepType = computed(
    () => this.registerSteps()[this.currentPageIndex()]?.registrationStepType ?? RegistrationStep.BasicProfile,
  );
  protected readonly isLastStep = computed(() => this.currentPageIndex() === this.registerSteps().length - 1);
  /** The first two steps cannot be taken back: they made the account and its profile. */
  protected readonly showBackButton = computed(() => this.currentStepType() > RegistrationStep.AdvancedProfile);

  constructor() {
    inject(Title).setTitle('Registration page');
    this.state.registrationUrl = this.router.url.split('#')[0];
    this.usersService
      .getCurrentUser()
      .pipe(
        catchError(() => of(null)),
        defaultIfEmpty(null),
      )
      .subscribe((user) => {
        this.usersService.currentUser.set(user?.id ? user : null);
        this.isReady.set(true);
      });
    inject(RegisterService)
      .getRegistrationSteps(this.state.selectedUserTypes())
      .subscribe({ next: (steps) => steps.length > 0 && this.registerSteps.set(steps), error: () => undefined });
  }

  protected goNext(): void {
    if (this.isLastStep()) {
      this.finish();
    } else {
      this.currentPageIndex.update((index) => index + 1);
    }
  }

  protected goPrevious(): void {
    this.currentPageIndex.update((index) => index - 1);
  }

  protected finish(): void {
    const user = this.currentUser();
    this.isReady.set(false);
    this.state.clear();
    if (user?.approvalStatus === UserApprovalStatus.Pending) {
      this.showPendingMessage();
      return;
    }
    if (user) {
      this.usersService.tryJoinToGroups(user.id, user.approvalStatus);
    }
    this.reloadService.moveToLandingPage();
  }

  private showPendingMessage(): void {
    this.usersService
      .getApprovalStatusMessage(HorizontalMessageType.PendingUserMessage, this.languageService.currentLanguage())
      .pipe(
        catchError(() => of([])),
        defaultIfEmpty([]),
      )
      .subscribe((messages) => {
        const message = this.bestOf(messages ?? []);
        if (message) {
          this.pendingUserMsg.set(message);
        } else {
          void this.router.navigateByUrl('/');
        }
      });
  }

  private bestOf(messages: readonly ApprovalStatusMessage[]): string | undefined {
    const pending = messages.filter(({ eMessageType }) => eMessageType === HorizontalMessageType.PendingUserMessage);
    const language = this.languageService.currentLanguage();
    return (pending.find(({ sharedLanguageId }) => sharedLanguageId === language) ?? pending[0])?.value;
  }
}
