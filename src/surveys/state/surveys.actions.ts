import { createActionGroup, props } from '@ngrx/store';
import type { SurveyItem } from '../survey';

/** `programId` is null for the platform's own surveys. */
export const SurveysActions = createActionGroup({
  source: 'Surveys',
  events: {
    'Get Surveys Board': props<{ programId: string | null }>(),
    'Get Surveys Board Successfully': props<{ surveys: SurveyItem[] }>(),
    'Surveys Board Error': props<{ error: unknown }>(),
    'Delete Survey': props<{ surveyId: string; programId: string | null }>(),
    'Delete Survey Successfully': props<{ surveyId: string }>(),
  },
});
