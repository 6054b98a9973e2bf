/*
 * Reads and writes milestones through the API, and sorts them for display. The methods for a
 * program share one base path, while those for a relationship use another that needs no program
 * id. Answers are brought into the shape of the model on the way, so callers get lists rather than
 * null and find a due date in the same place for both kinds.
 */
import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { emptyRefuses } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { Milestone, MilestoneForSave, RelationshipMilestone, TaskStatusType } from '../model/milestone';

/** As the back end tells a milestone of a relationship. */
type ToldMilestone = Omit<RelationshipMilestone, 'dueDate'> & { absoluteDueDate?: string | null };

/** The milestones of a program, and how far a relationship has come with them. */
@Service()
export class MilestonesService {
  private readonly znApiService = inject(ZnApiService);

  getMilestones(programId: string): Observable<Milestone[]> {
    return this.znApiService.get<Milestone[] | null>(pathOf(programId)).pipe(map((milestones) => milestones ?? []));
  }

  getMilestoneForEdit(programId: string, milestoneId: string): Observable<MilestoneForSave> {
    return this.znApiService.get(`${pathOf(programId)}/${milestoneId}`);
  }

  createMilestone(programId: string, milestone: MilestoneForSave): Observable<Milestone> {
    return this.znApiService.post(pathOf(programId), milestone, emptyRefuses);
  }

  updateMilestone(programId: string, milestone: MilestoneForSave): Observable<Milestone> {
    // The id in the address comes from the record itself, so it must be one that is already
    // stored, not the empty GUID of a new one.
    return this.znApiService.put(`${pathOf(programId)}/${milestone.id}`, milestone, emptyRefuses);
  }

  deleteMilestone(programId: string, milestoneId: string): Observable<unknown> {
    return this.znApiService.delete(`${pathOf(programId)}/${milestoneId}`);
  }

  getRelationshipMilestones(relationshipId: number): Observable<RelationshipMilestone[]> {
    // Moves the flat day into `dueDate`: `absoluteDueDate: '2024-03-05'` becomes `dueDate: {
    // absoluteDueDate: '2024-03-05' }`. With a null or missing day the result has no `dueDate` at
    // all.
    return this.znApiService.get<ToldMilestone[] | null>(`/milestones/related-entities/${relationshipId}`).pipe(
      map((milestones) =>
        (milestones ?? []).map(({ absoluteDueDate, ...milestone }) => ({
          ...milestone,
          ...(absoluteDueDate && { dueDate: { absoluteDueDate } }),
        })),
      ),
    );
  }

  updateUserMilestone(milestoneId: string, status: TaskStatusType, relationshipId: number): Observable<unknown> {
    // The body is the bare number of the status, such as 1 for `Completed`.
    return this.znApiService.put(`/milestones/${milestoneId}/related-entities/${relationshipId}`, status);
  }
}

const pathOf = (programId: string): string => `/mentoring-programs/${programId}/executor/milestones`;

/** By their day, then those without one. Those that are due some time after the start are left out. */
export function sortMilestoneByDueDateThenNoDueDate<T extends Pick<RelationshipMilestone, 'dueDate'>>(
  milestones: readonly T[],
): T[] {
  // An empty text would give NaN, which cannot be ordered; it does not come to that, as only dated
  // milestones are sorted.
  const timeOf = ({ dueDate }: T): number => Date.parse(dueDate?.absoluteDueDate ?? '');
  // `filter` makes a new array, so sorting in place below leaves the caller's list alone.
  const dated = milestones.filter(({ dueDate }) => dueDate?.absoluteDueDate);
  // 5 March, no day, 2 March come out as 2 March, 5 March, no day. Equal days and those without a
  // day keep the order in which they came.
  return [
    ...dated.sort((a, b) => timeOf(a) - timeOf(b)),
    ...milestones.filter(({ dueDate }) => !dueDate?.absoluteDueDate && !dueDate?.relativeDueDate),
  ];
}
