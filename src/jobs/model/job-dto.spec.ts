import type { Job } from './job';
import { type JobContext, jobDtoOf, type JobValue } from './job-dto';

const value: JobValue = {
  company: ' Acme ',
  knownCompany: null,
  logo: null,
  title: 'Baker',
  location: { id: 0, formattedAddress: 'Bern', lat: 46, lng: 7 },
  jobTypes: [1, 2],
  recruiterJobNumber: '',
  jobFunctions: [30],
  industry: 20,
  companyWebsite: 'acme.test',
  description: '<p>Bread</p>',
  file: null,
  descriptionFileName: '',
  descriptionFilePath: '',
  postDate: new Date(2025, 2, 3),
  endDate: new Date(2025, 5, 3),
  applyMethod: 'email',
  applyViaEmail: 'jobs@acme.test',
  additionalEmail: ' ',
  applyViaSite: 'acme.test/jobs',
};
const context: JobContext = { job: null, userTypeIds: [1, 2] };
const job = {
  id: 5,
  userTypesAllowed: { 2: 'Students' },
  isPublic: true,
  baseGroups: [{ id: 7, name: 'Rowing' }],
} as unknown as Job;
const known = { id: 9, name: 'Acme', address: 'Bern', websiteUrl: '', logoUrl: '/acme.png' };

describe('jobDtoOf', () => {
  it.each<[string, Partial<JobValue>, Partial<JobContext>, object]>([
    ['a new job', {}, {}, { isPublic: true, baseGroups: null, userTypesAllowed: { 1: 0, 2: 0 } }],
    ['a new job in a group', {}, { groupId: 7 }, { isPublic: false, baseGroups: [{ id: 7, name: '7' }] }],
    [
      'a change',
      {},
      { job, groupId: 7 },
      { id: 5, isPublic: true, baseGroups: job.baseGroups, userTypesAllowed: { 2: 0 } },
    ],
    ['choices', {}, {}, { CategoryFieldItems: { 20: '', 30: '' }, jobTypes: { 1: '', 2: '' } }],
    ['no choices', { industry: null, jobFunctions: [], jobTypes: [] }, {}, { CategoryFieldItems: {}, jobTypes: {} }],
    [
      'a company that lacked an industry',
      { knownCompany: known },
      {},
      { company: { ...known, categoryFieldItemId: 20, websiteUrl: 'acme.test' } },
    ],
    ['no place', { location: null, knownCompany: known }, {}, { location: null, company: { id: 9, address: null } }],
  ])('writes %s', (_, values, details, expected) => {
    expect(jobDtoOf({ ...value, ...values }, { ...context, ...details })).toMatchObject(expected);
  });

  it('writes one way to apply', () => {
    const onSite = jobDtoOf({ ...value, applyMethod: 'website' }, context);
    expect(onSite.applyViaSite).toBe('acme.test/jobs');
    expect(onSite).not.toHaveProperty('applyViaEmail');
    expect(onSite).not.toHaveProperty('additionalEmail');
    const byEmail = jobDtoOf(value, context);
    expect(byEmail).toMatchObject({ applyViaEmail: 'jobs@acme.test', additionalEmail: null });
    expect(byEmail).not.toHaveProperty('applyViaSite');
  });
});
