/*
 * Serves surveys to those who write them and to members who answer them. The same handlers are
 * registered twice, once for the platform and once below a mentoring program, and scopeOf turns
 * the address into a program id or null. Lookups for authors stay within that scope, while members
 * reach a survey by its id alone. Answers are pushed onto the survey record itself, where the
 * count and the results file find them.
 */
import { programOf } from '../../community/mentoring/programs.ts';
import { bare, Failure } from '../../server/answers.ts';
import type { Call, Feature } from '../../server/feature.ts';
import { found } from '../../server/records.ts';
import { optional, record, type Shape, text, words } from '../../server/shape.ts';
import { adminMessage, recipientsIn, sendTest, sendToAll } from '../admin-mail/feature.ts';
import { listsOf, peopleOn } from '../mailing-lists/mailing-lists.ts';
import { approvedPage, lockedPage, saveButton } from './pictures.ts';
import { createSurvey, resultsFile, surveyOf, surveys, surveysOf } from './surveys.ts';
import { texts } from './texts.ts';

const page = words(1_000_000);
const surveyForSave = record({ id: optional(text(36)), title: words(254), htmlContent: page, metaData: page });

/** The names of the questions and what was answered to them. */
const givenAnswers: Shape<Record<string, string>> = (value, name) =>
  Object.fromEntries(
    Object.entries(record({})(value, name)).map(([question, answer]) => [question, text()(answer, question)]),
  );

/** The mentoring program in the address, for those who run it. */
const scopeOf = (call: Call): string | null => (call.params['programId'] ? programOf(call).id : null);

/**
 * Throws a 404 if the id does not exist in the scope of the address, so handlers can use the
 * result without a check.
 */
const surveyIn = (call: Call) => surveyOf(scopeOf(call), call.params['id']);

/** Surveys of the platform and of mentoring programs, and what members answer. */
export default {
  texts,
  routes({ get, post, admin, may, open }) {
    const programs = may('MentoringPrograms');

    // The designer is the same for everybody who may write a survey.
    programs.get('/admin/surveys/bee-token', () => 'local-designer');

    for (const [base, methods] of [
      ['/admin/surveys', admin],
      ['/mentoring-programs/:programId/executor/surveys', programs],
    ] as const) {
      // Lists leave out the HTML, the design and the answers, which would make them heavy.
      methods.get(base, (call) => ({
        surveys: surveysOf(scopeOf(call)).map(({ id, title, createDate }) => ({ id, title, createDate })),
      }));
      methods.get(`${base}/surveys-count`, (call) => surveysOf(scopeOf(call)).length);
      methods.get(`${base}/:id/for-edit`, (call) => {
        const { id, title, htmlContent, metaData, results } = surveyIn(call);
        // Whoever edits gets the number of answers, not the answers themselves.
        return { id, title, htmlContent, metaData, answersCount: results.length };
      });
      methods.post(base, surveyForSave, (call) => {
        const { title, htmlContent, metaData } = call.body;
        // An id in the body is ignored here; createSurvey makes a new one.
        return { id: createSurvey(scopeOf(call), { title, htmlContent, metaData }).id };
      });
      methods.put(base, surveyForSave, (call) => {
        const { id, title, htmlContent, metaData } = call.body;
        // Changes the shared record in place. The id, program, creation date and results are not
        // among the copied fields, so answers already given survive an edit.
        Object.assign(surveyOf(scopeOf(call), id ?? ''), { title, htmlContent, metaData });
        return true;
      });
      methods.delete(`${base}/:id`, (call) => {
        // surveyIn throws for an unknown id before splice runs. Otherwise indexOf could return -1,
        // and splice would remove the last survey.
        surveys.splice(surveys.indexOf(surveyIn(call)), 1);
        return true;
      });
      methods.get(`${base}/:id/download-results`, (call) => resultsFile(surveyIn(call)));
      methods.post(`${base}/:id/messages/test`, adminMessage, (call) => {
        // Called for its 404 alone: no test goes out for a survey that is not in this scope.
        surveyIn(call);
        return sendTest(call.body, call.me);
      });
      methods.post(`${base}/:id/messages`, adminMessage, (call) => {
        const { programId } = surveyIn(call);
        // Surveys of a program go to recipients picked within that program, those of the platform
        // to a mailing list.
        const recipients = programId
          ? recipientsIn(programOf(call), call.body)
          : peopleOn(found(listsOf(0), call.body.recipientsListId ?? 0));
        return sendToAll(call.body, recipients);
      });
    }

    // Members fill in the surveys of programs here, too.
    const wanted = ({ params }: Call) => surveys.find(({ id }) => id === params['id']!.toLowerCase());
    get('/surveys/:id', (call) => {
      const survey = wanted(call);
      // A missing survey is answered with null here, whereas sending answers to one fails with a
      // 404.
      return survey ? { htmlContent: survey.htmlContent } : null;
    });
    post('/surveys/:id', (call) => {
      const survey = wanted(call);
      if (!survey) {
        throw new Failure(404, 'This survey does not exist any more.');
      }
      // The answers arrive as JSON in the query string, not in the body. Without the parameter,
      // the text "null" is parsed, as JSON.parse would throw on undefined.
      const answers = givenAnswers(JSON.parse(call.query['result'] ?? 'null'), 'result');
      survey.results.push({ personId: call.me.id, date: new Date(), answers });
      return true;
    });

    open.get('/global/page-approved.svg', () => bare(approvedPage, 'image/svg+xml'));
    open.get('/global/page-locked.svg', () => bare(lockedPage, 'image/svg+xml'));
    // The address ends in .jpg, but the picture is SVG and is sent with that type.
    open.get('/global/survey-save-button-focus.jpg', () => bare(saveButton, 'image/svg+xml'));
  },
} satisfies Feature;
