import type { Texts } from '../../../server/feature.ts';

/** Taking companies over from the CRM. */
export const texts: Texts = {
  english: {
    companiesDataSource: 'Where the companies are in the CRM',
    saveCapitals: 'Save',
    crmConnectionFailed: 'The CRM is not connected, so it gives no companies.',
    companyDataSourceNotSpecified: 'Say first where the companies are in the CRM.',
    crmCompanies_ReviewData: 'Choose the companies for your members',
    lastSync: 'Last sync',
    crmCompanies_ImportCapitals: 'Import from the CRM',
    selectAllRows: 'Select all',
    removeAllCapitals: 'Remove all',
    replaceExistingCapitals: 'Replace existing',
    addToListCapitals: 'Add to list',
    crmCompanies_ImportWarning: 'A new import takes the place of this list, and your choice is lost.',
    crmCompanies_ReplaceWarning:
      'Members can then choose only the companies that you have selected here. All others leave the list of companies.',
  },
  hebrew: {
    companiesDataSource: 'היכן נמצאות החברות ב־CRM',
    saveCapitals: 'שמירה',
    crmConnectionFailed: 'ה־CRM אינו מחובר, ולכן לא מתקבלות ממנו חברות.',
    companyDataSourceNotSpecified: 'תחילה יש לציין היכן נמצאות החברות ב־CRM.',
    crmCompanies_ReviewData: 'בחירת החברות עבור החברים',
    lastSync: 'סנכרון אחרון',
    crmCompanies_ImportCapitals: 'ייבוא מה־CRM',
    selectAllRows: 'בחירת הכול',
    removeAllCapitals: 'הסרת הכול',
    replaceExistingCapitals: 'החלפת הקיימות',
    addToListCapitals: 'הוספה לרשימה',
    crmCompanies_ImportWarning: 'ייבוא חדש יבוא במקום הרשימה הזאת, והבחירה תאבד.',
    crmCompanies_ReplaceWarning: 'החברים יוכלו לבחור רק בחברות שנבחרו כאן. כל השאר יוסרו מרשימת החברות.',
  },
  french: {
    companiesDataSource: 'Où sont les entreprises dans le CRM',
    saveCapitals: 'Enregistrer',
    crmConnectionFailed: 'Le CRM n’est pas connecté : il ne donne pas d’entreprises.',
    companyDataSourceNotSpecified: 'Dites d’abord où sont les entreprises dans le CRM.',
    crmCompanies_ReviewData: 'Choisir les entreprises pour vos membres',
    lastSync: 'Dernière synchronisation\u00a0',
    crmCompanies_ImportCapitals: 'Importer du CRM',
    selectAllRows: 'Tout sélectionner',
    removeAllCapitals: 'Tout retirer',
    replaceExistingCapitals: 'Remplacer la liste',
    addToListCapitals: 'Ajouter à la liste',
    crmCompanies_ImportWarning: 'Une nouvelle importation remplace cette liste, et votre choix est perdu.',
    crmCompanies_ReplaceWarning:
      'Les membres ne pourront plus choisir que les entreprises sélectionnées ici. Les autres quittent la liste.',
  },
};
