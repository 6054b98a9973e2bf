/*
 * Turns load and save actions into calls to the service and reports the outcome as a success or an
 * error action. Both streams catch errors inside the inner pipe, so a failed call does not end the
 * effect for later actions.
 */
import { inject, Service } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, concatMap, map, of, switchMap, throwIfEmpty } from 'rxjs';
import { SsoService } from '../../../../core/navigation/sso.service';
import { AuthenticationSettingsActions } from './authentication-settings.actions';

/** Reads and saves how members sign in. */
@Service()
export class AuthenticationSettingsEffects {
  private readonly actions$ = inject(Actions);
  private readonly ssoService = inject(SsoService);

  /**
   * A newer load drops the one under way. A call that completes without a value becomes an error
   * through throwIfEmpty; otherwise the page would go on waiting.
   */
  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationSettingsActions.loadSSOSettings),
      switchMap(() =>
        this.ssoService.getSettings().pipe(
          throwIfEmpty(),
          map((ssoSettings) => AuthenticationSettingsActions.loadSSOSettingsSuccess({ ssoSettings })),
          catchError((error: unknown) => of(AuthenticationSettingsActions.loadSSOSettingsError({ error }))),
        ),
      ),
    ),
  );

  /**
   * Saves are sent in order and none is cancelled, because SsoSettingsSaver waits for the outcome
   * of the save it dispatched.
   */
  readonly save$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationSettingsActions.saveSSOSettings),
      concatMap(({ ssoSettings }) =>
        this.ssoService.saveSettings(ssoSettings).pipe(
          throwIfEmpty(),
          map((saved) => AuthenticationSettingsActions.saveSSOSettingsSuccess({ ssoSettings: saved })),
          catchError((error: unknown) => of(AuthenticationSettingsActions.saveSSOSettingsError({ error }))),
        ),
      ),
    ),
  );
}
