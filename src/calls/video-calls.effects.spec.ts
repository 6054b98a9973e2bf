import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore, Store } from '@ngrx/store';
import { appStateFeature } from '../core/app-state/app-state';
import { AppActions } from '../core/app-state/app.actions';
import type { CurrentUser } from '../core/member/current-user';
import { UsersService } from '../core/member/users.service';
import type { PrivateMessage } from '../messages/model/conversation';
import { answer, provideTestGateway } from '../testing/gateway';
import { VideoCallStatus } from './model/video-call-status';
import { provideVideoCalls } from './provide-video-calls';
import { selectRingingCall } from './ringing-call';
import { VideoCallsActions } from './video-calls.actions';

describe('a call that began while the live connection was down', () => {
  const message = (changes: Partial<PrivateMessage> = {}, age = 20): PrivateMessage => ({
    id: 1,
    time: new Date(Date.now() - age * 1000).toISOString(),
    isIncoming: true,
    call: { id: '1-5-a', status: VideoCallStatus.Started },
    ...changes,
  });

  const start = () => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideStore(),
        provideState(appStateFeature),
        provideEffects(),
        provideVideoCalls(),
      ],
    });
    TestBed.inject(UsersService).currentUser.set({ id: 1 } as CurrentUser);
    const store = TestBed.inject(Store);
    const ringing = store.selectSignal(selectRingingCall);
    const catchUp = (...lastMessages: PrivateMessage[]) => {
      store.dispatch(AppActions.serverSentEvent({ event: { name: 'missed' } }));
      const talks = lastMessages.map((last, index) => ({
        participantUsersInfo: [{ id: 5 + index, firstName: 'Ana', lastName: 'Reyes' }],
        privateMessages: [last],
      }));
      answer('/private-messages/get', talks);
      return ringing();
    };
    return { store, ringing, catchUp };
  };

  it.each([
    ['rings on', message(), '1-5-a'],
    ['rings no more after three minutes', message({}, 181), undefined],
    ['is over', message({ call: { id: '1-5-a', status: VideoCallStatus.DidNotAnswer } }), undefined],
    ['is the member’s own', message({ isIncoming: false }), undefined],
  ])('%s', (_, last, callId) => {
    expect(start().catchUp(last)?.callId).toBe(callId);
  });

  it('does not come back once it was ignored, and another one still rings', () => {
    const { store, catchUp } = start();
    const other = message({ call: { id: '1-6-b', status: VideoCallStatus.Started } });
    expect(catchUp(message())).toMatchObject({ senderId: 5, senderName: 'Ana Reyes' });
    store.dispatch(VideoCallsActions.ignoreCall());
    expect(catchUp(message())).toBeNull();
    expect(catchUp(message(), other)?.callId).toBe('1-6-b');
    expect(catchUp()).toBeNull();
  });
});
