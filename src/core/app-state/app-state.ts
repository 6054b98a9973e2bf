import type { NavigationStart } from '@angular/router';
import { createFeature, createReducer, on } from '@ngrx/store';
import { AppActions } from './app.actions';

/** What unrelated parts of the client share. */
export interface AppState {
  /** How the last navigation began: by code or a link ("imperative"), or by the browser's own buttons. */
  navigationTrigger: NavigationStart['navigationTrigger'] | 'popState';
  /** The files that got ready since the member came: a post can show up after the event about its video. */
  processedFileIds: readonly number[];
  groupVideoChatRoomId: string | null;
  /** Markup of the donation form that is open over the page. */
  embedFormHtml: string;
}

const initialState: AppState = {
  navigationTrigger: 'popState',
  processedFileIds: [],
  groupVideoChatRoomId: null,
  embedFormHtml: '',
};

export const appStateFeature = createFeature({
  name: 'appState',
  reducer: createReducer(
    initialState,
    on(AppActions.requestNavigationSuccess, (state, { trigger }) => ({ ...state, navigationTrigger: trigger })),
    on(AppActions.serverSentEvent, (state, { event: { name, data } }) =>
      name === 'fileProcessed' ? { ...state, processedFileIds: [...state.processedFileIds, data as number] } : state,
    ),
    on(AppActions.groupVideoChatJoin, (state, { roomId }) => ({ ...state, groupVideoChatRoomId: roomId })),
    on(AppActions.groupVideoChatLeave, (state) => ({ ...state, groupVideoChatRoomId: null })),
    on(AppActions.setEmbedFormHtml, (state, { html }) => ({ ...state, embedFormHtml: html })),
  ),
});

export const { selectNavigationTrigger, selectProcessedFileIds, selectGroupVideoChatRoomId, selectEmbedFormHtml } =
  appStateFeature;
