/*
 * Adds two routes for the form controls: one stores the picture sent in the field `file`, the
 * other sends a confirmation to the person whose id is in the query.
 */
import { personById } from '../../community/people.ts';
import { sendConfirmation } from '../registration/confirmation.ts';
import { content } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { storePicture } from '../../server/uploads.ts';
import { texts } from './texts.ts';

/** What the large form controls ask of the platform, and their texts. */
export default {
  texts,
  routes({ post, open }) {
    post('/File', ({ files }) => storePicture(files.find(({ field }) => field === 'file')));
    open.post('/Account/RevokeEmailConfirmation', ({ query }) => {
      sendConfirmation(personById(Number(query['userId'])));
      return content(true);
    });
  },
} satisfies Feature;
