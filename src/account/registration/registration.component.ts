import { Location, ViewportScroller } from '@angular/common';
import {
  Component,
  computed,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  Injector,
  runInInjectionContext,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { Title } from '@angular/platform-browser';
import { ActivatedRoute, Router } from '@angular/router';
import { catchError, defaultIfEmpty, forkJoin, of, switchMap, throwError, type Observable } from 'rxjs';
import type { ApiErrorBody } from '../../core/gateway/api-response';
import { isRefusal } from '../../core/gateway/is-refusal';
import { orElse } from '../../core/helpers/or-else';
import { approvalNotice } from '../../core/member/approval-notice';
import type { CurrentUser } from '../../core/member/current-user';
import { HorizontalMessageType } from '../../core/member/horizontal-message-type';
import { UserApprovalStatus } from '../../core/member/user-approval-status';
import { UsersService } from '../../core/member/users.service';
import { LandingPageService } from '../../core/navigation/landing-page.service';
import { RegistrationStep } from '../../core/registration/registration-step';
import { RunningRegistration } from '../../core/registration/running-registration.service';
import { OfferedTokenService } from '../../core/sign-in/offered-token.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { LocalStorageKey } from '../../core/storage/local-storage-key';
import { ZnLocalStorageService } from '../../core/storage/zn-local-storage.service';
import { LanguageService } from '../../core/translations/language.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';
import { SpinnerComponent } from '../../shared/widgets/spinner.component';
import { askBeforeLeaving, leavePageQuestion } from '../../shared/unsaved-changes/protect-changes';
import { RegisterService } from '../register.service';
import { AdvancedProfileComponent } from './advanced-profile/advanced-profile.component';
import { BasicProfileComponent } from './basic-profile/basic-profile.component';
import { RegistrationReturnComponent } from './basic-profile/registration-return.component';
import { SECOND_STEP_URL } from './basic-profile/sign-up.service';
import { RegistrationWillingToHelpComponent } from './offers/registration-willing-to-help.component';
import { SeekingHelpComponent } from './offers/seeking-help.component';
import { PendingUserComponent } from './pending-user.component';
import { RegistrationState } from './registration-state';
import { RegistrationSubscriptionsComponent } from './registration-subscriptions.component';

/** Leads a visitor through the steps that the platform asks for, and ends the registration. */
@Component({
  selector: 'registration',
  imports: [
    AdvancedProfileComponent,
    BasicProfileComponent,
    LoadFailureComponent,
    MatIcon,
    PendingUserComponent,
    RegistrationReturnComponent,
    RegistrationSubscriptionsComponent,
    RegistrationWillingToHelpComponent,
    SeekingHelpComponent,
    SpinnerComponent,
    TranslatePipe,
  ],
  templateUrl: './registration.component.html',
  host: { class: 'stack narrow', '(window:pageshow)': '$event.persisted && lookAgain()' },
  styles: `
    :host {
      margin-inline: auto;
    }
  `,
})
export class RegistrationComponent {
  private readonly state = inject(RegistrationState);
  private readonly registerService = inject(RegisterService);
  private readonly usersService = inject(UsersService);
  private readonly offeredTokenService = inject(OfferedTokenService);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly languageService = inject(LanguageService);
  private readonly storage = inject(ZnLocalStorageService);
  private readonly landingPage = inject(LandingPageService);
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly viewportScroller = inject(ViewportScroller);
  private readonly destroyRef = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private readonly route = inject(ActivatedRoute).snapshot;
  /** Without what proves who somebody is: that must not stay in the address. */
  private readonly url = this.router.url.split('#')[0]!.replace(/;(access_token|invitedCode)=[^;?]*/g, '');
  private readonly page = viewChild<ElementRef<HTMLElement>>('page');

  protected readonly Step = RegistrationStep;
  protected readonly isReady = signal(false);
  protected readonly hasFailed = signal(false);
  /** Administrators who were invited have no more than the first step. */
  protected readonly isInvitedAdmin = this.route.paramMap.get('provider') === 'adminInvite';
  /** The first step is done, and only leads on. The browser's Back leads to it, too. */
  protected readonly isReturning = computed(
    () => this.route.paramMap.has('afterEmailConfirm') || (!this.isInvitedAdmin && Boolean(this.state.draft().step)),
  );
  protected readonly currentPageIndex = signal(0);
  protected readonly currentUser = this.usersService.currentUser;
  /** Shown in place of the steps once a member who needs approval has finished. */
  protected readonly pendingUserMsg = signal('');
  protected readonly registerSteps = this.state.registerSteps;
  protected readonly currentStepType = computed(
    () => this.registerSteps()[this.currentPageIndex()]?.registrationStepType ?? RegistrationStep.BasicProfile,
  );
  protected readonly isLastStep = computed(() => this.currentPageIndex() === this.registerSteps().length - 1);
  /** There is no way back to the first step, which made the account. */
  protected readonly showBackButton = computed(
    () => this.currentStepType() > RegistrationStep.AdvancedProfile && this.currentPageIndex() > 1,
  );

  constructor() {
    inject(Title).setTitle('Registration page');
    const runningRegistration = inject(RunningRegistration);
    // Unset until the first step is done. After it a session that ends elsewhere takes the answers along.
    const newMemberId = computed(() => this.state.draft().step && this.state.draft().memberId);
    effect((onCleanup) => {
      const id = newMemberId();
      if (id) {
        onCleanup(runningRegistration.begin(id));
      }
    });
    this.load(this.takeToken());
  }

  /** Visitors are nobody yet; without its steps the registration would end after the first. */
  protected load(before: Observable<unknown> = of(null)): void {
    this.hasFailed.set(false);
    before
      .pipe(
        switchMap(() =>
          forkJoin([this.getMember(), this.registerService.getRegistrationSteps(this.state.selectedUserTypes())]),
        ),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: ([user, steps]) => {
          const { confirmation } = this.state.draft();
          this.usersService.currentUser.set(user?.id ? user : null);
          this.state.continueFor(user?.id || undefined);
          this.state.update({ url: this.url });
          // The mail was opened elsewhere: the first step is done here, too.
          if (user?.id && user.email.toLowerCase() === confirmation?.email.toLowerCase()) {
            this.state.update({ step: RegistrationStep.AdvancedProfile });
          }
          // Another tab may have led through the others since.
          if (this.state.draft().step && this.storage.get(LocalStorageKey.registeredMember) === String(user?.id)) {
            this.finish();
            return;
          }
          if (steps?.length) {
            this.registerSteps.set(steps);
          }
          this.isReady.set(true);
        },
        error: () => this.hasFailed.set(true),
      });
  }

  /** The browser may have kept the page that waits for a confirmation, and show it again after that. */
  protected lookAgain(): void {
    if (this.state.draft().confirmation) {
      this.load();
    }
  }

  protected onStepperGoNext(): void {
    if (this.currentPageIndex() < this.registerSteps().length - 1) {
      this.open(this.currentPageIndex() + 1);
    } else {
      this.storage.set(LocalStorageKey.registeredMember, String(this.currentUser()?.id ?? ''));
      this.finish();
    }
  }

  /** Who comes back goes on at the step that this tab showed last, at the second one at the earliest. */
  protected resume(): void {
    const { step } = this.state.draft();
    const index = this.registerSteps().findIndex(({ registrationStepType }) => registrationStepType === step);
    if (index > 1) {
      this.open(index);
    } else {
      this.onStepperGoNext();
    }
  }

  protected stepperGoPrevious(): void {
    this.open(this.currentPageIndex() - 1);
  }

  protected finish(): void {
    const user = this.currentUser();
    this.isReady.set(false);
    this.state.clear();
    // Neither a reload nor the way back may open the registration again.
    this.location.replaceState('/');
    if (user?.approvalStatus === UserApprovalStatus.Pending) {
      this.getHorizontalPendingMessage();
      return;
    }
    if (user) {
      this.usersService.tryJoinToGroups(user.id, user.approvalStatus);
    }
    this.landingPage.moveToLandingPage();
  }

  /** Whoever is signed in must not be taken for a visitor: the first step would begin again, or the registration end. */
  private getMember(): Observable<CurrentUser | null> {
    const isSignedIn = this.znAuthService.isTokenExistAndNotExpired();
    return this.usersService.getCurrentUser().pipe(
      catchError((failure: ApiErrorBody) => (isSignedIn && !isRefusal(failure) ? throwError(() => failure) : of(null))),
      defaultIfEmpty(null),
    );
  }

  /** An address may sign its reader in. */
  private takeToken(): Observable<unknown> {
    const token = this.route.paramMap.get('access_token');
    if (!token) {
      return of(null);
    }
    this.location.replaceState(this.url);
    return this.offeredTokenService.take(token);
  }

  /** A page starts at its top, for the eye and for a screen reader. */
  private open(index: number): void {
    if (this.currentPageIndex() === 0) {
      this.askForTheRest();
      // A provider may lead somebody through the steps anew: a reload must not end them.
      this.storage.remove(LocalStorageKey.registeredMember);
    }
    this.currentPageIndex.set(index);
    this.state.update({ step: this.currentStepType() });
    this.viewportScroller.scrollToPosition([0, 0]);
    this.page()?.nativeElement.focus({ preventScroll: true });
  }

  /** Not earlier: signing in, which ends the first step, forgets what was to be asked. The tab keeps the answers. */
  private askForTheRest(): void {
    runInInjectionContext(this.injector, () =>
      askBeforeLeaving((address) => this.isReady() && address !== SECOND_STEP_URL, leavePageQuestion),
    );
  }

  private getHorizontalPendingMessage(): void {
    const language = this.languageService.currentLanguage();
    this.registerService
      .getHorizontalMessages(HorizontalMessageType.PendingUserMessage, language)
      .pipe(orElse(null), takeUntilDestroyed(this.destroyRef))
      .subscribe((messages) => {
        const notice = approvalNotice(messages ?? [], language);
        if (notice) {
          this.pendingUserMsg.set(notice);
        } else {
          void this.router.navigateByUrl('/');
        }
      });
  }
}
