import type { Texts } from '../../server/feature.ts';

/** Choosing a company. */
export const texts: Texts = {
  english: {
    companyNotFound: 'No company of that name yet',
  },
  hebrew: {
    companyNotFound: 'עדיין אין חברה בשם הזה',
  },
  french: {
    companyNotFound: 'Pas encore d’entreprise de ce nom',
  },
};
