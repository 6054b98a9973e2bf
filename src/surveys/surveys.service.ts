/*
 * Translates each survey operation into a request through the gateway. The methods that take a
 * program id build their path with rootOf, so platform and program differ only in the start of the
 * address. The methods for members and the designer's token use fixed roots instead. Requests that
 * change something pass options on how an empty or false answer is to be read.
 */
import { inject, Service } from '@angular/core';
import { map, type Observable, tap } from 'rxjs';
import { saveFile } from '../core/files/file-saver';
import { ApiServerType } from '../core/gateway/api-server-type';
import { emptyRefuses, falseIsAnAnswer } from '../core/gateway/request-options';
import { ZnApiService } from '../core/gateway/zn-api.service';
import type { AdminMessageDtoForSend } from '../mail/model/admin-message';
import type { SurveyForEdit, SurveyForSave, SurveyForView, SurveyItem } from './survey';

/** Surveys on the back end. Without a program they are those of the platform; members fill in both in one place. */
@Service()
export class SurveysService {
  private readonly znApiService = inject(ZnApiService);

  /**
   * An answer that is null or lacks surveys becomes an empty array, so null in the store keeps its
   * meaning of not loaded.
   */
  getSurveysBoard(programId: string | null): Observable<SurveyItem[]> {
    return this.znApiService
      .get<{ surveys?: SurveyItem[] | null } | null>(rootOf(programId))
      .pipe(map((answer) => answer?.surveys ?? []));
  }

  getSurveysCount(programId: string | null): Observable<number> {
    return this.znApiService.get(`${rootOf(programId)}/surveys-count`);
  }

  getSurveyForEdit(surveyId: string, programId: string | null): Observable<SurveyForEdit> {
    return this.znApiService.get(`${rootOf(programId)}/${surveyId}/for-edit`);
  }

  createSurvey(survey: SurveyForSave, programId: string | null): Observable<{ id: string }> {
    return this.znApiService.post(rootOf(programId), survey, emptyRefuses);
  }

  /**
   * Uses the same address as creating; the survey is known by the id in the body, which the type
   * leaves optional, so the caller has to see that it is set.
   */
  updateSurvey(survey: SurveyForSave, programId: string | null): Observable<unknown> {
    return this.znApiService.put(rootOf(programId), survey, emptyRefuses);
  }

  /**
   * With emptyRefuses, an answer of false does not count as a deletion, and the survey stays in
   * the list.
   */
  deleteSurvey(surveyId: string, programId: string | null): Observable<unknown> {
    return this.znApiService.delete(`${rootOf(programId)}/${surveyId}`, emptyRefuses);
  }

  postMessageSend(message: AdminMessageDtoForSend, surveyId: string, programId: string | null): Observable<unknown> {
    // A test message for survey a of program p1 goes to
    // /mentoring-programs/p1/executor/surveys/a/messages/test.
    const path = `${rootOf(programId)}/${surveyId}/messages${message.isSendTest ? '/test' : ''}`;
    return this.znApiService.post(path, message, emptyRefuses, ApiServerType.backgroundServerUrl);
  }

  /** Saves the answers as a table. */
  getSurveyResultsCsv({ id, title }: SurveyItem, programId: string | null): Observable<Blob> {
    // The first ten characters of the ISO text are the date in UTC, such as 2026-03-05; near
    // midnight it can differ from the local day.
    const day = new Date().toISOString().slice(0, 10);
    return this.znApiService
      .downloadFile(`${rootOf(programId)}/${id}/download-results`)
      .pipe(tap((file) => saveFile(file, `${title}-${day}.csv`)));
  }

  /** Opens the designer, for every program too. */
  getBeeToken(): Observable<string> {
    return this.znApiService.get('/admin/surveys/bee-token');
  }

  /** Nothing for a survey that does not exist any more. */
  getSurvey(surveyId: string): Observable<SurveyForView | null> {
    return this.znApiService.get(`/surveys/${surveyId}`);
  }

  /** The back end takes the answers, a JSON text, from the address. */
  createSurveyResult(surveyId: string, result: string): Observable<unknown> {
    // The body is null because the answers travel as the result parameter; spreading the options
    // first keeps them beside it.
    return this.znApiService.post(`/surveys/${surveyId}`, null, { ...falseIsAnAnswer, params: { result } });
  }
}

const rootOf = (programId: string | null): string =>
  programId ? `/mentoring-programs/${programId}/executor/surveys` : '/admin/surveys';
