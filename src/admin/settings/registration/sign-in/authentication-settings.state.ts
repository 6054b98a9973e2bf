/*
 * Keeps the sign-in settings as the server last answered them, and whether getting them failed. A
 * load starts over from the initial state, and a successful save replaces the settings with the
 * answer to it.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import type { SsoSettings } from '../../../../core/navigation/sso-settings';
import { AuthenticationSettingsActions } from './authentication-settings.actions';

export interface AuthenticationSettingsState {
  /** Nothing until they have arrived: whoever saved a guess could lock everybody out. */
  ssoSettings: SsoSettings | null;
  /**
   * Also true after a load or a save whose answer held no settings; a refused save changes nothing
   * here.
   */
  hasLoadFailed: boolean;
}

const initialState: AuthenticationSettingsState = { ssoSettings: null, hasLoadFailed: false };

export const authenticationSettingsFeature = createFeature({
  name: 'authentication-settings',
  reducer: createReducer(
    initialState,
    on(AuthenticationSettingsActions.loadSSOSettings, () => initialState),
    on(
      AuthenticationSettingsActions.loadSSOSettingsSuccess,
      AuthenticationSettingsActions.saveSSOSettingsSuccess,
      // An empty answer has not brought them.
      (_, { ssoSettings }) => ({ ssoSettings, hasLoadFailed: !ssoSettings }),
    ),
    on(AuthenticationSettingsActions.loadSSOSettingsError, (state) => ({ ...state, hasLoadFailed: true })),
  ),
});

/**
 * createFeature derives these names from the state's properties, so renaming a property renames
 * its selector.
 */
export const { selectSsoSettings, selectHasLoadFailed } = authenticationSettingsFeature;
