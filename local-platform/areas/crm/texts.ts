import type { Texts } from '../../server/feature.ts';

/** The link to the community's CRM. */
export const texts: Texts = {
  english: {
    syncLog: 'Sync log',
    connection: 'Connection',
    syncSettings: 'Sync settings',
    batchProcessing: 'Batch processing',
    advanced: 'Advanced',
  },
  hebrew: {
    syncLog: 'יומן סנכרון',
    connection: 'חיבור',
    syncSettings: 'הגדרות סנכרון',
    batchProcessing: 'עיבוד באצווה',
    advanced: 'מתקדם',
  },
  french: {
    syncLog: 'Journal de synchronisation',
    connection: 'Connexion',
    syncSettings: 'Réglages de synchronisation',
    batchProcessing: 'Traitement par lots',
    advanced: 'Avancé',
  },
};
