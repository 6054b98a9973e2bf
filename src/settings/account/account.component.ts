import { Component, computed, inject, linkedSignal, viewChild } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import type { AccountModel } from './account-model';
import { DeleteAccountComponent } from './delete-account.component';
import { LoginEmailComponent } from './login-email.component';
import { LoginPasswordComponent } from './login-password.component';
import { LoginProvidersComponent } from './login-providers.component';
import { UserLanguageComponent } from './user-language.component';

/** How a member signs in, and in which language the community speaks to the member. */
@Component({
  selector: 'account',
  imports: [
    AwaitedComponent,
    DeleteAccountComponent,
    LoginEmailComponent,
    LoginPasswordComponent,
    LoginProvidersComponent,
    TranslatePipe,
    UserLanguageComponent,
  ],
  template: `
    <user-language />
    <login-email [(account)]="account" />
    @if (providers.hasValue()) {
      @if (providerNames().includes('Email')) {
        <login-password [(account)]="account" />
      }
      <login-providers [names]="providerNames()" [(account)]="account" />
    } @else {
      <section class="card stack">
        <h2>{{ 'loginOptions' | translate }}</h2>
        <zn-awaited [of]="providers" />
      </section>
    }
    <delete-account (deleted)="isDeleted = true" />
  `,
  host: { class: 'stack' },
})
export class AccountComponent {
  private readonly znAuthService = inject(ZnAuthService);
  private readonly routeData = toSignal(inject(ActivatedRoute).data, { requireSync: true });
  private readonly email = viewChild.required(LoginEmailComponent);
  private readonly password = viewChild(LoginPasswordComponent);

  protected readonly account = linkedSignal(() => this.routeData()['model'] as AccountModel);
  protected readonly providers = rxResource({
    stream: () => this.znAuthService.getAvailableLoginProvidersWithSyncProviders(),
  });
  protected readonly providerNames = computed(() =>
    this.providers.hasValue() ? this.providers.value().map(({ name }) => name) : [],
  );
  protected isDeleted = false;

  constructor() {
    protectChanges(() => !this.isDeleted && (this.email().hasChanges() || Boolean(this.password()?.form.dirty)));
  }
}
