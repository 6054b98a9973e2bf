import type { Texts } from '../../server/feature.ts';

/** The designer of e-mails and surveys. */
export const texts: Texts = {
  english: {
    digest_ClearTemplateCapitals: 'Clear',
    digest_ResetTemplateCapitals: 'Start afresh',
    survey_ClearSurveyCapitals: 'Clear',
    survey_ResetSurveyCapitals: 'Start afresh',
    surveys_MultipleFormsErrorDescription: 'A survey holds one form. Members cannot send a survey that has several.',
  },
  hebrew: {
    digest_ClearTemplateCapitals: 'ניקוי',
    digest_ResetTemplateCapitals: 'התחלה מחדש',
    survey_ClearSurveyCapitals: 'ניקוי',
    survey_ResetSurveyCapitals: 'התחלה מחדש',
    surveys_MultipleFormsErrorDescription: 'בסקר יש טופס אחד. חברים לא יכולים לשלוח סקר שיש בו כמה.',
  },
  french: {
    digest_ClearTemplateCapitals: 'Vider',
    digest_ResetTemplateCapitals: 'Recommencer',
    survey_ClearSurveyCapitals: 'Vider',
    survey_ResetSurveyCapitals: 'Recommencer',
    surveys_MultipleFormsErrorDescription:
      'Une enquête contient un seul formulaire. Avec plusieurs, les membres ne peuvent pas l’envoyer.',
  },
};
