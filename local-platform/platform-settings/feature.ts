import type { HorizontalSettings } from '../../src/core/settings/horizontal-settings.ts';
import { Failure } from '../server/answers.ts';
import type { Feature } from '../server/feature.ts';
import { languages } from './languages.ts';
import { featureSettings, horizontalSettings, layout, platform } from './platform.ts';
import { seoData } from './seo.ts';
import { signInSettings, ssoEnabledSettings, type SignInSettings } from './sign-in.ts';
import { userTypes } from './user-types.ts';

const jobTypes = { 1: 'Full time', 2: 'Part time', 3: 'Internship', 4: 'Freelance', 5: 'Volunteering' };

/** Who the platform is, how it looks and what it offers. */
export default {
  routes({ get, post }) {
    get('/Horizontal/HorizontalId', () => platform, { open: true });
    get(
      '/Horizontal/Languages',
      ({ query }) => (query['isShown'] === 'false' ? languages : languages.filter(({ isShow }) => isShow)),
      { open: true },
    );
    get('/Horizontal/layout', () => layout, { open: true });
    get('/Horizontal/Settings', () => horizontalSettings, { open: true });
    post('/Horizontal/Settings', ({ body }) => saveSettings(body as HorizontalSettings), { admin: true });
    post(
      '/Horizontal/ApprovalSettings/:type',
      ({ id }) => {
        horizontalSettings.approvalSettingsType = id('type');
        return true;
      },
      { admin: true },
    );
    get('/GeneralSettings/feature-settings', () => featureSettings, { open: true });
    get('/seo', seoData, { open: true });
    get('/Crm/type', () => ({ crmType: 3, executionType: 0 }));
    get('/widgets/zendesk', () => ({ authToken: 'local-help-desk', color: layout.primaryColor, culture: 'en-GB' }), {
      open: true,
    });
    post('/platform-event', () => true, { open: true });
    post('/platform-event/landing', () => true, { open: true });

    get('/UserTypes', () => userTypes, { open: true });
    get('/UserTypes/GetByAction/:kind', () => userTypes);
    get('/JobTypes/UserJobTypes', () => jobTypes);

    get('/sso/isenabled', ssoEnabledSettings, { open: true });
    get('/sso/settings', () => signInSettings, { admin: true });
    for (const kind of ['', '/metadata', '/open-id', '/login-options']) {
      post(`/sso/settings${kind}`, ({ body }) => saveSignIn(body as Partial<SignInSettings>), { admin: true });
    }
  },
} satisfies Feature;

function saveSettings(changes: HorizontalSettings): HorizontalSettings {
  if (changes.email && !/^\S+@\S+\.\S+$/.test(changes.email)) {
    throw new Failure(400, 'The contact e-mail address is not complete.', { email: ['Add the part after the dot.'] });
  }
  return Object.assign(horizontalSettings, changes);
}

function saveSignIn(changes: Partial<SignInSettings>): SignInSettings {
  if (changes.metadataLocation && !URL.canParse(changes.metadataLocation)) {
    throw new Failure(400, 'The address of the metadata is not complete.');
  }
  return Object.assign(signInSettings, changes, { isVerified: true });
}
