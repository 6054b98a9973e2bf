import type { JobType, JobTypeTranslation } from '../../../src/jobs/settings/job-type.ts';
import { ENGLISH, FRENCH, HEBREW } from '../platform-settings/languages.ts';

const names = [
  ['Full time', 'משרה מלאה', 'Temps plein'],
  ['Part time', 'משרה חלקית', 'Temps partiel'],
  ['Internship', 'התמחות', 'Stage'],
  ['Freelance', 'פרילנס', 'Indépendant'],
  ['Volunteering', 'התנדבות', 'Bénévolat'],
  ['Remote', 'מרחוק', 'À distance'],
];

/** The kinds of employment, in their order. */
export const jobTypes: JobType[] = names.map((values, index) => ({
  id: index + 1,
  order: index + 1,
  jobTypeTranslations: values.map((value, place) => ({
    id: index * values.length + place + 1,
    jobTypeId: index + 1,
    sharedLanguageId: [ENGLISH, HEBREW, FRENCH][place]!,
    value,
  })),
}));

/** Their names by id, where a language lacks one in another. */
export const jobTypeTitles = (languageId: number): Record<number, string> =>
  Object.fromEntries(
    jobTypes.map(({ id, jobTypeTranslations: all }) => [
      id,
      (all.find(({ sharedLanguageId }) => sharedLanguageId === languageId) ?? all[0])?.value ?? '',
    ]),
  );

let nextTextId = 1000;

export const withIds = (translations: readonly JobTypeTranslation[], jobTypeId: number): JobTypeTranslation[] =>
  translations.map((translation) => ({ ...translation, jobTypeId, id: translation.id || nextTextId++ }));
