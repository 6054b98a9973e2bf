/*
 * Gives administrators the routes to read and change who receives the automatic e-mails, to
 * preview each one and to send the mentoring reminder at once. Settings are written straight into
 * the object that emails.ts reads, so a change holds from the next sending on.
 */
import {
  AutomaticEmailSettingKey as Key,
  type AutomaticEmailsSettings,
  AutomaticEmailType,
} from '../../../src/mail/model/automatic-email-settings.ts';
import { SendToType } from '../../../src/mail/model/send-to-type.ts';
import { Failure } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { kindOf, oneOf, optional, record } from '../../server/shape.ts';
import { automaticSettings, letterOf, sendMentoringReminder } from './emails.ts';
import { texts } from './texts.ts';

/**
 * Translates the key that a request names into the field it changes; the Record type demands an
 * entry for every key.
 */
const settingOf: Record<Key, keyof AutomaticEmailsSettings> = {
  [Key.AutomaticEmailMentoringSendTo]: 'mentoringEmailSendType',
  [Key.AutomaticEmailBirthdaySendTo]: 'birthdayEmailSendType',
  [Key.AutomaticEmailClassSendTo]: 'classEmailSendType',
};

const kind = kindOf<AutomaticEmailType>(AutomaticEmailType);

/** What the platform writes to people by itself. */
export default {
  texts,
  routes({ admin }) {
    admin.get('/automatic-emails/settings', () => automaticSettings);
    admin.put(
      '/automatic-emails/settings',
      record({
        settingKeyType: kindOf<Key>(Key),
        value: optional(oneOf(SendToType.Registered, SendToType.Prepopulated, SendToType.Both)),
      }),
      ({ body: { settingKeyType, value } }) => {
        // A request without a value stores null, which switches that e-mail's recipients off.
        automaticSettings[settingOf[settingKeyType]] = value ?? null;
        return true;
      },
    );
    admin.get('/automatic-emails/preview/:type', ({ id }) => {
      const { subject, html } = letterOf(kind(id('type'), 'type'));
      return { subject, content: html };
    });
    admin.post('/automatic-emails/mail/:type', ({ id }) => {
      // An unknown type fails in kind; a known one other than the mentoring reminder is answered
      // with 400.
      if (kind(id('type'), 'type') !== AutomaticEmailType.MentoringReminder) {
        throw new Failure(400, 'This e-mail has its own day.');
      }
      // False tells the caller that nobody was left to remind.
      return sendMentoringReminder();
    });
  },
} satisfies Feature;
