import { createFeature, createReducer, on } from '@ngrx/store';
import { AppActions } from './app.actions';

/** What unrelated parts of the client share. */
export interface AppState {
  /** The files that got ready since the member came: a post can show up after the event about its video. */
  processedFileIds: readonly number[];
  groupVideoChatRoomId: string | null;
  /** Markup of the donation form that is open over the page. */
  embedFormHtml: string;
}

const initialState: AppState = {
  processedFileIds: [],
  groupVideoChatRoomId: null,
  embedFormHtml: '',
};

export const appStateFeature = createFeature({
  name: 'appState',
  reducer: createReducer(
    initialState,
    on(AppActions.serverSentEvent, (state, { event: { name, data } }) =>
      name === 'fileProcessed' ? { ...state, processedFileIds: [...state.processedFileIds, data as number] } : state,
    ),
    on(AppActions.groupVideoChatJoin, (state, { roomId }) => ({ ...state, groupVideoChatRoomId: roomId })),
    on(AppActions.groupVideoChatLeave, (state) => ({ ...state, groupVideoChatRoomId: null })),
    on(AppActions.setEmbedFormHtml, (state, { html }) => ({ ...state, embedFormHtml: html })),
  ),
});

export const { selectProcessedFileIds, selectGroupVideoChatRoomId, selectEmbedFormHtml } = appStateFeature;
