import type { UserSubscription } from '../../src/core/settings/user-subscription.ts';
import { Failure } from '../server/answers.ts';
import type { Call, Feature } from '../server/feature.ts';
import { answer, answersOf, hasSeenAll, subscriptionOptions } from './subscriptions.ts';

/** Members who have not looked at their profile for long; the first visit settles it. */
const dueForReminder = new Set([12, 27, 58]);

/** The frame of every page: menus, header, and what members are asked when they enter. */
export default {
  texts: {
    updateCoverPhoto: 'Update cover photo',
    editBanner: 'Edit cover photo',
    uploadPhoto: 'Upload photo',
    photoUploadMinWidth: 'at least #width# wide',
    photoUploadMinHeight: 'at least #height# high',
    deletePhoto: 'Delete photo',
    aCoverPhotoIsAGreat: 'A cover photo is a great way to welcome people. Delete it anyway?',
    UpdateProfile_Title: 'Is your profile up to date?',
    UpdateProfile_Content: 'A new job, a new city? Tell the people you know here.',
    UpdateProfileCapitals: 'Update profile',
  },
  hebrew: {
    updateCoverPhoto: 'החלפת תמונת הנושא',
    editBanner: 'עריכת תמונת הנושא',
    uploadPhoto: 'העלאת תמונה',
    photoUploadMinWidth: 'ברוחב #width# לפחות',
    photoUploadMinHeight: 'בגובה #height# לפחות',
    deletePhoto: 'מחיקת התמונה',
    aCoverPhotoIsAGreat: 'תמונת נושא היא דרך נהדרת לקבל את פני האנשים. למחוק אותה בכל זאת?',
    UpdateProfile_Title: 'הפרופיל שלך מעודכן?',
    UpdateProfile_Content: 'עבודה חדשה, עיר חדשה? ספר/י למי שמכיר אותך כאן.',
    UpdateProfileCapitals: 'עדכון הפרופיל',
  },
  routes({ get, post, put }) {
    get('/UserProfile/reminder', ({ me }) => ({ isAlertDueDate: dueForReminder.has(me.id) }));
    post('/UserProfile/reminder', ({ me }) => dueForReminder.delete(me.id));

    get('/User/subscriptions/is-all-seen', ({ me }) => hasSeenAll(me.id));
    get('/GeneralSettings/AdditionalSettings/0', () => subscriptionOptions, { open: true });
    get('/user-settings/:id/subscriptions', (call) => ({ userOptions: answersOf(own(call)) }));
    put('/user-settings/:id/subscriptions', (call: Call<UserSubscription[] | null>) => {
      answer(own(call), call.body ?? []);
      return true;
    });

    get('/private-messages/get-messages-amount', ({ me }) => me.id % 4);
  },
} satisfies Feature;

function own({ me, id }: Call): number {
  if (id() !== me.id && !me.isSchoolAdmin) {
    throw new Failure(401, 'These are somebody else’s settings.');
  }
  return id();
}
