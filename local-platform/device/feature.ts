import type { DeviceRegistration } from '../../src/core/device/device-registration.ts';
import { providerToken } from '../accounts/outside-visitors.ts';
import type { Feature } from '../server/feature.ts';
import { keep } from '../server/records.ts';

const devices: DeviceRegistration[] = [];

/** What only the phone app asks for. */
export default {
  routes({ get, post }) {
    post('/device-registration', ({ body }) => keep(devices, [body as DeviceRegistration])[0]!.id);
    post('/device-registration/register', ({ body }) => keep(devices, [body as DeviceRegistration]).length > 0);
    post('/notification-message/set-all-view/:isViewed', () => true);
    /* The code is the e-mail address of whoever signed in. */
    get(
      '/social-linkedin/get-token',
      ({ query }) => ({ access_token: providerToken('linkedin', query['authCode'] ?? '') }),
      { open: true },
    );
  },
} satisfies Feature;
