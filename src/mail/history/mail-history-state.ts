import { createFeature, createReducer, on } from '@ngrx/store';
import { type Pages, Paging } from '../../shared/lists/paging';
import type { MailHistoryMessage } from '../model/mail-history-message';
import { MailHistoryActions } from './mail-history.actions';

/** The sent messages of the platform (0) and of each group visited, as far as they have been read. */
export interface MailHistoryState {
  histories: Readonly<Record<number, Pages<MailHistoryMessage> | undefined>>;
}

export const MESSAGES_PER_PAGE = 20;

export const messagesPaging = new Paging<MailHistoryMessage>(MESSAGES_PER_PAGE, ({ id }) => id);

const initialState: MailHistoryState = { histories: {} };

export const mailHistoryFeature = createFeature({
  name: 'mailHistory',
  reducer: createReducer(
    initialState,
    // Each visit starts anew: what has been sent since the last one stands on top.
    on(MailHistoryActions.getMessages, (state, { groupId }) =>
      change(state, groupId, () => messagesPaging.ask(messagesPaging.start)),
    ),
    on(MailHistoryActions.getMoreMessages, (state, { groupId }) =>
      change(state, groupId, (pages) => messagesPaging.ask(pages)),
    ),
    on(MailHistoryActions.getMessagesSuccess, (state, { groupId, messages }) =>
      change(state, groupId, (pages) => messagesPaging.receive(pages, messages)),
    ),
    on(MailHistoryActions.getMessagesError, (state, { groupId }) =>
      change(state, groupId, (pages) => messagesPaging.fail(pages)),
    ),
  ),
});

function change(
  { histories }: MailHistoryState,
  groupId: number,
  update: (pages: Pages<MailHistoryMessage>) => Pages<MailHistoryMessage>,
): MailHistoryState {
  return { histories: { ...histories, [groupId]: update(histories[groupId] ?? messagesPaging.start) } };
}
