/*
 * Gives the sign-in cards one common way to save. A card hands save() a function that turns the
 * stored settings into the wanted ones; SavedWhole gets the means to read and to send them.
 * Sending goes through the store, so the reducer learns the result too, and the outcome is picked
 * up from the action stream.
 */
import { inject, Service } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { defer, filter, firstValueFrom } from 'rxjs';
import { NoticesService } from '../../../../core/feedback/notices.service';
import { ZnLoadingService } from '../../../../core/feedback/zn-loading.service';
import type { SsoSettings } from '../../../../core/navigation/sso-settings';
import { SsoService } from '../../../../core/navigation/sso.service';
import { SavedWhole } from '../../../../core/saving/saved-whole';
import { ZnAuthService } from '../../../../core/sign-in/zn-auth.service';
import { AuthenticationSettingsActions } from './authentication-settings.actions';

/** Saves changes to the sign-in settings one after another, each made to what is stored by then. */
@Service()
export class SsoSettingsSaver {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly notices = inject(NoticesService);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly ssoService = inject(SsoService);
  /**
   * defer() keeps send() from running before its stream is subscribed to. The filter turns a
   * refusal, which send() answers with false, into a stream that ends without a value.
   */
  private readonly settings = new SavedWhole(
    () => this.ssoService.getSettings(),
    (settings) => defer(() => this.send(settings)).pipe(filter(Boolean)),
  );

  readonly isSaving = this.settings.isSaving;

  /** Answers whether the change was saved. */
  save(change: (stored: SsoSettings) => SsoSettings): Promise<boolean> {
    return this.settings.change(change);
  }

  private async send(ssoSettings: SsoSettings): Promise<boolean> {
    const { saveSSOSettings, saveSSOSettingsSuccess, saveSSOSettingsError } = AuthenticationSettingsActions;
    // Listening has to start before the dispatch, or an outcome that comes at once would be
    // missed. The outcome actions do not say which save they belong to, so two saves must not run
    // side by side.
    const outcome = firstValueFrom(this.actions$.pipe(ofType(saveSSOSettingsSuccess, saveSSOSettingsError)));
    this.loadingService.start();
    this.store.dispatch(saveSSOSettings({ ssoSettings }));
    const isSaved = (await outcome).type === saveSSOSettingsSuccess.type;
    this.loadingService.stop();
    if (isSaved) {
      this.notices.tell('SsoSettingsSaved');
      // The sign-in form offers from now on what was saved.
      this.znAuthService.resetLoginProviders();
    }
    return isSaved;
  }
}
