/*
 * Checks the survey list through the real store, effects and gateway, with the test playing the
 * back end, and then the helpers for filling in and designing a survey. In the list tests, actions
 * go in through the store, requests are answered by hand in a chosen order, and the ids left on
 * the board are compared. The helper tests call plain functions with small pieces of HTML.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore, Store } from '@ngrx/store';
import { answer, provideTestGateway, requestTo } from '../testing/gateway';
import { surveyAnswers } from './fill-in/survey-answers';
import { surveyPage } from './fill-in/survey-page';
import { formFault } from './form/form-fault';
import { surveysFeature } from './state/surveys-state';
import { SurveysActions } from './state/surveys.actions';
import { SurveysEffects } from './state/surveys.effects';

describe('the list of surveys', () => {
  // The address that the service builds for program p1.
  const program = '/mentoring-programs/p1/executor/surveys';
  // Builds the data of a list answer; each title equals its id, as the tests compare ids alone.
  const surveys = (...ids: string[]) => ({ surveys: ids.map((id) => ({ id, title: id, createDate: '2026-03-05' })) });

  const start = () => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        provideStore(),
        provideState(surveysFeature),
        provideEffects(SurveysEffects),
      ],
    });
    const store = TestBed.inject(Store);
    const board = store.selectSignal(surveysFeature.selectSurveysBoard);
    return {
      open: (programId: string | null) => store.dispatch(SurveysActions.getSurveysBoard({ programId })),
      remove: (surveyId: string) => store.dispatch(SurveysActions.deleteSurvey({ surveyId, programId: null })),
      // Gives undefined, not an empty array, while no list is loaded.
      ids: () => board()?.map(({ id }) => id),
    };
  };

  it('never shows those of the platform in a program, however late they arrive', () => {
    const { open, ids } = start();
    open(null);
    answer('/admin/surveys', surveys('a'));
    // The second load clears the list that the first one brought and leaves a request open.
    open(null);
    // Picks up the open request without answering it, so that the next load overtakes it.
    const late = requestTo('/admin/surveys');
    open('p1');
    // Neither the earlier list nor the pending one may show while the program's list is awaited.
    expect(ids()).toBeUndefined();
    expect(late.cancelled).toBe(true);
    answer(program, surveys('b'));
    expect(ids()).toEqual(['b']);
  });

  it('loses each survey that the back end has deleted, and no other', () => {
    const { open, remove, ids } = start();
    open(null);
    answer('/admin/surveys', surveys('a', 'b', 'c', 'd'));
    // All three deletions are under way before the first answer, which would fail if a new one
    // cancelled those before it.
    ['a', 'b', 'c'].forEach(remove);
    // Flushed directly, since answer() would wrap the data as a success. Survey a must stay after
    // this error.
    requestTo('/admin/surveys/a').flush(null, { status: 500, statusText: 'Down' });
    answer('/admin/surveys/b', true);
    // A successful response whose data is false is still a refusal, so c stays and only b goes.
    answer('/admin/surveys/c', false);
    expect(ids()).toEqual(['a', 'c', 'd']);
  });
});

describe('a survey', () => {
  it('runs nothing that its author wrote, leads nowhere, and keeps its form and its look', () => {
    const page = surveyPage(`<!doctype html><html><head><style>h1 { color: red }</style><script>steal()</script></head>
      <body class="wide"><img src="x" onerror="steal()"><a href="javascript:steal()">here</a>
      <form action="/elsewhere" target="_top"><input name="title" required><textarea name="field2"></textarea>
      <button type="submit">Send</button></form></body></html>`)!;
    // The script, the onerror handler and the javascript address all contain steal(), so one
    // pattern covers the three, along with the form's own action and target.
    expect(page).not.toMatch(/steal\(\)|elsewhere|_top/);
    for (const kept of ['color: red', 'class="wide"', 'name="title"', 'required', 'name="field2"', 'type="submit"']) {
      expect(page).toContain(kept);
    }
  });

  // Null, empty text and content without a form all give null instead of a page.
  it.each([null, '', '<p>Thank you</p>'])('without a form has no page: %j', (content) =>
    expect(surveyPage(content)).toBeNull(),
  );

  it('sends every tick of a question', () => {
    const form = document.createElement('form');
    form.innerHTML = `<input name="name" value="Hannah">
      <input type="checkbox" name="days" value="Monday" checked><input type="checkbox" name="days" value="Tuesday">
      <input type="checkbox" name="days" value="Friday" checked>`;
    // Ticked boxes of one name are joined with a comma and a space; the unticked Tuesday is left
    // out.
    expect(JSON.parse(surveyAnswers(form))).toEqual({ name: 'Hannah', days: 'Monday, Friday' });
  });

  // Each row holds the page, the design and the expected text key, with null for no fault: one
  // form passes, forms in two parts of the design are too many, and none at all is a fault too.
  it.each([
    ['<form>', '{"a":{"form":{}}}', null],
    ['<form class="b">', '{"a":{"form":{}},"b":{"form":{}}}', 'Surveys_MultipleFormsErrorDescription'],
    ['<p>', '{}', 'surveys_NoForm'],
  ])('%s from %s: %s', (page, design, fault) => expect(formFault(page, design)).toBe(fault));
});
