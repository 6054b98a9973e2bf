/*
 * Turns a request for messages into one call to the back end, and its outcome into a success or an
 * error action for the same group. The reducer puts the messages into the store.
 */
import { inject, Service } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, map, of, switchMap, throwIfEmpty, withLatestFrom } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import type { MailHistoryMessage } from '../model/mail-history-message';
import { MailHistoryActions } from './mail-history.actions';
import { mailHistoryFeature, MESSAGES_PER_PAGE, messagesPaging } from './mail-history-state';

/** Reads what has been sent, page by page. */
@Service()
export class MailHistoryEffects {
  private readonly actions$ = inject(Actions);
  private readonly znApiService = inject(ZnApiService);
  private readonly histories$ = inject(Store).select(mailHistoryFeature.selectHistories);

  readonly getMessages$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MailHistoryActions.getMessages, MailHistoryActions.getMoreMessages),
      withLatestFrom(this.histories$),
      switchMap(([{ groupId }, histories]) => {
        // Group 0 is falsy and takes the platform's path; group 5 gives
        // /groups/5/mail/group-admin-messages.
        const path = groupId ? `/groups/${groupId}/mail/group-admin-messages` : '/mail/mail-history';
        // Reducers run before effects, so the entry of this group exists by now.
        const pagination = { pageNumber: messagesPaging.nextPage(histories[groupId]!), perPage: MESSAGES_PER_PAGE };
        // A call that ends without an answer becomes an error, as otherwise no action would
        // follow. Null counts as an empty page.
        return this.znApiService.post<readonly MailHistoryMessage[] | null>(path, pagination).pipe(
          throwIfEmpty(),
          map((messages) => MailHistoryActions.getMessagesSuccess({ groupId, messages: messages ?? [] })),
          catchError(() => of(MailHistoryActions.getMessagesError({ groupId }))),
        );
      }),
    ),
  );
}
