import { createActionGroup, emptyProps, props } from '@ngrx/store';
import type { SubgroupCandidate, SubgroupItem } from './subgroups.service';

/** The groups inside one group, and those that may still be added to it. */
export const SubgroupsActions = createActionGroup({
  source: 'Subgroups',
  events: {
    'Set Parent GroupId': props<{ groupId: number }>(),
    'Get list of Subgroups': emptyProps(),
    'Load list of Subgroups Successfully': props<{ subgroups: SubgroupItem[] }>(),
    'Get Available Subgroups Candidates': emptyProps(),
    'Load Available Subgroups Candidates Successfully': props<{ candidates: SubgroupCandidate[] }>(),
    'Get Candidate Members Count': props<{ groupIds: number[] }>(),
    'Load Candidate Members Count Successfully': props<{ count: number }>(),
    'Reset Candidate Members Count': emptyProps(),
    'Relate Groups To Parent Group': props<{ groupIds: number[] }>(),
    'Relate Groups To Parent Group Successfully': emptyProps(),
    'Remove Subgroup From Group': props<{ subgroupId: number }>(),
    'Remove Subgroup From Group Successfully': props<{ subgroupId: number }>(),
    'Action Error Unsuccess': emptyProps(),
  },
});
