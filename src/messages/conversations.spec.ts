import { TestBed } from '@angular/core/testing';
import { provideState, provideStore } from '@ngrx/store';
import { videoCallsFeature } from '../calls/video-calls-state';
import { provideTestGateway } from '../testing/gateway';
import { Conversations } from './conversations';

it('keeps the messages that came before those in an answer, which has the latest alone', () => {
  TestBed.configureTestingModule({
    providers: [provideTestGateway(), provideStore(), provideState(videoCallsFeature), Conversations],
  });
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
