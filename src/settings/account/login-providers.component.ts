import { Component, computed, inject, input, model } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { Router } from '@angular/router';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { UsersService } from '../../core/member/users.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { LocalStorageKey } from '../../core/storage/local-storage-key';
import { ZnLocalStorageService } from '../../core/storage/zn-local-storage.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { ProviderMarkComponent } from '../../shared/login/provider-mark.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { type AccountModel, hasOnlyOneConnection } from './account-model';

interface Provider {
  name: string;
  /** What of the account tells whether it is linked. */
  flag: 'hasLinkedinConnection' | 'hasFacebookConnection' | 'hasGoogleConnection' | 'hasAppleConnection';
  /** What else the link is good for. */
  extraKey?: string;
  /** Linking again brings the profile up to date. */
  canSync?: boolean;
  /** In element ids. */
  id: string;
}

/** In the order on the screen. Others, such as a college's own sign-in, cannot be linked here. */
const linkable: readonly Provider[] = [
  { name: 'LinkedIn', flag: 'hasLinkedinConnection', canSync: true, id: 'accountLinkedIn' },
  { name: 'Facebook', flag: 'hasFacebookConnection', extraKey: 'allowFindYouOnFacebook', id: 'accountFaceBook' },
  { name: 'Google', flag: 'hasGoogleConnection', extraKey: 'optionsWithGoogleAccount', id: 'accountGoogle' },
  { name: 'Apple', flag: 'hasAppleConnection', id: 'accountApple' },
];

/** Links the account to outside providers, and takes the links back. */
@Component({
  selector: 'login-providers',
  imports: [MatIcon, ProviderMarkComponent, TranslatePipe],
  templateUrl: './login-providers.component.html',
  styles: `
    .connected {
      color: var(--primary-ink);
    }
  `,
})
export class LoginProvidersComponent {
  private readonly znAuthService = inject(ZnAuthService);
  private readonly znErrorsService = inject(ZnErrorsService);
  private readonly notices = inject(NoticesService);
  private readonly eventLogService = inject(EventLogService);
  private readonly znLocalStorageService = inject(ZnLocalStorageService);
  private readonly router = inject(Router);
  private readonly currentUser = inject(UsersService).currentUser;

  /** Of the providers that the platform offers. */
  readonly names = input.required<readonly string[]>();
  readonly account = model.required<AccountModel>();

  protected readonly providers = computed(() => linkable.filter(({ name }) => this.names().includes(name)));
  protected readonly isOnlyWayIn = computed(() => hasOnlyOneConnection(this.account()));

  /** Leaves for the provider. Whoever comes back with a new token lands where the last visit wanted to go: here. */
  protected connect({ name }: Provider): void {
    this.znLocalStorageService.set(LocalStorageKey.lastRequestedPath, this.router.url);
    this.eventLogService.log('userend', 'settings_sync', { type: name });
    this.znAuthService.externalLogin(name, this.currentUser()?.id, undefined, false, true);
  }

  protected disconnect({ name, flag }: Provider): void {
    if (this.isOnlyWayIn()) {
      return;
    }
    this.znAuthService.removeExternalLogin(name).subscribe({
      next: (outcome) => {
        if (outcome?.isSuccess !== false) {
          this.account.update((account) => ({ ...account, [flag]: false }));
          this.notices.tell('UpdateSuccessful');
        } else {
          this.znErrorsService.notifyZnResponseError(outcome?.errors ?? []);
        }
      },
      error: failureIsTold,
    });
  }
}
