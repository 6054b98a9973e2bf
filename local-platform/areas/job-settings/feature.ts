import type { ExternalJobWidgetSettings } from '../../../src/jobs/settings/external-job-widget.ts';
import type { JobType, JobTypeTranslation } from '../../../src/jobs/settings/job-type.ts';
import type { Feature } from '../../server/feature.ts';
import { drop, found, nextId } from '../../server/records.ts';
import { flag, list, number, optional, record, text, whole, words, type Shape } from '../../server/shape.ts';
import { storePicture } from '../../server/uploads.ts';
import { ENGLISH } from '../platform-settings/languages.ts';
import { jobTypes, jobTypeTitles, withIds } from './job-types.ts';
import { texts } from './texts.ts';

/** The banner beside the job board. */
let banner: ExternalJobWidgetSettings = {
  show: true,
  imageUrl: '',
  link: 'https://careers.larkmoor.example/interviews',
  widgetTranslations: {
    [ENGLISH]: {
      title: 'Mock interviews, real biscuits',
      description: 'Practise with members who hire people. Every second Thursday in the careers room.',
      buttonText: 'Choose a date',
    },
  },
};

/** What administrators decide about jobs, and what members see of it. */
export default {
  texts,
  routes({ get, admin }) {
    get('/JobTypes/UserJobTypes', ({ languageId }) => jobTypeTitles(languageId));
    admin.get('/JobsSettings/JobTypes', () => jobTypes);
    admin.post('/JobsSettings/JobTypes', list(record({ id: number, order: number })), ({ body }) => {
      body.forEach(({ id, order }) => (found(jobTypes, id).order = order));
      jobTypes.sort((a, b) => a.order - b.order);
      return true;
    });
    admin.post('/JobsSettings/JobType', newJobType, ({ body }) => {
      const id = nextId(jobTypes);
      jobTypes.push({ id, order: body.order, jobTypeTranslations: withIds(body.jobTypeTranslations, id) });
      return true;
    });
    admin.delete('/JobsSettings/JobType/:id', ({ id }) => drop(jobTypes, id()));
    // The texts that come are all that the job type has.
    admin.post('/JobsSettings/JobTypeTranslations', translations, ({ body }) => {
      const jobType = found(jobTypes, body[0]?.jobTypeId ?? 0);
      jobType.jobTypeTranslations = withIds(body, jobType.id);
      return true;
    });

    get('/widgets/external-job', ({ languageId }) => {
      const { widgetTranslations: words, ...shared } = banner;
      return { ...shared, ...(words[languageId]?.title ? words[languageId] : words[ENGLISH]) };
    });
    admin.get('/JobsSettings/external-job', () => banner);
    admin.post('/JobsSettings/external-job', bannerShape, ({ body }) => (banner = body));
    admin.post('/JobsSettings/Image', ({ files }) => storePicture(files[0]));
  },
} satisfies Feature;

const translations = list(
  record({ jobTypeId: number, sharedLanguageId: number, value: words(100) }),
) as unknown as Shape<JobTypeTranslation[]>;

const newJobType = record({ order: number, jobTypeTranslations: translations }) as unknown as Shape<JobType>;

const bannerShape = record({
  show: flag,
  imageUrl: text(1000),
  link: optional(text(1000)),
  widgetTranslations: whole(),
}) as unknown as Shape<ExternalJobWidgetSettings>;
