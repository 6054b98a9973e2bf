/*
 * Supplies the names of four analytics reports in English, Hebrew and French. The three languages
 * have the same keys, so a key added to one needs its wording in the others as well.
 */
import type { Texts } from '../../server/feature.ts';

export const texts: Texts = {
  english: {
    willingToGiveAnalytics: 'Willing to give',
    businessDirectoryAnalytics: 'Business directory report',
    engagementCategories: 'Engagement metrics',
    virtualChatAnalytics: 'Video calls',
  },
  hebrew: {
    willingToGiveAnalytics: 'נכונות לתת',
    businessDirectoryAnalytics: 'דוח מדריך העסקים',
    engagementCategories: 'מדדי מעורבות',
    virtualChatAnalytics: 'שיחות וידאו',
  },
  french: {
    willingToGiveAnalytics: 'Prêts à donner',
    businessDirectoryAnalytics: 'Rapport de l’annuaire des entreprises',
    engagementCategories: 'Mesures d’engagement',
    virtualChatAnalytics: 'Appels vidéo',
  },
};
