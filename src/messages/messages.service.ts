import { inject, Service } from '@angular/core';
import { map, type Observable, tap } from 'rxjs';
import { falseIsAnAnswer, quietly, type RequestOptions } from '../core/gateway/request-options';
import { ZnApiService } from '../core/gateway/zn-api.service';
import { withLists } from '../core/helpers/with-lists';
import { ZnHeaderService } from '../core/notifications/zn-header.service';
import type { ChatConversation, ParticipantUserInfo } from './model/conversation';

/** Conversations and messages come in pages of this size. */
export const PAGE_SIZE = 30;

/** As a list of conversations holds them. */
type ListedConversation = Omit<ChatConversation, 'participantUsersInfo'> & {
  participantUsersInfo: readonly ParticipantUserInfo[];
};

const page = (pageNumber: number) => ({ pageNumber, perPage: PAGE_SIZE });

const asConversations = (conversations: ListedConversation[] | null): ChatConversation[] =>
  (conversations ?? [])
    .map((conversation) => withLists(conversation, 'participantUsersInfo', 'privateMessages'))
    .flatMap(({ participantUsersInfo: [participant], ...conversation }) =>
      participant ? { ...conversation, participantUsersInfo: participant } : [],
    );

/** Private messages on the back end. */
@Service()
export class MessagesService {
  private readonly znApiService = inject(ZnApiService);
  private readonly headerService = inject(ZnHeaderService);

  getConversations(
    pageNumber: number,
    searchText = '',
    isUnreadOnly = false,
    options?: RequestOptions,
  ): Observable<ChatConversation[]> {
    const query = {
      privateMessagePagination: page(1),
      conversationPagination: page(pageNumber),
      isRead: isUnreadOnly ? false : null,
    };
    const [path, body] = searchText
      ? ['/private-messages/search', { ...query, key: searchText }]
      : ['/private-messages/get', query];
    return this.znApiService.post<ListedConversation[] | null>(path, body, options).pipe(map(asConversations));
  }

  /** The latest conversations with their last message alone. Nobody has asked for them. */
  getLastMessages(): Observable<ChatConversation[]> {
    const query = {
      privateMessagePagination: { pageNumber: 1, perPage: 1 },
      conversationPagination: page(1),
      isRead: null,
    };
    return this.znApiService
      .post<ListedConversation[] | null>('/private-messages/get', query, quietly)
      .pipe(map(asConversations));
  }

  /** The first page holds the latest messages; each page has the oldest first. */
  getMessages(
    userId: number,
    pageNumber = 1,
    options?: RequestOptions,
  ): Observable<Omit<ChatConversation, 'participantUsersInfo'>> {
    const query = { privateMessagePagination: page(pageNumber), isRead: null, UserId: userId };
    return this.znApiService
      .post<Partial<ChatConversation> | null>('/private-messages/get-conversation', query, options)
      .pipe(map((answer) => ({ privateMessages: answer?.privateMessages ?? [], isRead: answer?.isRead ?? true })));
  }

  markIsRead(userId: number, isRead: boolean, silent: boolean): Observable<unknown> {
    const mark = { ParticipantUserId: userId, isRead };
    return this.znApiService
      .post('/private-messages/update', mark, falseIsAnAnswer, undefined, undefined, silent)
      .pipe(tap(() => this.headerService.getMessagesAmount()));
  }

  deleteConversation(userId: number): Observable<unknown> {
    return this.znApiService
      .delete(`/private-messages/${userId}`)
      .pipe(tap(() => this.headerService.getMessagesAmount()));
  }

  searchUsers(text: string, pageNumber: number): Observable<ParticipantUserInfo[]> {
    return this.znApiService
      .post<ParticipantUserInfo[] | null>('/User/search', { text, ...page(pageNumber) })
      .pipe(map((users) => users ?? []));
  }

  getUserAffiliations(userId: number): Observable<(number | string)[]> {
    return this.znApiService
      .get<{ eTranslationId: number | string }[] | null>(`/User/affiliations/${userId}`)
      .pipe(map((affiliations) => (affiliations ?? []).map(({ eTranslationId }) => eTranslationId)));
  }
}
