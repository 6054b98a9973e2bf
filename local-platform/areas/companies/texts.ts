import type { Texts } from '../../server/feature.ts';

/** Choosing a company. */
export const texts: Texts = {
  english: {
    Company: 'Company',
    companyNotFound: 'No company of that name yet',
  },
  hebrew: {
    Company: 'מקום עבודה',
    companyNotFound: 'עדיין אין חברה בשם הזה',
  },
  french: {
    Company: 'Entreprise',
    companyNotFound: 'Pas encore d’entreprise de ce nom',
  },
};
