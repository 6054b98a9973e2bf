/*
 * Loads the platform's login providers and derives from them what the template offers, including
 * whether administrators need an entrance of their own. A click on a provider goes straight to the
 * auth service with that provider's name. A separate signal switches to the administrators' view
 * and back, without touching the loaded list.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { RtlDirective } from '../directives/rtl.directive';
import { TranslatePipe } from '../pipes/translate.pipe';
import { AwaitedComponent } from '../widgets/awaited.component';
import { AdminLoginComponent } from './admin-login.component';
import { ProviderMarkComponent } from './provider-mark.component';

/**
 * Translation keys by the exact name of the provider. Other names, such as Saml2, yield undefined
 * despite the declared type.
 */
const buttonTexts: Readonly<Record<string, string>> = {
  LinkedIn: 'signInWithLinkedIn',
  Google: 'signInWithGoogle',
  Facebook: 'continueWithFacebook',
  Apple: 'signInWithApple',
};

/** The platform's ways to sign in. The host's own content stands where the platform offers e-mail and password. */
@Component({
  selector: 'zn-login-social',
  imports: [AdminLoginComponent, AwaitedComponent, ProviderMarkComponent, RtlDirective, TranslatePipe],
  templateUrl: './login-social.component.html',
  host: { class: 'stack' },
})
export class LoginSocialComponent {
  private readonly znAuthService = inject(ZnAuthService);

  /** Signing in, not registering. */
  readonly isLoginMode = input(false);

  /**
   * Templates reach only members of the class, not constants of the module.
   */
  protected readonly buttonTexts = buttonTexts;
  protected readonly list = rxResource({ stream: () => this.znAuthService.getAvailableLoginProviders() });
  /**
   * Undefined while loading and after a failure. The check comes first because value() throws when
   * the resource is in its error state.
   */
  protected readonly providers = computed(() => (this.list.hasValue() ? this.list.value() : undefined));
  protected readonly showAdmingLogin = signal(false);
  /**
   * False when registering, and also when both Email and Google are listed, the two ways that the
   * administrators' view offers. Email alone gives true. A list that is empty or not there yet
   * counts as having neither, so it gives true as well.
   */
  protected readonly canShowAdminButton = computed(() => {
    const names = this.providers()?.map(({ name }) => name) ?? [];
    return this.isLoginMode() && !(names.includes('Email') && names.includes('Google'));
  });

  protected externalLogin(providerName: string): void {
    this.znAuthService.externalLogin(providerName);
  }

  /**
   * Takes the value instead of flipping the signal, so the false from goBack closes the view
   * whatever its state.
   */
  protected toggleAdminLoginView(isShown: boolean): void {
    this.showAdmingLogin.set(isShown);
  }
}
