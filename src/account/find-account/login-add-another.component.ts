import { Component, computed, DestroyRef, inject, input, type OnInit, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, Router } from '@angular/router';
import { EMPTY, finalize, type Observable, switchMap, throwIfEmpty } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { decode } from '../../core/helpers/decode';
import { OfferedTokenService } from '../../core/sign-in/offered-token.service';
import { ProviderVisitService } from '../../core/sign-in/provider-visit.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { TabStorage } from '../../core/storage/tab-storage.service';
import { LanguageService } from '../../core/translations/language.service';
import { FocusDirective } from '../../shared/directives/focus.directive';
import { ProviderMarkComponent } from '../../shared/login/provider-mark.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { readFragment } from '../read-fragment';
import { RegisterService } from '../register.service';

const KEY = 'findAccount';

/** What the back end tells of the account, and whether somebody went to the provider from here. */
interface Arrival {
  answer: string;
  isOwn: boolean;
}

/** Nothing else in the address is the name of a login. */
const logins = ['Email', 'Facebook', 'Google', 'LinkedIn', 'Apple', 'Saml2', 'OpenIdConnect'];

const isSsoProvider = (name: string): boolean => name === 'Saml2' || name === 'OpenIdConnect';

/** Tells people that they have an account already, how it signs in, and lets them add another way. */
@Component({
  selector: 'login-add-another',
  imports: [FocusDirective, MatIcon, ProviderMarkComponent, TranslatePipe],
  templateUrl: './login-add-another.component.html',
  styles: `
    .card {
      max-inline-size: 480px;
      margin-inline: auto;
    }

    .stack {
      inline-size: min(360px, 100%);
      margin-block-start: var(--s-3);
    }

    .btn {
      margin: 0;
    }

    .or {
      max-inline-size: none;
    }
  `,
})
export class LoginAddAnotherComponent implements OnInit {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly znAuthService = inject(ZnAuthService);
  private readonly offeredTokenService = inject(OfferedTokenService);
  private readonly providerVisit = inject(ProviderVisitService);
  private readonly registerService = inject(RegisterService);
  private readonly znErrorsService = inject(ZnErrorsService);
  private readonly languageService = inject(LanguageService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly tabStorage = inject(TabStorage);
  private readonly arrival = signal<Arrival | undefined>(undefined);

  /** Lists of provider names, joined by commas. The address's fragment counts before them. */
  readonly userProviders = input('');
  readonly disabledProviders = input('');
  readonly email = input('');
  readonly code = input('');
  /** Shown by the forgotten-password page: there is no new login to link then. */
  readonly isForgotPassword = input(false);

  protected readonly isSending = signal(false);
  /** With the caption come the providers that the platform offers, without which none can be used. */
  private readonly ssoCaption$ = this.znAuthService.getSSOButtonCaption();
  private readonly ssoCaption = toSignal(this.ssoCaption$, { initialValue: '' });
  private readonly disabled = computed(() => namesIn(this.read('disabledProviders') || this.disabledProviders()));
  protected readonly all = computed(() => namesIn(this.read('providers') || this.userProviders()));
  private readonly getAvailableProviders = computed(() => this.all().filter((name) => !this.disabled().includes(name)));

  protected readonly newProvider = computed(() => namesIn(this.read('loginProvider'))[0] ?? '');
  private readonly userId = computed(() => Number(this.read('userId')) || 0);
  protected readonly hasAllUserProvidersDisabled = computed(
    () => this.all().length > 0 && this.getAvailableProviders().length === 0,
  );
  protected readonly outsideProviders = computed(() => this.getAvailableProviders().filter((name) => name !== 'Email'));
  protected readonly providerText = computed(() =>
    (this.hasAllUserProvidersDisabled() ? this.all() : this.getAvailableProviders())
      .map((name) => this.captionOf(name))
      .join(', '),
  );
  /** A mail about a password needs an address, which only the forgotten-password page knows. */
  protected readonly canAddEmailLogin = computed(
    () => Boolean(this.email()) && !this.userId() && !this.disabled().includes('Email'),
  );

  /**
   * What proves the new login must not stay in the address: a reload finds it in the tab. Without it there is nothing to
   * tell here.
   */
  ngOnInit(): void {
    if (this.isForgotPassword()) {
      return;
    }
    const answer = this.route.data['providerAnswer'] as string;
    const arrival = answer ? { answer, isOwn: this.providerVisit.end() } : this.tabStorage.read<Arrival>(KEY);
    if (arrival) {
      this.arrival.set(arrival);
      this.tabStorage.write(KEY, arrival);
      this.destroyRef.onDestroy(() => this.tabStorage.remove(KEY));
    }
    void this.router.navigateByUrl(arrival ? this.router.url.split('#')[0]! : '/', { replaceUrl: true });
  }

  protected captionOf(provider: string): string {
    if (isSsoProvider(provider)) {
      return this.ssoCaption();
    }
    // All others are called the same in every language.
    return provider === 'Email' ? this.languageService.translate(provider) : provider;
  }

  protected externalLogin(provider: string): void {
    this.ssoCaption$.subscribe(() => this.znAuthService.externalLogin(provider));
  }

  protected addLogin(): void {
    const link = {
      loginProvider: this.newProvider(),
      providerKey: this.read('k'),
      userId: this.userId(),
      check: this.read('check'),
    };
    const answer$ = this.ssoCaption$.pipe(
      // Nothing comes back when the back end sends no token, or the provider is not offered any more.
      switchMap(() => (this.znAuthService.addLogin(link) ?? EMPTY).pipe(throwIfEmpty(() => this.reportFailure()))),
      switchMap((token) => this.offeredTokenService.take(token, null, this.arrival()?.isOwn)),
    );
    this.send(answer$, (isSignedIn) => this.router.navigateByUrl(isSignedIn ? '/feed' : '/'));
  }

  protected addEmailLogin(): void {
    this.send(this.registerService.forgotPassword(this.email(), true), () =>
      this.router.navigate(['/account/forgotPassword'], {
        queryParams: { code: this.code(), email: encodeURIComponent(this.email()), forgotPasswordStep: 1 },
      }),
    );
  }

  private send<T>(request: Observable<T>, moveOn: (answer: T) => Promise<boolean>): void {
    if (this.isSending()) {
      return;
    }
    this.isSending.set(true);
    request
      .pipe(
        finalize(() => this.isSending.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({ next: (answer) => void moveOn(answer), error: failureIsTold });
  }

  private reportFailure(): void {
    this.znErrorsService.notifyGenericError(this.languageService.translate('ErrorMessageGenericError'));
  }

  private read(name: string): string {
    return decode(readFragment(this.arrival()?.answer, name));
  }
}

function namesIn(list: string): string[] {
  return list.split(',').filter((name) => logins.includes(name));
}
