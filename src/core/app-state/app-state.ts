import type { NavigationStart } from '@angular/router';
import { createFeature, createReducer, on } from '@ngrx/store';
import { AppActions } from './app.actions';
import type { ServerSentEvent } from './server-sent-event';

/** What unrelated parts of the client share. */
export interface AppState {
  /** How the last navigation began: by code or a link ("imperative"), or by the browser's own buttons. */
  navigationTrigger: NavigationStart['navigationTrigger'] | 'popState';
  /** The last event that the back end pushed; readers filter by its name. */
  sse: ServerSentEvent;
  groupVideoChatRoomId: string | null;
  /** Markup of the donation form that is open over the page. */
  embedFormHtml: string;
}

const initialState: AppState = {
  navigationTrigger: 'popState',
  sse: { name: 'none' },
  groupVideoChatRoomId: null,
  embedFormHtml: '',
};

export const appStateFeature = createFeature({
  name: 'appState',
  reducer: createReducer(
    initialState,
    on(AppActions.requestNavigationSuccess, (state, { trigger }) => ({ ...state, navigationTrigger: trigger })),
    on(AppActions.serverSentEvent, (state, { event }) => ({ ...state, sse: event })),
    on(AppActions.groupVideoChatJoin, (state, { roomId }) => ({ ...state, groupVideoChatRoomId: roomId })),
    on(AppActions.groupVideoChatLeave, (state) => ({ ...state, groupVideoChatRoomId: null })),
    on(AppActions.setEmbedFormHtml, (state, { html }) => ({ ...state, embedFormHtml: html })),
  ),
});

export const {
  selectNavigationTrigger,
  selectSse: selectServerSentEvent,
  selectGroupVideoChatRoomId,
  selectEmbedFormHtml,
} = appStateFeature;
