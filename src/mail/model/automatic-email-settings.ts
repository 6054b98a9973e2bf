import type { SendToType } from './send-to-type';

/** The kinds of e-mail that the platform sends by itself. */
export enum AutomaticEmailType {
  MentoringReminder = 0,
  BirthdayEmail = 1,
  ClassEmail = 2,
}

/** The back end's names for who gets them. */
export enum AutomaticEmailSettingKey {
  AutomaticEmailMentoringSendTo = 92,
  AutomaticEmailBirthdaySendTo = 93,
  AutomaticEmailClassSendTo = 94,
}

/** Who gets each of the e-mails; nobody where it is null. */
export interface AutomaticEmailsSettings {
  mentoringEmailSendType: SendToType | null;
  birthdayEmailSendType: SendToType | null;
  classEmailSendType: SendToType | null;
}
