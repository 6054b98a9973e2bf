/*
 * Backs the large form controls with their texts and two calls: one stores an uploaded picture,
 * the other sends the confirmation mail once more. Both hand the real work to other modules and
 * only pick out and check what came in with the call.
 */
import { personById } from '../community/people.ts';
import { sendConfirmation } from '../registration/confirmation.ts';
import { content, Failure } from '../server/answers.ts';
import type { Feature } from '../server/feature.ts';
import { storeFile } from '../server/uploads.ts';

/** What the large form controls ask of the platform, and their texts. */
export default {
  texts: {
    apply: 'Apply',
    bodyTitle: 'Title of the text',
    checkSpamFolder: 'Nothing there? Have a look at your spam folder.',
    emailVerification: 'Confirm your e-mail address',
    emailVerificationText: 'We have sent you an e-mail with a link. Open it to confirm that this address is yours:',
    fileTooBig: 'This file is too large',
    fileTooSmall: 'This file is too small',
    enterDescription: 'Please write a description',
    invalidLocation: 'Please choose a city, a state or a country. #location# is more exact than that.',
    pleaseUploadOnlyAllowedType: 'Please choose a file of one of the allowed kinds',
    RemoveImage: 'Remove picture',
    registrationTimespan: 'Registered between',
    updateTimespan: 'Updated between',
    loginTimespan: 'Signed in between',
    requiredContent: 'Please write a text',
    requiredSubject: 'Please enter a subject',
    resendEmail: 'Send the e-mail again',
    subject: 'Subject',
    upload: 'Upload',

    RightAndLeftBlocks: 'Left and right',
    TwoInlineBlocksLeftAndRight: 'Two texts, with a picture on the left and on the right',
    ThreeStories: 'Three stories',
    ThreeBlocks: 'Three pictures with a text beside each',
    OneColumn: 'One story',
    OneNewsItem: 'One picture with a text beside it',
    ThreeColumns: 'Three columns',
    ThreeNewsItems: 'Three short texts side by side, each under a picture',
    Bullets: 'List',
    ListOf10: 'A list of ten points',
  },
  routes({ post }) {
    post('/File', ({ files }) => {
      // The upload is found by the name of its form field, so files sent under another name are
      // ignored.
      const picture = files.find(({ field }) => field === 'file');
      // Covers two cases at once: without a file the optional chain gives undefined, which the
      // negation turns into true, and a type such as "application/pdf" fails the comparison.
      // Either way nothing is stored.
      if (!picture?.type.startsWith('image/')) {
        throw new Failure(400, 'This is not a picture.');
      }
      // The answer is whatever storeFile returns for the picture.
      return storeFile(picture);
    });
    post(
      '/Account/RevokeEmailConfirmation',
      ({ query }) => {
        // The person comes from the query and not from a session, as the call is open to people
        // who have not signed in. Query values are text, hence the conversion; a missing userId
        // becomes NaN.
        sendConfirmation(personById(Number(query['userId'])));
        return content(true);
      },
      { open: true },
    );
  },
} satisfies Feature;
