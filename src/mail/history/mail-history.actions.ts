import { createActionGroup, props } from '@ngrx/store';
import type { MailHistoryMessage } from '../model/mail-history-message';

/** Group 0 is the platform. */
export const MailHistoryActions = createActionGroup({
  source: 'MailHistory',
  events: {
    'Get Messages': props<{ groupId: number }>(),
    'Get More Messages': props<{ groupId: number }>(),
    'Get Messages Success': props<{ groupId: number; messages: readonly MailHistoryMessage[] }>(),
    'Get Messages Error': props<{ groupId: number }>(),
  },
});
