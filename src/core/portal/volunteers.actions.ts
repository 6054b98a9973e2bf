import { createActionGroup, emptyProps, props } from '@ngrx/store';

/** The volunteer portal, the initiative in view, and the member's standing in both. */
export const VolunteersActions = createActionGroup({
  source: 'Volunteers',
  events: {
    'Set Volunteers Id': props<{ id: number }>(),
    'Set Initiative Group Id': props<{ id: number }>(),
    'Get Is Current User Volunteer Member': emptyProps(),
    'Get Is Current User Volunteer Member Successfully': props<{ isMember: boolean }>(),
    'Get Is Current User Initiative Member': props<{ groupId: number }>(),
    'Get Is Current User Initiative Member Successfully': props<{ groupId: number; isMember: boolean }>(),
    'Get Is Current User Volunteer Admin': emptyProps(),
    'Get Is Current User Volunteer Admin Successfully': props<{ isAdmin: boolean }>(),
    'Reset Volunteer Data': emptyProps(),
  },
});
