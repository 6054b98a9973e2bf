/*
 * Maps the addresses below the survey root to the list and the form. State and effects are
 * provided on the parent route, so the children share them. The program's id comes from the
 * address above as 'id', which is why the survey's own parameter is called surveyId.
 */
import { inject } from '@angular/core';
import type { CanActivateFn, Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { map } from 'rxjs';
import { injectPageRefusal } from '../core/guards/refuse-page';
import { SubscriptionService } from '../core/settings/subscription.service';
import { SurveysComponent } from './list/surveys.component';
import { surveysFeature } from './state/surveys-state';
import { SurveysEffects } from './state/surveys.effects';

/**
 * An 'id' in the address makes the mentoring setting decide, otherwise the platform one. If that
 * setting is off, the result of refuse() becomes the guard's answer.
 */
const surveyFeatureGuard: CanActivateFn = ({ paramMap }) => {
  // Taken before the observable is built, because the callback in map may run later, outside the
  // injection context.
  const refuse = injectPageRefusal();
  return inject(SubscriptionService)
    .getFeatureSettings()
    .pipe(
      map(
        ({ isMentoringSurveysEnabled, isPlatformSurveysEnabled }) =>
          (paramMap.has('id') ? isMentoringSurveysEnabled : isPlatformSurveysEnabled) || refuse(),
      ),
    );
};
/**
 * Creating and editing share one component, fetched when either route is first visited.
 */
const loadForm = () => import('./form/survey-create.component').then((m) => m.SurveyCreateComponent);

/** The surveys of the platform or, below the address of a mentoring program, those of the program. */
export const surveysRoutes: Routes = [
  {
    path: '',
    providers: [provideState(surveysFeature), provideEffects(SurveysEffects)],
    children: [
      { path: '', pathMatch: 'full', title: 'surveys', canActivate: [surveyFeatureGuard], component: SurveysComponent },
      { path: 'create', title: 'survey_CreateNewSurvey', loadComponent: loadForm },
      { path: 'edit/:surveyId', title: 'survey_EditSurvey', loadComponent: loadForm },
    ],
  },
];
