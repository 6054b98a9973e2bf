/*
 * Two fixed tables drive the privacy page: the answers a member can pick, and the questions under
 * their two titles. The rows tie stored enum values to the keys of their texts and to parts of
 * element ids. The list component gives both tables to its template, and its `choose` takes one
 * row of each.
 */
import { PrivacySettingAnswerType } from '../../profile/model/privacy-setting-answer-type';
import { PrivacySettingType } from '../../profile/model/privacy-setting-type';

/**
 * Only `value` is sent to the back end. `eventName` ends the logged type, so hiding the phone
 * number is logged as `Phone_hide`.
 */
export const privacyAnswers = [
  { value: PrivacySettingAnswerType.All, textKey: 'everyMember', id: 'AllOption', eventName: 'all' },
  {
    value: PrivacySettingAnswerType.MentoringRelationships,
    textKey: 'mentoringPartners',
    id: 'MentoringOption',
    eventName: 'mentoring',
  },
  { value: PrivacySettingAnswerType.Hide, textKey: 'nobody', id: 'HideOption', eventName: 'hide' },
];

/**
 * Taken from the rows, so a field added to them belongs to the type as well.
 */
export type PrivacyAnswer = (typeof privacyAnswers)[number];

export interface PrivacyQuestion {
  setting: PrivacySettingType;
  textKey: string;
  /** The text of one question brings its question mark along. */
  mark: '?' | '';
  /** Element ids begin with it. */
  id: string;
}

/**
 * `PhoneNumber` becomes the id `privacySettingsListPhoneNumber`. The mark has to be passed only
 * where it differs from `?`.
 */
const question = (setting: PrivacySettingType, textKey: string, id: string, mark: '?' | '' = '?'): PrivacyQuestion => ({
  setting,
  textKey,
  mark,
  id: `privacySettingsList${id}`,
});

export const privacyQuestions = [
  {
    titleKey: 'general',
    questions: [
      question(PrivacySettingType.Phone, 'whoCanSeeYourPhoneNumber', 'PhoneNumber'),
      question(PrivacySettingType.Email, 'whoCanSeeYourEmailAddress', 'Email', ''),
      question(PrivacySettingType.Location, 'whoCanSeeYourLocationCityStateAndCountry', 'Location'),
      question(PrivacySettingType.Messages, 'whoCanSendYouMessages', 'Messages'),
    ],
  },
  {
    titleKey: 'socialMediaMessaging',
    questions: [
      question(PrivacySettingType.Skype, 'whoCanContactYouViaSkype', 'SkypeMessage'),
      question(PrivacySettingType.FacebookMessenger, 'whoCanContactYouViaFacebookMessenger', 'FaceBookMessage'),
      question(PrivacySettingType.GoogleHangsout, 'whoCanContactYouViaGoogleHangouts', 'GoogleHangOut'),
      question(PrivacySettingType.GoogleCalendar, 'whoCanSendYouGoogleCalendarInvitations', 'CalenderInvite'),
    ],
  },
];
