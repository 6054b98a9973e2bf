import { TestBed } from '@angular/core/testing';
import { provideState, provideStore, Store } from '@ngrx/store';
import { videoCallsFeature } from '../calls/video-calls-state';
import { AppActions } from '../core/app-state/app.actions';
import { UsersService } from '../core/member/users.service';
import { provideTestGateway, requestTo } from '../testing/gateway';
import { Conversations } from './conversations';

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
  receive(3, 4, 5);
  expect(known()).toEqual([1, 2, 3, 4, 5]);
  receive(4, 5);
  expect(known()).toEqual([1, 2, 3, 4, 5]);
  receive();
  expect(known()).toBeUndefined();
});

it('asks again for a new message while the server is away, and not once it refuses', () => {
  vi.useFakeTimers();
  TestBed.inject(UsersService).currentUser.set({ id: 1 } as never);
  TestBed.inject(Conversations);
  const event = { name: 'messages', data: { senderId: 5, receiverId: 1 } } as const;
  TestBed.inject(Store).dispatch(AppActions.serverSentEvent({ event }));
  const fail = (status: number) => {
    requestTo('/private-messages/get-conversation').flush({ httpStatusCode: status }, { status, statusText: '' });
    vi.advanceTimersByTime(5000);
  };
  fail(503);
  fail(403);
  expect(() => requestTo('/private-messages/get-conversation')).toThrow();
  vi.useRealTimers();
});
