import type { Texts } from '../../server/feature.ts';

export const texts: Texts = {
  english: {
    analytics_FailedToLoad: 'Failed to load data',
    analytics_NothingToShow: 'Nothing to show for this period',
    analytics_SaveAsPdf: 'Print report',
    analytics_PdfFailed: 'The report could not be saved. Please try again.',
    willingToGiveAnalytics: 'Willing to give',
    businessDirectoryAnalytics: 'Business directory analytics',
    engagementCategories: 'Engagement categories',
    virtualChatAnalytics: 'Video call analytics',
  },
  hebrew: {
    analytics_FailedToLoad: 'טעינת הנתונים נכשלה',
    analytics_NothingToShow: 'אין נתונים לתקופה הזאת',
    analytics_SaveAsPdf: 'הדפסת הדוח',
    analytics_PdfFailed: 'לא ניתן היה לשמור את הדוח. נא לנסות שוב.',
    willingToGiveAnalytics: 'נכונות לתת',
    businessDirectoryAnalytics: 'נתוני מדריך העסקים',
    engagementCategories: 'קטגוריות מעורבות',
    virtualChatAnalytics: 'נתוני שיחות וידאו',
  },
  french: {
    analytics_FailedToLoad: 'Les données n’ont pas pu être chargées',
    analytics_NothingToShow: 'Rien à montrer pour cette période',
    analytics_SaveAsPdf: 'Imprimer le rapport',
    analytics_PdfFailed: 'Le rapport n’a pas pu être enregistré. Veuillez réessayer.',
    willingToGiveAnalytics: 'Prêts à donner',
    businessDirectoryAnalytics: 'Statistiques de l’annuaire des entreprises',
    engagementCategories: 'Catégories d’engagement',
    virtualChatAnalytics: 'Statistiques des appels vidéo',
  },
};
