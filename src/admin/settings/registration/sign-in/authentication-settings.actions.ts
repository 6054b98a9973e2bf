import { createActionGroup, emptyProps, props } from '@ngrx/store';
import type { SsoSettings } from '../../../../core/navigation/sso-settings';

/** Reading and saving how members sign in. */
export const AuthenticationSettingsActions = createActionGroup({
  source: 'AuthenticationSettings',
  events: {
    'Load SSO Settings': emptyProps(),
    'Load SSO Settings Success': props<{ ssoSettings: SsoSettings }>(),
    'Load SSO Settings Error': props<{ error: unknown }>(),
    'Save SSO Settings': props<{ ssoSettings: SsoSettings }>(),
    'Save SSO Settings Success': props<{ ssoSettings: SsoSettings }>(),
    'Save SSO Settings Error': props<{ error: unknown }>(),
  },
});
