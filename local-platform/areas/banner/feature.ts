/*
 * Serves the one picture over the feed from a variable in memory, which an upload replaces and a
 * deletion sets to null.
 */
import { picture } from '../../community/pictures/addresses.ts';
import type { Feature } from '../../server/feature.ts';
import { storePicture } from '../../server/uploads.ts';

let banner: string | null = picture('panorama');

/** The picture over the feed. */
export default {
  routes({ get, admin }) {
    get('/feed/banner', () => banner);
    // The assignment doubles as the answer.
    admin.post('/feed/banner', ({ files: [file] }) => (banner = storePicture(file)));
    admin.delete('/feed/banner', () => {
      banner = null;
      return true;
    });
  },
} satisfies Feature;
