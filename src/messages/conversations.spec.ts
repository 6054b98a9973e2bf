/*
 * Checks how conversations are merged, deleted, fetched again, paged and filtered, against a faked
 * gateway. Some tests put conversations in directly through receive, others answer the requests
 * that Conversations makes. Each test starts with a fresh instance, so no list carries over. Where
 * the first page is needed, TestBed.tick runs the pending effects, and only then is there a
 * request to answer.
 */
import { TestBed } from '@angular/core/testing';
import { provideState, provideStore, Store } from '@ngrx/store';
import { videoCallsFeature } from '../calls/video-calls-state';
import { AppActions } from '../core/app-state/app.actions';
import { UsersService } from '../core/member/users.service';
import { answer, provideTestGateway, requestTo } from '../testing/gateway';
import { Conversations } from './conversations';
import { ConversationListFilter } from './model/conversation';

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [provideTestGateway(), provideStore(), provideState(videoCallsFeature), Conversations],
  });
});

it('keeps the messages that came before those in an answer, which has the latest alone', () => {
  const conversations = TestBed.inject(Conversations);
  const receive = (...ids: number[]) =>
    conversations.receive({
      participantUsersInfo: { id: 5 },
      privateMessages: ids.map((id) => ({ id, time: '', isIncoming: true })),
      isRead: true,
    });
  const known = () => conversations.find(5)?.privateMessages.map(({ id }) => id);
  receive(1, 2, 3);
  // This answer overlaps with what is known at 3: the older 1 and 2 stay, 3 is not doubled, and 4
  // and 5 are added.
  receive(3, 4, 5);
  expect(known()).toEqual([1, 2, 3, 4, 5]);
  receive(4, 5);
  expect(known()).toEqual([1, 2, 3, 4, 5]);
  // An answer without messages is different from a short one: it removes the conversation, so find
  // gives undefined.
  receive();
  expect(known()).toBeUndefined();
});

it('holds what somebody wrote while their conversation was being deleted', () => {
  const conversations = TestBed.inject(Conversations);
  const messages = [1, 2].map((id) => ({ id, time: '', isIncoming: true }));
  conversations.receive({ participantUsersInfo: { id: 5 }, privateMessages: messages, isRead: true });
  // Not awaited, because the deletion can go on only when the answers below are given.
  void conversations.delete(5);
  answer('/private-messages/5', true);
  expect(conversations.find(5)).toBeUndefined();
  // After the deletion the conversation is fetched again and comes back with message 2 alone. This
  // answer names no participant, so the member's details are requested separately.
  answer('/private-messages/get-conversation', { privateMessages: messages.slice(1), isRead: false });
  answer('/User/BasicInfo/5', { id: 5 });
  expect(conversations.find(5)?.privateMessages).toEqual(messages.slice(1));
});

it('asks again for a new message while the server is away, and not once it refuses', () => {
  // Set before Conversations is created, so that the wait between attempts runs on the fake clock.
  vi.useFakeTimers();
  TestBed.inject(UsersService).currentUser.set({ id: 1 } as never);
  TestBed.inject(Conversations);
  // The receiver is the current user, 1, so this is a message from 5 to them.
  const event = { name: 'messages', data: { senderId: 5, receiverId: 1 } } as const;
  TestBed.inject(Store).dispatch(AppActions.serverSentEvent({ event }));
  const fail = (status: number) => {
    requestTo('/private-messages/get-conversation').flush({ httpStatusCode: status }, { status, statusText: '' });
    vi.advanceTimersByTime(5000);
  };
  // After 503 another request follows within the five seconds, and the second call finds it. After
  // 403 none follows, so requestTo throws.
  fail(503);
  fail(403);
  expect(() => requestTo('/private-messages/get-conversation')).toThrow();
  vi.useRealTimers();
});

it('skips nobody on the next page of unread conversations once one of the first was read', () => {
  const conversations = TestBed.inject(Conversations);
  conversations.filter.set(ConversationListFilter.Unread);
  TestBed.tick();
  const unread = (from: number) =>
    Array.from({ length: 30 }, (_, index) => ({
      participantUsersInfo: [{ id: from + index }],
      privateMessages: [{ id: from + index, time: '', isIncoming: true }],
      isRead: false,
    }));
  answer('/private-messages/get', unread(1));
  // Reading 1 shortens the server's unread list. A page counted from 30 would now begin at 32 and
  // miss 31. The next answer therefore holds 2 to 31, of which only 31 is new.
  conversations.markIsRead(1, true);
  conversations.getMore();
  answer('/private-messages/get', unread(2));
  conversations.getMore();
  answer('/private-messages/get', unread(32));
  // Thirty from the first page, one from the second and thirty from the third make 61. Member 1
  // stays listed although it has been read.
  expect(conversations.all().map(({ participantUsersInfo }) => participantUsersInfo.id)).toEqual(
    Array.from({ length: 61 }, (_, index) => index + 1),
  );
});

it('lists each member once, and leaves out only those who are gone', () => {
  const conversations = TestBed.inject(Conversations);
  TestBed.tick();
  const [anna, ben] = [{ id: 1 }, { id: 2 }];
  // The second entry has no participant and is skipped without ending the list. Anna comes twice,
  // and the first entry, the unread one, is kept. Missing messages become an empty array.
  answer('/private-messages/get', [
    { participantUsersInfo: [anna], isRead: false },
    { isRead: true },
    { participantUsersInfo: [ben], isRead: true },
    { participantUsersInfo: [anna], isRead: true },
  ]);
  expect(conversations.all()).toMatchObject([
    { participantUsersInfo: anna, privateMessages: [], isRead: false },
    { participantUsersInfo: ben },
  ]);
});

it('lists only what is searched for, and knows the others', () => {
  const conversations = TestBed.inject(Conversations);
  const receive = (id: number, firstName: string, isRead: boolean, messageId = 1) =>
    conversations.receive({
      participantUsersInfo: { id, firstName },
      privateMessages: [{ id: messageId, time: '', isIncoming: true }],
      isRead,
    });
  const listed = () => conversations.all().map(({ participantUsersInfo }) => participantUsersInfo.firstName);
  conversations.filter.set(ConversationListFilter.Unread);
  conversations.searchText.set('be');
  receive(1, 'Anna', false);
  receive(2, 'Ben', true);
  receive(3, 'Bella', false);
  // Anna is unread but does not match "be", and Ben matches but is read. Ben can still be found by
  // id.
  expect(listed()).toEqual(['Bella']);
  expect(conversations.find(2)).toBeDefined();

  // Bella stays listed after being read, though the filter asks for unread ones. Ben joins with a
  // new unread message and comes first.
  receive(3, 'Bella', true, 2);
  receive(2, 'Ben', false, 2);
  expect(listed()).toEqual(['Ben', 'Bella']);

  // In an open chat a message is read at once.
  conversations.openUserId.set(4);
  // Bea is unread and matches, so she would join the list as Ben did, were hers not the open chat.
  receive(4, 'Bea', false);
  receive(4, 'Bea', true);
  expect(listed()).toEqual(['Ben', 'Bella']);
});
