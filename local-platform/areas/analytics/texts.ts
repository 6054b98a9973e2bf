import type { Texts } from '../../server/feature.ts';

export const texts: Texts = {
  english: {
    willingToGiveAnalytics: 'Willing to give',
    businessDirectoryAnalytics: 'Business directory analytics',
    engagementCategories: 'Engagement categories',
    virtualChatAnalytics: 'Video call analytics',
  },
  hebrew: {
    willingToGiveAnalytics: 'נכונות לתת',
    businessDirectoryAnalytics: 'נתוני מדריך העסקים',
    engagementCategories: 'קטגוריות מעורבות',
    virtualChatAnalytics: 'נתוני שיחות וידאו',
  },
  french: {
    willingToGiveAnalytics: 'Prêts à donner',
    businessDirectoryAnalytics: 'Statistiques de l’annuaire des entreprises',
    engagementCategories: 'Catégories d’engagement',
    virtualChatAnalytics: 'Statistiques des appels vidéo',
  },
};
