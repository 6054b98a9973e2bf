import type { DeviceRegistration } from '../../../src/core/device/device-registration.ts';
import { providerToken } from '../../areas/accounts/outside-visitors.ts';
import type { Call, Feature } from '../../server/feature.ts';
import { keep } from '../../server/records.ts';

const devices: DeviceRegistration[] = [];

/** What only the phone app asks for. */
export default {
  routes({ post, open }) {
    post('/device-registration', ({ body }: Call<DeviceRegistration>) => keep(devices, [body])[0]!.id);
    post('/device-registration/register', ({ body }: Call<DeviceRegistration>) => keep(devices, [body]).length > 0);
    post('/notification-message/set-all-view/:isViewed', () => true);
    // The code is the e-mail address of whoever signed in.
    open.get('/social-linkedin/get-token', ({ query }) => ({
      access_token: providerToken('linkedin', query['authCode'] ?? ''),
    }));
  },
} satisfies Feature;
