import type { HorizontalSettings } from '../../../src/core/settings/horizontal-settings.ts';
import { Failure } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { languages } from './languages.ts';
import { featureSettings, horizontalSettings, layout, platform } from './platform.ts';
import { seoData } from './seo.ts';
import { signInSettings, ssoEnabledSettings, type SignInSettings } from './sign-in.ts';
import { userTypes } from './user-types.ts';
import { whole } from '../../server/shape.ts';

const jobTypes = { 1: 'Full time', 2: 'Part time', 3: 'Internship', 4: 'Freelance', 5: 'Volunteering' };

/** Who the platform is, how it looks and what it offers. */
export default {
  routes({ get, open, admin }) {
    open.get('/Horizontal/HorizontalId', () => platform);
    open.get('/Horizontal/Languages', ({ query }) =>
      query['isShown'] === 'false' ? languages : languages.filter(({ isShow }) => isShow),
    );
    open.get('/Horizontal/layout', () => layout);
    open.get('/Horizontal/Settings', () => horizontalSettings);
    admin.post('/Horizontal/Settings', whole<HorizontalSettings>(), ({ body }) => saveSettings(body));
    admin.post('/Horizontal/ApprovalSettings/:type', ({ id }) => {
      horizontalSettings.approvalSettingsType = id('type');
      return true;
    });
    open.get('/GeneralSettings/feature-settings', () => featureSettings);
    open.get('/seo', seoData);
    get('/Crm/type', () => ({ crmType: 3, executionType: 0 }));
    open.get('/widgets/zendesk', () => ({
      authToken: 'local-help-desk',
      color: layout.primaryColor,
      culture: 'en-GB',
    }));
    open.post('/platform-event', () => true);
    open.post('/platform-event/landing', () => true);

    open.get('/UserTypes', () => userTypes);
    get('/UserTypes/GetByAction/:kind', () => userTypes);
    get('/JobTypes/UserJobTypes', () => jobTypes);

    open.get('/sso/isenabled', ssoEnabledSettings);
    admin.get('/sso/settings', () => signInSettings);
    for (const kind of ['', '/metadata', '/open-id', '/login-options']) {
      admin.post(`/sso/settings${kind}`, whole<Partial<SignInSettings>>(), ({ body }) => saveSignIn(body));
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
