/*
 * Holds the texts of the automatic e-mails, works out who receives them and sends the mentoring
 * reminder on demand. A letter is built from its template, filled with the first name and mailed
 * person by person, while keep records the whole sending once. On loading, the module also records
 * birthday e-mails for the past twelve days without mailing anybody.
 */
import { MentorshipItemType } from '../../../src/core/offers/mentorship-item-type.ts';
import { ZnUserNotificationSettingType } from '../../../src/core/notifications/zn-user-notification-setting-type.ts';
import { type AutomaticEmailsSettings, AutomaticEmailType } from '../../../src/mail/model/automatic-email-settings.ts';
import { EmailMessageType } from '../../../src/mail/model/email-message-type.ts';
import { SendToType } from '../../../src/mail/model/send-to-type.ts';
import { members } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { ago, dayText } from '../../community/time.ts';
import { clientLink } from '../../outside/mail/mail.ts';
import { filled, type Letter, letterHtml } from '../admin-mail/letter.ts';
import { keepSentMail } from '../admin-mail/sent-mails.ts';
import { chosenOf } from '../offers/options.ts';
import { prepopulated } from '../prepopulated/prepopulated.ts';
import { notifyByMail, wantsMail } from '../user-settings/notification-settings.ts';

/**
 * Changed in place by the settings route, so senders have to read it at the moment of sending.
 * Null stands for no recipients.
 */
export const automaticSettings: AutomaticEmailsSettings = {
  mentoringEmailSendType: SendToType.Registered,
  birthdayEmailSendType: SendToType.Both,
  classEmailSendType: null,
};

/**
 * The body is HTML and may contain #FirstName#; title and body together make up the letter.
 */
interface AutomaticEmail {
  messageType: EmailMessageType;
  subject: string;
  title: string;
  body: string;
}

/**
 * Being a Record over the whole enum, this fails the type check when a new type has no texts.
 */
const emails: Record<AutomaticEmailType, AutomaticEmail> = {
  [AutomaticEmailType.MentoringReminder]: {
    messageType: EmailMessageType.MentoringAutomaticEmail,
    subject: 'Two hours a month',
    title: 'Somebody is one step behind you',
    body: `<p>Dear #FirstName#,</p><p>Students ask us who could tell them about your work. Mostly it takes listening, and a coffee. And if you would rather ask than answer: somebody is one step ahead of you, too.</p><p><a href="${clientLink('/mentoring')}">Say what you offer or seek</a></p>`,
  },
  [AutomaticEmailType.BirthdayEmail]: {
    messageType: EmailMessageType.BirthdayAutomaticEmail,
    subject: 'Happy birthday!',
    title: 'Cake is not included',
    body: '<p>Dear #FirstName#,</p><p>The bell rang once more than usual this morning. We would like to think it meant you. Have a lovely day!</p>',
  },
  [AutomaticEmailType.ClassEmail]: {
    messageType: EmailMessageType.ClassAutomaticEmail,
    subject: 'Your class is here',
    title: 'Some of them still have your notes',
    body: `<p>Dear #FirstName#,</p><p>People from your year have found each other again. Your seat is free.</p><p><a href="${clientLink('/')}">Come in</a></p>`,
  },
};

/**
 * The name placeholder is still in the result, which suits a preview; a sender has to run it
 * through filled.
 */
export function letterOf(type: AutomaticEmailType): Letter {
  const { subject, title, body } = emails[type];
  return { subject, html: letterHtml({ title, body }) };
}

/**
 * Registered yields members only, Prepopulated yields only expected people with an e-mail address,
 * and Both joins the two. Whoever does not want news and reminders is then taken out.
 */
const peopleFor = (sendTo: SendToType): Person[] =>
  [
    ...(sendTo === SendToType.Prepopulated ? [] : members()),
    ...(sendTo === SendToType.Registered ? [] : prepopulated.filter(({ email }) => email)),
  ].filter((person) => wantsMail(person, ZnUserNotificationSettingType.SystemNewsAndReminders));

/** Reminds those who have not said yet what they offer or seek. False when nobody is left to remind. */
export function sendMentoringReminder(): boolean {
  const sendTo = automaticSettings.mentoringEmailSendType;
  // One chosen option of either kind, offering or seeking, is enough to be left in peace.
  const people = (sendTo === null ? [] : peopleFor(sendTo)).filter(
    (person) => !chosenOf(person, MentorshipItemType.OfferMentoring, MentorshipItemType.SeekMentoring).length,
  );
  for (const person of people) {
    const { subject, html } = filled(letterOf(AutomaticEmailType.MentoringReminder), person.firstName);
    notifyByMail(person, ZnUserNotificationSettingType.SystemNewsAndReminders, subject, html);
  }
  // Records the same people who were just written to; with none, keep does nothing.
  keep(AutomaticEmailType.MentoringReminder, people, new Date());
  return people.length > 0;
}

/**
 * Stores the unfilled template with all recipients in one entry. The date is a parameter because
 * birthday e-mails are recorded for past days.
 */
function keep(type: AutomaticEmailType, people: readonly Person[], sentDate: Date): void {
  const { messageType, subject, title, body } = emails[type];
  if (people.length) {
    keepSentMail(
      {
        groupId: 0,
        listIds: [],
        type: messageType,
        subject,
        imageUrl: '',
        bodyTitle: title,
        messageBody: body,
        sentDate,
      },
      people,
    );
  }
}

// Those of the last days; nobody has a birthday on some.
for (let days = 12; days > 0; days--) {
  // Counts from 12 days ago down to yesterday, so the oldest entry is recorded first and today is
  // left out.
  const date = ago(days, 6);
  // Cutting five characters drops the year: 1988-04-17 becomes 04-17. A birthday on 29 February
  // therefore matches in leap years only.
  const isToday = ({ birthday }: Person): boolean => birthday.slice(5) === dayText(date).slice(5);
  keep(AutomaticEmailType.BirthdayEmail, peopleFor(SendToType.Both).filter(isToday), date);
}
