/*
 * Keeps the surveys and their answers in one array in memory, filled from drafts when the module
 * loads. Reading, creating and exporting work on the same record objects, so a change made through
 * one is seen by the others. A scope, either a program id or null for the platform, decides which
 * surveys a caller gets to see.
 */
import { randomUUID } from 'node:crypto';
import type { SurveyForSave } from '../../../src/surveys/survey.ts';
import { programs } from '../../community/mentoring/programs.ts';
import { fullName, members, personById } from '../../community/people.ts';
import { Random } from '../../community/random.ts';
import { ago, dayText } from '../../community/time.ts';
import { type Bare, Failure } from '../../server/answers.ts';
import { csv } from '../../server/csv.ts';
import { featureSettings } from '../platform-settings/platform.ts';
import { drawSurvey, type Question, questionsOf } from './design.ts';

export interface Survey extends SurveyForSave {
  id: string;
  /** Null for surveys of the platform. */
  programId: string | null;
  createDate: Date;
  /**
   * Answers are keyed by field name, such as field1, so a question can be reworded without
   * touching them.
   */
  results: { personId: number; date: Date; answers: Record<string, string> }[];
}

/**
 * The drafts have to stand with the most recent first, here 2, 12 and 20 days ago, because they
 * are taken over in this order. Their position also gives the last digit of the id, so a tenth
 * draft would make it too long for a UUID.
 */
const drafts: [
  programId: string | null,
  daysAgo: number,
  title: string,
  introduction: string,
  questions: Question[],
  answersCount: number,
][] = [
  [
    null,
    2,
    'Which evening suits you?',
    'We would like to meet once a month, and everybody has choir on a different day.',
    [
      ['When are you free?', 'Monday', 'Wednesday', 'Thursday', 'Never, but I like to be asked'],
      ['What would you come for?'],
    ],
    0,
  ],
  [
    null,
    12,
    'Reunion weekend: what did we get right?',
    'Three questions, two minutes, and the kitchen reads every word.',
    [
      ['How was the weekend?', 'Wonderful', 'Good', 'Rather long'],
      ['What shall we do again?', 'Lantern supper', 'Regatta', 'Choir on the stairs'],
      ['What shall we never do again?'],
    ],
    24,
  ],
  [
    programs[0]!.id,
    20,
    'Half-way: how is it going?',
    'Only those who run the programme see what you write.',
    [
      ['How often do you two meet?', 'Every week', 'Every month', 'We should'],
      ['What has helped you most?'],
      ['What would you change?'],
    ],
    9,
  ],
];

/**
 * Stand in as answers to questions that offer no options.
 */
const remarks = [
  'More soup, fewer speeches.',
  'Somebody who listens. I had forgotten what that is like.',
  'Nothing, really.',
  'The bus. Please, not the bus.',
  'Start later; some of us have small children and large commutes.',
  'An honest look at my CV, and tea.',
];

/** The newest first. */
export const surveys: Survey[] = drafts.map(
  ([programId, daysAgo, title, introduction, questions, answersCount], index) => {
    // Sample answers use the numbering of drawSurvey, where the first question is field1, so they
    // land in the right columns. Their dates lie after the survey's creation: one made 12 days ago
    // gets answers from 0 to 11 days back.
    const random = new Random(title);
    return {
      id: `8a4d2f60-1b7c-4e95-a3d8-6c0e9b5f2d0${index + 1}`,
      programId,
      ...drawSurvey(title, introduction, questions),
      createDate: ago(daysAgo, 10),
      results: random.sample(members(), answersCount).map(({ id }) => ({
        personId: id,
        date: ago(random.between(0, daysAgo - 1), random.between(7, 21)),
        answers: Object.fromEntries(
          questions.map(([, ...options], question) => [
            `field${question + 1}`,
            random.pick(options.length ? options : remarks),
          ]),
        ),
      })),
    };
  },
);

/**
 * Returns a new array with the same records. Editing a record takes effect everywhere, but adding
 * or removing one has to happen on surveys itself.
 */
export const surveysOf = (programId: string | null): Survey[] =>
  surveys.filter((survey) => survey.programId === programId);

export function surveyOf(programId: string | null, id = ''): Survey {
  // Only the wanted id is lowered, so stored ids must be in lower case, as those from randomUUID
  // are.
  const survey = surveysOf(programId).find((entry) => entry.id === id.toLowerCase());
  if (!survey) {
    throw new Failure(404, 'This survey does not exist any more.');
  }
  return survey;
}

export function createSurvey(programId: string | null, details: SurveyForSave): Survey {
  const { maxAllowedMentoringSurveysLimit, maxAllowedPlatformSurveysLimit } = featureSettings;
  const quota = programId ? maxAllowedMentoringSurveysLimit : maxAllowedPlatformSurveysLimit;
  // Each program has a count of its own, apart from the platform's. With a quota of 3, the third
  // survey is accepted and the fourth refused; a quota of 0 sets no limit.
  if (quota && surveysOf(programId).length >= quota) {
    throw new Failure(400, `There is room for ${quota} surveys.`);
  }
  // The details are spread first, so they cannot override the id, scope, date or empty results.
  const survey = { ...details, id: randomUUID(), programId, createDate: new Date(), results: [] };
  // Added at the front to keep the newest first.
  surveys.unshift(survey);
  return survey;
}

/** Answers to questions that have gone since then stay in the table. */
export function resultsFile({ metaData, results }: Survey): Bare {
  const questions = questionsOf(metaData);
  for (const name of results.flatMap(({ answers }) => Object.keys(answers))) {
    // Setting a known name keeps its label and place. A name that has left the design goes to the
    // end with the name itself as heading: if only field1 remains, old answers to field3 appear
    // under "field3".
    questions.set(name, questions.get(name) ?? name);
  }
  return csv('survey-results.csv', [
    ['Name', 'E-mail', 'Answered on', ...questions.values()],
    ...results.map(({ personId, date, answers }) => {
      const person = personById(personId);
      // The cells follow the keys of the same map that gave the headings, so the columns line up.
      // A question left unanswered gives an empty cell.
      return [
        fullName(person),
        person.email,
        dayText(date),
        ...[...questions.keys()].map((name) => answers[name] ?? ''),
      ];
    }),
  ]);
}
