import type { Texts } from '../../server/feature.ts';

export const texts: Texts = {
  english: {
    preselected: 'Ticked for new members',
    willingToHelpExplanation:
      'Members say what help they offer and what they are looking for. Decide here what they can choose from, and who sees which side.',
    willingNewTitle: 'A new way to help',
    willingEditTitle: 'Name of this way to help',
    mentoringOptions: 'Topics',
    mentoringOptionsExplanation: 'What mentors offer and mentees look for, and who can choose which side.',
    mentoringNewTitle: 'A new topic',
    mentoringEditTitle: 'Name of this topic',
    mentoringRestrictions: 'Limits',
    mentoringRestrictionsExplanation:
      'How much one member may take on at a time. Who has several affiliations gets the highest limit.',
    limitMentoringRequests: 'Mentors, with open requests',
    limitMentees: 'Mentees',
    assignYourPreferredWeighting: 'What makes a good match',
    mentoringPointsExplanation:
      'The higher a number, the more it counts when we suggest partners. What stands at 0 does not count at all.',
    mentoringPoints_Topics: 'The same topic',
    mentoringPoints_Years: 'Years since leaving',
    indicateFieldToYears: 'The year of leaving stands in',
  },
  hebrew: {
    preselected: 'מסומן לחברים חדשים',
    willingToHelpExplanation:
      'החברים מספרים איזו עזרה הם מציעים ומה הם מחפשים. כאן מחליטים ממה אפשר לבחור, ומי רואה איזה צד.',
    willingNewTitle: 'דרך חדשה לעזור',
    willingEditTitle: 'שם הדרך הזאת לעזור',
    mentoringOptions: 'נושאים',
    mentoringOptionsExplanation: 'מה חונכים מציעים ומה נחנכים מחפשים, ומי יכול לבחור איזה צד.',
    mentoringNewTitle: 'נושא חדש',
    mentoringEditTitle: 'שם הנושא',
    mentoringRestrictions: 'מגבלות',
    mentoringRestrictionsExplanation:
      'כמה חבר אחד יכול לקחת על עצמו בו־זמנית. מי ששייך לכמה סוגים מקבל את המגבלה הגבוהה.',
    limitMentoringRequests: 'חונכים, כולל בקשות פתוחות',
    limitMentees: 'נחנכים',
    assignYourPreferredWeighting: 'מה יוצר התאמה טובה',
    mentoringPointsExplanation:
      'ככל שהמספר גבוה יותר, כך הוא נחשב יותר כשאנחנו מציעים שותפים. מה שעומד על 0 אינו נחשב כלל.',
    mentoringPoints_Topics: 'אותו נושא',
    mentoringPoints_Years: 'שנים מאז הסיום',
    indicateFieldToYears: 'שנת הסיום רשומה בשדה',
  },
  french: {
    preselected: 'Coché pour les nouveaux membres',
    willingToHelpExplanation:
      'Les membres disent quelle aide ils offrent et ce qu’ils cherchent. Décidez ici de ce qu’ils peuvent choisir, et qui voit quel côté.',
    willingNewTitle: 'Une nouvelle façon d’aider',
    willingEditTitle: 'Nom de cette façon d’aider',
    mentoringOptions: 'Thèmes',
    mentoringOptionsExplanation:
      'Ce que les mentors offrent et ce que les accompagnés cherchent, et qui peut choisir quel côté.',
    mentoringNewTitle: 'Un nouveau thème',
    mentoringEditTitle: 'Nom de ce thème',
    mentoringRestrictions: 'Limites',
    mentoringRestrictionsExplanation:
      'Ce qu’un membre peut prendre en charge à la fois. Avec plusieurs affiliations, la limite la plus haute compte.',
    limitMentoringRequests: 'Mentors, demandes en cours comprises',
    limitMentees: 'Accompagnés',
    assignYourPreferredWeighting: 'Ce qui fait une bonne rencontre',
    mentoringPointsExplanation:
      'Plus un nombre est élevé, plus il compte quand nous proposons des partenaires. Ce qui est à 0 ne compte pas.',
    mentoringPoints_Topics: 'Le même thème',
    mentoringPoints_Years: 'Années depuis la sortie',
    indicateFieldToYears: 'L’année de sortie se trouve dans',
  },
};
