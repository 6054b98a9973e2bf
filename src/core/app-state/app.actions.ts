import { createActionGroup, emptyProps, props } from '@ngrx/store';
import type { ServerSentEvent } from './server-sent-event';

/** What unrelated parts of the client tell each other through the root store. */
export const AppActions = createActionGroup({
  source: 'App',
  events: {
    'Server Sent Event': props<{ event: ServerSentEvent }>(),
    'Group Video Chat Join': props<{ roomId: string }>(),
    'Group Video Chat Leave': props<{ roomId: string }>(),
    'Set Embed Form Html': props<{ html: string }>(),
    'Member Left': emptyProps(),
  },
});
