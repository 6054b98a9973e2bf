import { createActionGroup, emptyProps, props } from '@ngrx/store';
import type { SubgroupItem } from './subgroups.service';

/** The groups inside one group. */
export const SubgroupsActions = createActionGroup({
  source: 'Subgroups',
  events: {
    'Set Parent GroupId': props<{ groupId: number }>(),
    'Get list of Subgroups': emptyProps(),
    'Load list of Subgroups Successfully': props<{ subgroups: SubgroupItem[] }>(),
    'Relate Groups To Parent Group': props<{ groupIds: number[] }>(),
    'Relate Groups To Parent Group Successfully': props<{ groupIds: number[] }>(),
    'Remove Subgroup From Group': props<{ subgroupId: number }>(),
    'Remove Subgroup From Group Successfully': props<{ subgroupId: number }>(),
    'Action Error Unsuccess': emptyProps(),
  },
});
