/*
 * Keeps the board's pages and the one program in view, and tells how each action changes them. The
 * two halves are independent: a reducer replaces one and copies the other. For the board, an
 * asking action comes first and is closed by the success or the error that the effects dispatch,
 * and `programsPaging` works out the new pages each time.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { Paging, type Pages } from '../../shared/lists/paging';
import type { ProgramForView } from '../model/program';
import { MentoringProgramsActions } from './programs.actions';

export interface MentoringProgramsState {
  programsBoard: Pages<ProgramForView>;
  /** Nothing until it has arrived. */
  programForView: ProgramForView | null;
}

export const PROGRAMS_PER_PAGE = 20;

/**
 * Holds no pages itself: they are passed in and new ones come back, so the store stays their one
 * owner. The effects ask it for the next page too.
 */
export const programsPaging = new Paging<ProgramForView>(PROGRAMS_PER_PAGE, ({ id }) => id);

const initialState: MentoringProgramsState = { programsBoard: programsPaging.start, programForView: null };

/**
 * The names of the selectors come from the fields of the state, so renaming a field renames its
 * selector. Loading the program that is already in view keeps it until the new numbers arrive,
 * while asking for p2 after p1 empties the place at once.
 */
export const mentoringProgramsFeature = createFeature({
  name: 'mentoringPrograms',
  reducer: createReducer(
    initialState,
    on(MentoringProgramsActions.loadProgramsBoard, (state) => ({
      ...state,
      programsBoard: programsPaging.ask(programsPaging.start),
    })),
    on(MentoringProgramsActions.loadMorePrograms, (state) => ({
      ...state,
      programsBoard: programsPaging.ask(state.programsBoard),
    })),
    on(MentoringProgramsActions.loadProgramsBoardSuccess, (state, { programs, totalCount }) => ({
      ...state,
      programsBoard: programsPaging.receive(state.programsBoard, { items: programs, totalCount }),
    })),
    on(MentoringProgramsActions.programsBoardError, (state) => ({
      ...state,
      programsBoard: programsPaging.fail(state.programsBoard),
    })),
    on(MentoringProgramsActions.resetProgramsBoard, (state) => ({ ...state, programsBoard: programsPaging.start })),
    on(MentoringProgramsActions.deleteProgramSuccess, (state, { programId }) => ({
      ...state,
      programsBoard: programsPaging.remove(state.programsBoard, programId),
    })),
    on(MentoringProgramsActions.loadProgramForView, (state, { programId }) => ({
      ...state,
      programForView: state.programForView?.id === programId ? state.programForView : null,
    })),
    on(MentoringProgramsActions.loadProgramForViewSuccess, (state, { programForView }) => ({
      ...state,
      programForView,
    })),
  ),
});
