/*
 * Loads a survey before its page opens, so that the component finds a finished page under `page`
 * in the route's data. An id that is no GUID leads to the 404 page without any request, and so
 * does a survey in which `surveyPage` finds no form.
 */
import { inject } from '@angular/core';
import { RedirectCommand, type ResolveFn, Router, type Routes } from '@angular/router';
import { map } from 'rxjs';
import { Guid } from '../../core/helpers/guid';
import { orErrorPage } from '../../core/navigation/or-error-page';
import { SurveysService } from '../surveys.service';
import { surveyPage } from './survey-page';
import { SurveyResultComponent } from './survey-result.component';

const surveyPageResolver: ResolveFn<string | RedirectCommand> = ({ paramMap }) => {
  // Made up front, as `inject` works only while the resolver itself runs, not later inside `map`.
  const notFound = new RedirectCommand(inject(Router).parseUrl('/errors/404'));
  const id = paramMap.get('id');
  return Guid.validate(id)
    ? orErrorPage(
        inject(SurveysService)
          .getSurvey(id)
          .pipe(map((survey) => surveyPage(survey?.htmlContent) ?? notFound)),
      )
    : notFound;
};

/** Below the id of a survey. */
export const surveyResultRoutes: Routes = [
  { path: '', title: 'surveys', resolve: { page: surveyPageResolver }, component: SurveyResultComponent },
];
