import type { FeatureSettings } from '../../core/settings/feature-settings';
import {
  AutomaticEmailSettingKey,
  type AutomaticEmailsSettings,
  AutomaticEmailType,
} from '../model/automatic-email-settings';
import { SendToType } from '../model/send-to-type';

/** What the page of automatic e-mails knows of one of them. */
export interface AutomaticEmail {
  type: AutomaticEmailType;
  feature: keyof FeatureSettings;
  titleKey: string;
  icon: string;
  /** How the ids of its elements begin. */
  id: string;
  settingKey: AutomaticEmailSettingKey;
  setting: keyof AutomaticEmailsSettings;
  /** Who gets it when it is switched on for the first time. */
  usualSendToType: SendToType;
  hasFixedRecipients?: boolean;
  canBeSentNow?: boolean;
}

/** In the order in which they are shown. */
export const automaticEmails: readonly AutomaticEmail[] = [
  {
    type: AutomaticEmailType.MentoringReminder,
    feature: 'isMentoringAutomaticEmailsEnabled',
    titleKey: 'automaticEmails_MentoringReminder',
    icon: 'mdi-teach',
    id: 'automaticEmails_mentoringReminder',
    settingKey: AutomaticEmailSettingKey.AutomaticEmailMentoringSendTo,
    setting: 'mentoringEmailSendType',
    usualSendToType: SendToType.Both,
    canBeSentNow: true,
  },
  {
    type: AutomaticEmailType.BirthdayEmail,
    feature: 'isBirthdayAutomaticEmailsEnabled',
    titleKey: 'automaticEmails_BirthdayEmail',
    icon: 'mdi-cake-variant',
    id: 'automaticEmails_birthdayEmail',
    settingKey: AutomaticEmailSettingKey.AutomaticEmailBirthdaySendTo,
    setting: 'birthdayEmailSendType',
    usualSendToType: SendToType.Both,
  },
  {
    type: AutomaticEmailType.ClassEmail,
    feature: 'isClassAutomaticEmailsEnabled',
    titleKey: 'automaticEmails_ClassEmail',
    icon: 'mdi-account-supervisor',
    id: 'automaticEmails_classEmail',
    settingKey: AutomaticEmailSettingKey.AutomaticEmailClassSendTo,
    setting: 'classEmailSendType',
    usualSendToType: SendToType.Prepopulated,
    hasFixedRecipients: true,
  },
];
