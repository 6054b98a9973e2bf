import { UserApprovalStatus } from '../../../src/core/member/user-approval-status.ts';
import { groups } from '../../community/groups.ts';
import { fullName, people, personById } from '../../community/people.ts';
import type { Person } from '../../community/person.ts';
import { settingsOwner } from '../../community/rights.ts';
import { companies } from '../companies/companies.ts';
import { ImportJob } from '../data-management/import-job.ts';
import { mailTable } from '../data-management/mail-table.ts';
import { profileOf } from '../profiles/profile.ts';
import { content } from '../../server/answers.ts';
import { sendMail } from '../../outside/mail/mail.ts';
import { csv, readCsv } from '../../server/csv.ts';
import type { Feature } from '../../server/feature.ts';
import { drop, found, keep, recordRoutes } from '../../server/records.ts';
import { list, whole } from '../../server/shape.ts';
import { checkExpected, expectedTable, heading, takeExpected } from './expected-table.ts';
import { matchFields, prepopulated, type Prepopulated } from './prepopulated.ts';
import { expectedRecordOf } from './recognise.ts';
import { texts } from './texts.ts';

type MatchField = (typeof matchFields)[number];

/** People of the college records who may register one day, and how they are recognised. */
export default {
  texts,
  routes(routes) {
    const { get, signedIn, admin } = routes;
    admin.get('/PrepopulatedUsers/ListToolsCount', () => content(counts()));
    admin.get('/PrepopulatedUsers/Template', () => csv('prepopulated.csv', [heading]));
    admin.get('/PrepopulatedUsers/Download', ({ me }) => mailTable(me, 'The expected members', expectedTable()));
    admin.post('/PrepopulatedUsers/Upload/:replace', ({ me, files, params }) => {
      const rows = readCsv(files[0], heading.slice(0, 2));
      checkExpected(rows);
      return upload.run(rows.length, () => {
        takeExpected(rows, params['replace'] === 'true');
        sendMail(me, 'The expected members are uploaded', `<p>${rows.length} people were in your file.</p>`);
      });
    });
    admin.get('/PrepopulatedUsers/cancelUpload', () => upload.cancel());
    get('/PrepopulatedUsers/:id', ({ id, me }) => recordOf(found(prepopulated, id()), me));
    admin.delete('/PrepopulatedUsers/delete/:id', ({ id }) => drop(prepopulated, id()));
    signedIn.get('/User/:id/prepopulated-details', (call) => {
      const match = expectedRecordOf(personById(settingsOwner(call)));
      return match ? recordOf(match, match) : null;
    });

    recordRoutes(routes, '/PrepopulatedUserMatchFields', matchFields);
    const replaceGroup = (fields: MatchField[], isOld: (field: MatchField) => boolean): MatchField[] => {
      matchFields.splice(0, matchFields.length, ...matchFields.filter((field) => !isOld(field)));
      return keep(matchFields, fields);
    };
    admin.delete('/PrepopulatedUserMatchFields/DeleteByGroupIndex/:index', ({ id }) => {
      replaceGroup([], ({ groupIndex }) => groupIndex === id('index'));
      return true;
    });
    admin.post('/PrepopulatedUserMatchFields/ReplaceByGroupIndex/:index', list(whole<MatchField>()), ({ id, body }) =>
      replaceGroup(body, ({ groupIndex }) => groupIndex === id('index')),
    );
    admin.post('/PrepopulatedUserMatchFields/ReplaceAll', list(whole<MatchField>()), ({ body }) =>
      replaceGroup(body, () => true),
    );
  },
} satisfies Feature;

const upload = new ImportJob();

function recordOf(person: Prepopulated, viewer: Person): object {
  const { linkedInUrl } = person;
  return {
    ...profileOf(person, viewer),
    badges: [],
    canDisplayMessage: true,
    // Members learn that there is one, and no more.
    email: viewer.isSchoolAdmin || viewer.id === person.id ? person.email : person.email.replace(/^[^@]+/, '…'),
    userFullName: fullName(person),
    linkedInUrl,
  };
}

function counts(): object {
  const withStatus = (status: UserApprovalStatus): number =>
    people.filter(({ approvalStatus }) => approvalStatus === status).length;
  return {
    registeredUsersCount: withStatus(UserApprovalStatus.Approved),
    prepopulatedMembersCount: prepopulated.length,
    companiesCount: companies.filter(({ isApproved }) => isApproved).length,
    deletedUsersCount: withStatus(UserApprovalStatus.Deleted),
    deniedUsersCount: withStatus(UserApprovalStatus.Denied),
    deniedGroupsCount: groups.filter(({ isDenied }) => isDenied).length,
    deletedCompaniesCount: companies.filter(({ isDeleted }) => isDeleted).length,
  };
}
