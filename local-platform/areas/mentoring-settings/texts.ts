/*
 * Holds the wording of the mentoring settings in English, Hebrew and French, as plain data under
 * the same eight keys in each language.
 */
import type { Texts } from '../../server/feature.ts';

/**
 * A new key belongs in all three blocks. The two mentoringPoints keys are also looked up by name
 * when a weight gets its title, so renaming one here means changing nameKeys as well.
 */
export const texts: Texts = {
  english: {
    preselected: 'Ticked for new members',
    mentoringRestrictions: 'Limits',
    limitMentoringRequests: 'Mentors, with open requests',
    limitMentees: 'Mentees',
    assignYourPreferredWeighting: 'What makes a good match',
    mentoringPoints_Topics: 'The same topic',
    mentoringPoints_Years: 'Years since leaving',
    indicateFieldToYears: 'The year of leaving stands in',
  },
  hebrew: {
    preselected: 'מסומן לחברים חדשים',
    mentoringRestrictions: 'מגבלות',
    limitMentoringRequests: 'חונכים, כולל בקשות פתוחות',
    limitMentees: 'נחנכים',
    assignYourPreferredWeighting: 'מה יוצר התאמה טובה',
    mentoringPoints_Topics: 'אותו נושא',
    mentoringPoints_Years: 'שנים מאז הסיום',
    indicateFieldToYears: 'שנת הסיום רשומה בשדה',
  },
  french: {
    preselected: 'Coché pour les nouveaux membres',
    mentoringRestrictions: 'Limites',
    limitMentoringRequests: 'Mentors, demandes en cours comprises',
    limitMentees: 'Mentorés',
    assignYourPreferredWeighting: 'Ce qui fait une bonne rencontre',
    mentoringPoints_Topics: 'Le même thème',
    mentoringPoints_Years: 'Années depuis la sortie',
    indicateFieldToYears: 'L’année de sortie se trouve dans',
  },
};
