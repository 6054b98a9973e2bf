import type { Texts } from '../../server/feature.ts';

/** The details of many members at once, and uploads that take their time. */
export const texts: Texts = {
  english: {
    userManagementToUpload: 'Correct the details of many members in one go.',
    userManagementDownloadTemplate: 'Get the file',
    createUserTemplate: 'Only some of the members',
    selectDownloadData: 'The file then holds those who fit all of these dates.',
    userManagementEditTemplate: 'Edit it',
    userManagementCannotChangeEmail: 'Leave the e-mail addresses as they are: they say whom a line is about.',
    userManagementUploadTemplate: 'Bring it back',
    forAssistance:
      'Do you need a hand? Write to <a href="mailto:support@larkmoor.example">support@larkmoor.example</a>.',
    YouWillReceiveEmailWhenProcessFinished: 'You will get an e-mail when it is done, so you need not wait here.',
    areYouSureYouWantCancelUpload: 'Stop reading this file? Nothing in it will be used.',
    uploadSuccessfullyCancelled: 'Stopped. Nothing was changed.',
  },
  hebrew: {
    userManagementToUpload: 'תיקון הפרטים של חברים רבים בבת אחת.',
    userManagementDownloadTemplate: 'קבלת הקובץ',
    createUserTemplate: 'רק חלק מהחברים',
    selectDownloadData: 'הקובץ יכיל רק את מי שמתאימים לכל התאריכים האלה.',
    userManagementEditTemplate: 'עריכת הקובץ',
    userManagementCannotChangeEmail: 'אין לשנות את כתובות הדוא״ל: הן אומרות על מי כל שורה.',
    userManagementUploadTemplate: 'החזרת הקובץ',
    forAssistance: 'צריכים עזרה? כתבו אל <a href="mailto:support@larkmoor.example">support@larkmoor.example</a>.',
    YouWillReceiveEmailWhenProcessFinished: 'יישלח אליך דוא״ל בסיום, אין צורך לחכות כאן.',
    areYouSureYouWantCancelUpload: 'להפסיק לקרוא את הקובץ? לא ייעשה שימוש בשום דבר ממנו.',
    uploadSuccessfullyCancelled: 'נעצר. שום דבר לא השתנה.',
  },
  french: {
    userManagementToUpload: 'Corrigez les informations de nombreux membres d’un seul coup.',
    userManagementDownloadTemplate: 'Obtenez le fichier',
    createUserTemplate: 'Seulement certains membres',
    selectDownloadData: 'Le fichier ne contient alors que ceux qui correspondent à toutes ces dates.',
    userManagementEditTemplate: 'Modifiez-le',
    userManagementCannotChangeEmail:
      'Laissez les adresses e-mail telles quelles : elles disent de qui parle chaque ligne.',
    userManagementUploadTemplate: 'Rapportez-le',
    forAssistance: 'Besoin d’aide ? Écrivez à <a href="mailto:support@larkmoor.example">support@larkmoor.example</a>.',
    YouWillReceiveEmailWhenProcessFinished: 'Vous recevrez un e-mail à la fin : inutile d’attendre ici.',
    areYouSureYouWantCancelUpload: 'Arrêter la lecture de ce fichier ? Rien n’en sera repris.',
    uploadSuccessfullyCancelled: 'Arrêté. Rien n’a changé.',
  },
};
