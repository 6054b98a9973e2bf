import type { NavigationStart } from '@angular/router';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import type { ServerSentEvent } from './server-sent-event';

/** What unrelated parts of the client tell each other through the root store. */
export const AppActions = createActionGroup({
  source: 'App',
  events: {
    'Request Navigation Success': props<{ trigger: NavigationStart['navigationTrigger'] }>(),
    'Server Sent Event': props<{ event: ServerSentEvent }>(),
    'Group Video Chat Join': props<{ roomId: string }>(),
    'Group Video Chat Leave': props<{ roomId: string }>(),
    'Set Embed Form Html': props<{ html: string }>(),
    'Member Left': emptyProps(),
  },
});
