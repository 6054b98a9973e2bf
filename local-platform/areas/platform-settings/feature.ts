/*
 * Routes the reading and saving of the platform's identity, looks, settings, languages, sign-in
 * and texts. Most readers are open, while the routes that save settings belong to administrators.
 * The data lives in the neighbouring modules as shared objects that are changed in place, so the
 * next read gives what was saved last. Only the general settings are checked and merged here, in
 * saveSettings; the other changes are passed on.
 */
import { keepUsageEvent } from '../../community/usage-events.ts';
import type { SsoSettings } from '../../../src/core/navigation/sso-settings.ts';
import type { HorizontalSettings } from '../../../src/core/settings/horizontal-settings.ts';
import { Failure } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { isLean, leanHost } from '../../server/lean-answers.ts';
import { languages, setDefaultLanguage, showLanguages } from './languages.ts';
import { featureSettings, horizontalSettings, layout, platform } from './platform.ts';
import { seoData } from './seo.ts';
import { changeKind, saveIdentityProvider, saveLoginOptions, signInSettings, ssoEnabledSettings } from './sign-in.ts';
import { takeTextTable, textTable } from './text-table.ts';
import { texts } from './texts.ts';
import { userTypes } from './user-types.ts';
import { nearestCity } from '../../outside/geography.ts';
import { flag, list, number, record, whole } from '../../server/shape.ts';
import { page } from '../../server/page.ts';

/** Who the platform is, how it looks and what it offers. */
export default {
  texts,
  routes({ get, open, admin }) {
    // The lean answer is a copy with another dbName, so the shared record keeps its own.
    open.get('/Horizontal/HorizontalId', (call) => (isLean(call) ? { ...platform, dbName: leanHost } : platform));
    // Hidden languages are included just for the exact text "false"; without the parameter, or
    // with another value, the answer has the shown ones.
    open.get('/Horizontal/Languages', ({ query }) =>
      query['isShown'] === 'false' ? languages : languages.filter(({ isShow }) => isShow),
    );
    open.get('/Horizontal/layout', () => layout);
    open.get('/Horizontal/Settings', () => horizontalSettings);
    admin.post('/Horizontal/Settings', whole<HorizontalSettings>(), ({ body }) => saveSettings(body));
    open.get('/GeneralSettings/feature-settings', () => featureSettings);
    open.get('/seo', seoData);
    open.get('/widgets/zendesk', () => ({
      authToken: 'local-help-desk',
      color: layout.primaryColor,
      culture: 'en-GB',
    }));
    open.post(['/platform-event', '/platform-event/landing'], keepUsageEvent);

    open.get('/UserTypes', () => userTypes);
    // The kind in the address makes no difference to the answer.
    get('/UserTypes/GetByAction/:kind', () => userTypes);

    open.get('/sso/isenabled', ssoEnabledSettings);
    admin.get('/sso/settings', () => signInSettings);
    admin.post('/sso/settings/login-options', whole<SsoSettings>(), ({ body }) => saveLoginOptions(body));
    // Registers three addresses with one handler: "/sso/settings" itself and the same with
    // "/metadata" and "/open-id" after it.
    for (const kind of ['', '/metadata', '/open-id']) {
      admin.post(`/sso/settings${kind}`, whole<SsoSettings>(), ({ body }) => saveIdentityProvider(body));
    }
    open.post('/desk/single-sign-on', () => page('Switched', changeKind()));

    admin.put('/RegionSettings/SetDefaultLanguage/:id', ({ id }) => setDefaultLanguage(id()));
    admin.post(
      '/RegionSettings/UpdateShownLanguages',
      list(record({ sharedLanguageId: number, isShow: flag })),
      ({ body }) => showLanguages(body),
    );
    admin.get('/Translation/PlatformTranslation', textTable);
    // Takes the first file of the upload and ignores further ones.
    admin.post('/Translation/Upload', ({ files }) => takeTextTable(files[0]));
  },
} satisfies Feature;

function saveSettings(changes: HorizontalSettings): HorizontalSettings {
  if (changes.email && !/^\S+@\S+\.\S+$/.test(changes.email)) {
    throw new Failure(400, 'The contact e-mail address is not complete.', { email: ['Add the part after the dot.'] });
  }
  if (changes.location) {
    const { lat, lng } = changes.location;
    // The region follows from the coordinates, whatever the client sent with them.
    horizontalSettings.locationISORegionName = nearestCity(lat, lng).countryCode.toLowerCase();
    // Without this, the merge below would put the client's region over the one just worked out.
    delete changes.locationISORegionName;
  }
  // Merges into the shared object, so fields that were not sent keep their values. A location is
  // replaced as a whole, not field by field.
  return Object.assign(horizontalSettings, changes);
}
