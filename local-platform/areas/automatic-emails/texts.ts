import type { Texts } from '../../server/feature.ts';

/** The e-mails that the platform sends by itself. */
export const texts: Texts = {
  english: {
    automaticEmails_Description: 'E-mails that the platform sends by itself. Each change is saved at once.',
    automaticEmails_MentoringReminder: 'Mentoring reminder',
    automaticEmails_MentoringReminderDescription:
      'Once a month, to those who have not said yet what mentoring they offer or seek.',
    automaticEmails_BirthdayEmail: 'Birthday e-mail',
    automaticEmails_BirthdayEmailDescription: 'In the morning of the day itself.',
    automaticEmails_ClassEmail: 'Class e-mail',
    automaticEmails_ClassEmailDescription:
      'Tells people who have not registered yet that others of their year are here.',
    previewEmail: 'Preview',
    recipientType: 'Who receives it',
    automaticEmails_SendManualEmailCapitals: 'Send now',
    automaticEmails_SendManualEmailApproveDialogDescription:
      'The reminder goes out to all of them at once, besides the monthly one.',
  },
  hebrew: {
    automaticEmails_Description: 'הודעות שהפלטפורמה שולחת מעצמה. כל שינוי נשמר מיד.',
    automaticEmails_MentoringReminder: 'תזכורת חונכות',
    automaticEmails_MentoringReminderDescription: 'פעם בחודש, למי שעוד לא אמרו איזו חונכות הם מציעים או מחפשים.',
    automaticEmails_BirthdayEmail: 'ברכת יום הולדת',
    automaticEmails_BirthdayEmailDescription: 'בבוקר יום ההולדת עצמו.',
    automaticEmails_ClassEmail: 'דוא״ל למחזור',
    automaticEmails_ClassEmailDescription: 'מספר לאנשים שעוד לא נרשמו שאחרים מהמחזור שלהם כבר כאן.',
    previewEmail: 'תצוגה מקדימה',
    recipientType: 'מי מקבל אותו',
    automaticEmails_SendManualEmailCapitals: 'לשלוח עכשיו',
    automaticEmails_SendManualEmailApproveDialogDescription: 'התזכורת תישלח לכולם מיד, בנוסף לזו החודשית.',
  },
  french: {
    automaticEmails_Description:
      'Les e-mails que la plateforme envoie d’elle-même. Chaque changement est enregistré aussitôt.',
    automaticEmails_MentoringReminder: 'Rappel du mentorat',
    automaticEmails_MentoringReminderDescription:
      'Une fois par mois, à ceux qui n’ont pas encore dit quel mentorat ils offrent ou cherchent.',
    automaticEmails_BirthdayEmail: 'E-mail d’anniversaire',
    automaticEmails_BirthdayEmailDescription: 'Le matin même du jour.',
    automaticEmails_ClassEmail: 'E-mail de promotion',
    automaticEmails_ClassEmailDescription:
      'Dit aux personnes pas encore inscrites que d’autres de leur promotion sont ici.',
    previewEmail: 'Aperçu',
    recipientType: 'Qui le reçoit',
    automaticEmails_SendManualEmailCapitals: 'Envoyer maintenant',
    automaticEmails_SendManualEmailApproveDialogDescription:
      'Le rappel part aussitôt à tous, en plus de celui du mois.',
  },
};
