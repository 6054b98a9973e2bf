import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { map, of, switchMap, throwIfEmpty } from 'rxjs';
import { ZnApiService } from '../core/gateway/zn-api.service';
import { ZnAuthService } from '../core/sign-in/zn-auth.service';
import { SpinnerComponent } from '../shared/widgets/spinner.component';
import { decode } from '../core/helpers/decode';
import { readFragment } from './read-fragment';

/**
 * Outside links lead here to bring people in through the platform's single sign-on. Whoever is signed in stays so until
 * the provider has answered: any page can lead here.
 */
@Component({ selector: 'sso-link', imports: [SpinnerComponent], template: '<zn-spinner />' })
export class SsoLinkComponent {
  constructor() {
    const router = inject(Router);
    const znAuthService = inject(ZnAuthService);
    const znApiService = inject(ZnApiService);
    const providerKey = decode(
      readFragment(inject(ActivatedRoute).snapshot.data['providerAnswer'] as string, 'provider_key'),
    );

    const isSignedIn$ =
      znAuthService.isTokenExistAndNotExpired() && providerKey
        ? znApiService.get<boolean>(`/Account/saml2-check/${encodeURIComponent(providerKey)}`)
        : of(false);
    isSignedIn$
      .pipe(
        switchMap((isSignedIn) => (isSignedIn ? of(null) : znAuthService.getAvailableLoginProviders())),
        map((providers) => providers?.some(({ name }) => name === 'Saml2') ?? false),
        throwIfEmpty(),
        takeUntilDestroyed(),
      )
      .subscribe({
        next: (isOffered) => {
          if (isOffered) {
            znAuthService.externalLogin('Saml2');
          } else {
            void router.navigateByUrl('/feed');
          }
        },
        error: () => void router.navigateByUrl('/'),
      });
  }
}
