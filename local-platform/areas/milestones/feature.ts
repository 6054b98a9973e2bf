/*
 * Offers milestones from two sides. Under a program, its milestones are listed, written and
 * deleted; under a pair, the same milestones appear with due dates and can be ticked off. Program
 * routes find their program through programOf, pair routes check the caller through rolesIn, and
 * the stored data is changed by the functions of the neighbouring module.
 */
import { MentoringRoleEnum } from '../../../src/mentoring/model/mentoring-role.ts';
import { type MilestoneForSave, TaskStatusType } from '../../../src/mentoring/model/milestone.ts';
import { programById, programOf } from '../../community/mentoring/programs.ts';
import type { Relationship } from '../../community/mentoring/relationships.ts';
import { bare, Failure } from '../../server/answers.ts';
import type { Call, Feature } from '../../server/feature.ts';
import { oneOf, optional, record, whole } from '../../server/shape.ts';
import { confetti } from '../root-dialogs/confetti.ts';
import {
  complete,
  milestoneById,
  milestones,
  milestonesOf,
  milestonesOfPair,
  pairById,
  saveMilestone,
  told,
} from './milestones.ts';
import { texts } from './texts.ts';

const { Mentor, Mentee } = MentoringRoleEnum;

/**
 * The roles are flags, so their sum stands for both sides.
 */
const milestoneShape = record({
  translationsPerLanguageId: whole<MilestoneForSave['translationsPerLanguageId']>(),
  assignTo: oneOf(Mentor, Mentee, Mentor + Mentee),
  dueDate: optional(whole<NonNullable<MilestoneForSave['dueDate']>>()),
});

/** What the pairs of a program should have done by when. */
export default {
  texts,
  routes({ get, post, put, delete: remove, open }) {
    const list = '/mentoring-programs/:programId/executor/milestones';
    get(list, (call) => milestonesOf(programOf(call).id).map((milestone) => told(milestone, call.languageId)));
    // Gives the stored milestone with its translations in every language, while the list is told
    // in the caller's own.
    get(`${list}/:id`, (call) => milestoneById(programOf(call).id, call.params['id']!));
    post(list, milestoneShape, (call) =>
      told(saveMilestone(programOf(call).id, call.body as MilestoneForSave), call.languageId),
    );
    put(`${list}/:id`, milestoneShape, (call) => {
      // saveMilestone adds a milestone when it does not find the id, so this lookup is what makes
      // an unknown id a 404.
      const { id } = milestoneById(programOf(call).id, call.params['id']!);
      return told(saveMilestone(programOf(call).id, call.body as MilestoneForSave, id), call.languageId);
    });
    remove(`${list}/:id`, (call) => {
      const milestone = milestoneById(programOf(call).id, call.params['id']!);
      milestones.splice(milestones.indexOf(milestone), 1);
      return true;
    });

    get('/milestones/related-entities/:pairId', (call) => {
      const pair = pairById(call.id('pairId'));
      return milestonesOfPair(pair, rolesIn(pair, call), call.languageId);
    });
    // The body is the bare status. Incomplete is not accepted, because it follows from the due
    // date.
    put('/milestones/:id/related-entities/:pairId', oneOf(TaskStatusType.Active, TaskStatusType.Completed), (call) => {
      const pair = pairById(call.id('pairId'));
      // Calling rolesIn is the check of the caller: it throws for outsiders. The ended pair is
      // what leads to this answer.
      if (!rolesIn(pair, call) || pair.ended) {
        throw new Failure(400, 'This relationship has ended.');
      }
      complete(pair, call.params['id']!, call.body === TaskStatusType.Completed, call.me.id);
      return true;
    });

    open.get('/global/mentoring/animations/milestone-create.json', () => bare(confetti()));
  },
} satisfies Feature;

/** Which milestones of a pair somebody sees: their own side's, or all for those who run the program. */
function rolesIn({ mentorId, menteeId, programId }: Relationship, { me }: Call): number {
  // Being part of the pair goes first: an administrator who is also its mentor sees the mentor's
  // milestones, not those of both.
  const own = (me.id === mentorId ? Mentor : 0) + (me.id === menteeId ? Mentee : 0);
  if (own || me.isSchoolAdmin || (programId && programById(programId).ownerIds.includes(me.id))) {
    return own || Mentor + Mentee;
  }
  throw new Failure(401, 'This is between two other members.');
}
