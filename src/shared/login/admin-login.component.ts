/*
 * Shows the administrators' way in as a view of its own: Google at the top, then the shared login
 * form, then a link for a forgotten password. Both ways tell the services behind them that an
 * administrator is signing in, the form through its allowedOnlyAdminLogin input and Google through
 * the last argument of externalLogin. The view doesn't close itself but asks its host to do so
 * through goBack.
 */
import { Component, inject, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { RtlDirective } from '../directives/rtl.directive';
import { TranslatePipe } from '../pipes/translate.pipe';
import { LoginFormComponent } from './login-form.component';
import { ProviderMarkComponent } from './provider-mark.component';

/** Lets administrators in with Google or a password, whatever the platform offers its members. */
@Component({
  selector: 'zn-admin-login',
  imports: [LoginFormComponent, MatIcon, ProviderMarkComponent, RouterLink, RtlDirective, TranslatePipe],
  template: `
    <button class="icon-btn" type="button" [attr.aria-label]="'back' | translate" (click)="goBack.emit(false)">
      <mat-icon class="i flip">arrow_back</mat-icon>
    </button>
    <button class="btn wide" type="button" (click)="signInWithGoogle()">
      <zn-provider-mark name="Google" />{{ 'signInWithGoogle' | translate }}
    </button>
    <p class="or" znRtl>{{ 'or' | translate }}</p>
    <zn-login-form [allowedOnlyAdminLogin]="true" />
    <a class="small center" routerLink="/account/forgotPassword">{{ 'forgotPassword' | translate }}</a>
  `,
  host: { class: 'stack' },
})
export class AdminLoginComponent {
  private readonly znAuthService = inject(ZnAuthService);

  /**
   * Emits false, the value that toggleAdminLoginView in LoginSocialComponent takes to hide this
   * view.
   */
  readonly goBack = output<boolean>();

  protected signInWithGoogle(): void {
    // The two undefined values only hold the places before the fourth argument, which
    // LoginSocialComponent leaves out for ordinary members.
    this.znAuthService.externalLogin('Google', undefined, undefined, true);
  }
}
