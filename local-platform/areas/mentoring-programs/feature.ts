/*
 * Serves the routes around mentoring programs: reading and saving them, managing their
 * participants, listing and ending their pairs, and the pictures that go with them. A handler
 * usually resolves its program through programOf, lets a function from programs.ts or
 * write-program.ts do the work, and shapes the answer with records.ts. Participants are the
 * exception: their handlers replace participantIds on the program itself. Lists are searched and
 * sorted first and cut into pages afterwards.
 */
import {
  deleteProgram,
  endPairs,
  pairsOf,
  participantsOf,
  programOf,
  programsOf,
} from '../../community/mentoring/programs.ts';
import { fullName, personById } from '../../community/people.ts';
import { matches, searchPeople } from '../../community/search.ts';
import { bare } from '../../server/answers.ts';
import { csv } from '../../server/csv.ts';
import type { Feature } from '../../server/feature.ts';
import { pageOf } from '../../server/paging.ts';
import { list, number } from '../../server/shape.ts';
import { confetti } from '../root-dialogs/confetti.ts';
import { programIcon } from './pictures.ts';
import { pairRecord, participantRecord, programForEdit, programForView } from './records.ts';
import { texts } from './texts.ts';
import { createProgram, programForSave, updateProgram } from './write-program.ts';

const program = '/mentoring-programs/:programId';

/** Mentoring programs with their people and pairs, for administrators and for the members who run them. */
export default {
  texts,
  routes({ admin, may, open }) {
    // Renamed because delete is a reserved word and can't be a variable.
    const { get, post, patch, delete: remove } = may('MentoringPrograms');

    // The same handlers are registered twice, and only the guard differs: one path goes through
    // admin, the other through the MentoringPrograms permission.
    for (const [base, methods] of [
      ['/admin/mentoring-programs', admin],
      ['/mentoring-programs', may('MentoringPrograms')],
    ] as const) {
      methods.get(`${base}/board`, ({ me, query }) => {
        // Only the programs on the page become views, so participants and pairs are not counted
        // for the rest.
        const { data, totalCount } = pageOf(programsOf(me), query);
        return { data: data.map(programForView), totalCount };
      });
      methods.get(`${base}/:id`, (call) => programForView(programOf(call)));
      methods.get(`${base}/:id/for-edit`, (call) => programForEdit(programOf(call)));
      methods.post(base, programForSave, (call) => programForView(createProgram(call)));
      // The path carries no id here; updateProgram takes it from the body.
      methods.put(base, programForSave, (call) => programForView(updateProgram(call)));
    }
    // Deleting goes through admin on both paths, unlike the other methods of the second path.
    admin.delete(['/admin/mentoring-programs/:id', '/mentoring-programs/:id'], (call) => {
      deleteProgram(programOf(call));
      return true;
    });

    get(`${program}/participants`, (call) => {
      const found = searchPeople(participantsOf(programOf(call)), call.query['searchText'] ?? '');
      const { data, totalCount } = pageOf(found, call.query);
      return { data: data.map(participantRecord), totalCount };
    });
    // The body lists the ids to take out, not to add: with participants 2, 3, 5, 8 and a body of
    // 3, 5, the program keeps 2 and 8. Ids that are not in the program change nothing.
    post(`${program}/participants`, list(number), (call) => {
      const kept = programOf(call);
      kept.participantIds = kept.participantIds.filter((id) => !call.body.includes(id));
      return true;
    });
    remove(`${program}/participants`, (call) => {
      programOf(call).participantIds = [];
      return true;
    });
    // Exports all participants, without search or paging. The roles table stands at the end of the
    // module, which works because it is read only when a request comes in.
    get(`${program}/participants/csv`, (call) =>
      csv('participants.csv', [
        ['Name', 'E-mail', 'Role'],
        ...participantsOf(programOf(call)).map((person) => [
          fullName(person),
          person.email,
          roles[participantRecord(person).mentoringMemberType],
        ]),
      ]),
    );

    get(`${program}/matches`, (call) => {
      const text = call.query['searchText'] ?? '';
      // A hit on either name is enough, and the newest pairs come first. The filter makes a new
      // array, so sorting leaves the one from pairsOf as it was.
      const found = pairsOf(programOf(call))
        .filter(({ mentorId, menteeId }) => [mentorId, menteeId].some((id) => matches(fullName(personById(id)), text)))
        .sort((a, b) => b.created.getTime() - a.created.getTime());
      const { data, totalCount } = pageOf(found, call.query);
      return { data: data.map(pairRecord), totalCount };
    });
    patch(`${program}/manage-relationships/end-relationship/:id`, (call) => {
      endPairs(programOf(call), [call.id()]);
      return true;
    });
    patch(`${program}/manage-relationships/end-relationships`, list(number), (call) => {
      endPairs(programOf(call), call.body);
      return true;
    });
    patch(`${program}/manage-relationships/end-all-relationships`, (call) => {
      // Called without ids, where the two routes above name the pairs to end.
      endPairs(programOf(call));
      return true;
    });

    open.get(['/global/mentoring/program-icon.svg', '/global/mentoring/mentoring-programs-limit.svg'], () =>
      bare(programIcon, 'image/svg+xml'),
    );
    open.get('/global/mentoring/animations/mentoring-program-add-program-success.json', () => bare(confetti()));
  },
} satisfies Feature;

/**
 * Indexed by mentoringMemberType, so the order has to follow the values of that enum: 0 reads as
 * Mentor, 2 as both.
 */
const roles = ['Mentor', 'Mentee', 'Mentor and mentee'] as const;
