import { createActionGroup, emptyProps, props } from '@ngrx/store';
import type { ProgramForView } from '../model/program';

/** The board of programs, and the program in view. */
export const MentoringProgramsActions = createActionGroup({
  source: 'Mentoring Programs',
  events: {
    /** The first page, or again the one that failed. */
    'Load Programs Board': emptyProps(),
    'Load More Programs': emptyProps(),
    'Load Programs Board Success': props<{ programs: ProgramForView[]; totalCount: number }>(),
    'Reset Programs Board': emptyProps(),
    'Delete Program Success': props<{ programId: string }>(),
    /** Also after participants or relationships have changed: the page's head tells their numbers. */
    'Load Program For View': props<{ programId: string }>(),
    'Load Program For View Success': props<{ programForView: ProgramForView }>(),
    'Programs Board Error': props<{ error: unknown }>(),
  },
});
