/*
 * Keeps the loaded list of surveys and whether loading failed; the effects supply the outcomes
 * that the reducer stores.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import type { SurveyItem } from '../survey';
import { SurveysActions } from './surveys.actions';

export interface SurveysState {
  /** Those of the platform or of one program, whichever was asked for last. Nothing until they have arrived. */
  surveysBoard: SurveyItem[] | null;
  /**
   * Tells a null list that failed to load from one that is still awaited.
   */
  hasFailed: boolean;
}

const initialState: SurveysState = { surveysBoard: null, hasFailed: false };

/**
 * Asking for a list resets everything at once, so surveys of the previous scope never stand in for
 * the new ones. A deletion confirmed while the list is null leaves it null.
 */
export const surveysFeature = createFeature({
  name: 'surveys',
  reducer: createReducer(
    initialState,
    on(SurveysActions.getSurveysBoard, () => initialState),
    on(SurveysActions.getSurveysBoardSuccessfully, (_, { surveys }) => ({ surveysBoard: surveys, hasFailed: false })),
    on(SurveysActions.surveysBoardError, () => ({ surveysBoard: null, hasFailed: true })),
    on(SurveysActions.deleteSurveySuccessfully, (state, { surveyId }) => ({
      ...state,
      surveysBoard: state.surveysBoard?.filter(({ id }) => id !== surveyId) ?? null,
    })),
  ),
});
