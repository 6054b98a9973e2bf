import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { WelcomeService } from '../../core/registration/welcome.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { DialogComponent } from '../../shared/dialogs/dialog.component';
import { LoginSocialComponent } from '../../shared/login/login-social.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Every invitation of the home page leads here: join with a provider or an e-mail address, or sign in. */
@Component({
  selector: 'zn-get-started-dialog',
  imports: [DialogComponent, LoginSocialComponent, TranslatePipe],
  template: `
    <zn-dialog
      id="login-dialog"
      popupSectionCssClass="zn-vertical-narrow"
      [size]="400"
      [title]="'welcomeToSchool' | translate"
      [hasXButton]="true"
      [hasControlsSection]="false"
      [shouldShow]="showGetStarted()"
      (dialogClose)="close()"
    >
      <div id="getStartedDialog" class="stack" tabindex="-1">
        <p class="soft" id="welcomeToSchool">{{ 'JoinTheSchoolAlumniCommunity' | translate }}</p>
        <zn-login-social>
          <button class="btn primary wide" type="button" (click)="goToRegistration(false)">
            {{ 'registerWithEmail' | translate }}
          </button>
          <button
            id="welcome-dialog-already-a-member"
            class="btn quiet wide"
            type="button"
            (click)="goToRegistration(true)"
          >
            {{ 'alreadyAMember' | translate }}
          </button>
        </zn-login-social>
      </div>
    </zn-dialog>
  `,
})
export class GetStartedDialogComponent {
  private readonly welcomeService = inject(WelcomeService);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly router = inject(Router);

  protected readonly showGetStarted = this.welcomeService.showGetStarted;

  protected close(): void {
    this.welcomeService.setShowGetStarted(null);
  }

  protected goToRegistration(isMember: boolean): void {
    if (isMember) {
      this.close();
      this.znAuthService.toggleLoginPopover(true);
    } else {
      void this.router.navigate(['/account/registration', { provider: 'email' }]);
    }
  }
}
