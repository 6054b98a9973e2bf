import { picture } from '../pictures/addresses.ts';
import { Failure } from '../server/answers.ts';
import type { Feature } from '../server/feature.ts';
import { storeFile } from '../server/uploads.ts';

let banner: string | null = picture('panorama');

/** The picture over the feed. */
export default {
  routes({ get, post, delete: remove }) {
    get('/feed/banner', () => banner);
    post(
      '/feed/banner',
      ({ files: [file] }) => {
        if (!file?.type.startsWith('image/')) {
          throw new Failure(400, 'The banner has to be a picture.');
        }
        return (banner = storeFile(file));
      },
      { admin: true },
    );
    remove(
      '/feed/banner',
      () => {
        banner = null;
        return true;
      },
      { admin: true },
    );
  },
} satisfies Feature;
