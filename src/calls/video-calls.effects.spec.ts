/*
 * Runs the effects and the reducer of the calls in a real store, against a gateway whose requests
 * the tests answer by hand. Events and actions go in through `dispatch`, and what comes out is
 * read from selectors or from the request that was sent. Each test calls `start` before anything
 * else, since the store and the member come from it. Most expectations follow at once, because a
 * dispatch runs through reducer and effects synchronously; what passes through a
 * `BroadcastChannel` has to be waited for.
 */
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore, Store } from '@ngrx/store';
import { appStateFeature } from '../core/app-state/app-state';
import { AppActions } from '../core/app-state/app.actions';
import type { CurrentUser } from '../core/member/current-user';
import { UsersService } from '../core/member/users.service';
import type { PrivateMessage } from '../messages/model/conversation';
import { eventually } from '../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../testing/gateway';
import { VideoCallStatus } from './model/video-call-status';
import { provideVideoCalls } from './provide-video-calls';
import { selectRingingCall } from './ringing-call';
import { videoCallsFeature } from './video-calls-state';
import { VideoCallsActions } from './video-calls.actions';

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
  // `isRinging` compares the sender with this id, so an event from 1 is the member's own call and
  // does not ring.
  TestBed.inject(UsersService).currentUser.set({ id: 1 } as CurrentUser);
  const store = TestBed.inject(Store);
  return { store, ringing: store.selectSignal(selectRingingCall) };
};

describe('a call that rings', () => {
  const { Started, DidNotAnswer, Ended } = VideoCallStatus;

  // The call 1-5-a rings before each case. An end with another `callId` is filtered out by
  // `isEndOfAnother`; an end of 1-5-a itself, or a start by member 1, sets the notification to
  // null, which reads as undefined here; a start by 6 takes its place.
  it.each([
    ['rings on when another one ends', { senderId: 6, callId: '1-6-b', callStatus: Ended }, '1-5-a'],
    ['falls silent when the caller gives up', { senderId: 5, callId: '1-5-a', callStatus: DidNotAnswer }, undefined],
    ['gives way to one that the member starts', { senderId: 1, callId: '5-1-c', callStatus: Started }, undefined],
    ['gives way to the next one', { senderId: 6, callId: '1-6-b', callStatus: Started }, '1-6-b'],
  ])('%s', (_, data, callId) => {
    const { store, ringing } = start();
    // NgRx resubscribes an effect that throws ten times by default, so eleven events without data
    // would be enough to end `ring$` if it failed on them.
    const tell = (details?: object) =>
      store.dispatch(AppActions.serverSentEvent({ event: { name: 'messages', data: details } }));
    // An event without data is no reason to hear nothing more.
    Array.from({ length: 11 }).forEach(() => tell());
    tell({ senderId: 5, callId: '1-5-a', callStatus: Started });
    expect(ringing()?.callId).toBe('1-5-a');
    tell(data);
    expect(ringing()?.callId).toBe(callId);
  });
});

it('falls silent once it was answered in another tab', async () => {
  const { store, ringing } = start();
  // A channel does not hear its own messages, but other channels of the same name do, even in one
  // page. So these two can stand for other tabs.
  const [first, second] = ['1-5-a', '1-5-b'].map((callId) => new BroadcastChannel(callId));
  const heard = vi.fn();
  second!.onmessage = heard;
  const ring = (callId: string) => {
    const data = { senderId: 5, callId, callStatus: VideoCallStatus.Started };
    store.dispatch(AppActions.serverSentEvent({ event: { name: 'messages', data } }));
  };
  // Has to come before the message: `hearOtherTabs$` opens its channel only once the call rings,
  // and a channel does not get what was posted earlier.
  ring('1-5-a');
  first!.postMessage(null);
  await eventually(() => expect(ringing()).toBeNull());
  ring('1-5-b');
  // The other direction: `tellOtherTabs$` posts under the last of `heardCallIds`, which has to be
  // this call and not 1-5-a.
  store.dispatch(VideoCallsActions.acceptCall({ callId: '1-5-b' }));
  await eventually(() => expect(heard).toHaveBeenCalled());
  // A channel left open would go on hearing what is posted later under the same call id.
  [first, second].forEach((tab) => tab!.close());
});

it.each([
  ['is not entered', [], 'left'],
  ['is entered once its room rings again', [VideoCallStatus.Started], 'meeting'],
])('a call that ended while the member was on the way to it %s', (_, later, expected) => {
  const { store } = start();
  const { Started, DidNotAnswer } = VideoCallStatus;
  [Started, DidNotAnswer, ...later].forEach((callStatus) => {
    const data = { senderId: 5, callId: '1-5-a', callStatus };
    store.dispatch(AppActions.serverSentEvent({ event: { name: 'messages', data } }));
  });
  // Still says Started, as a copy taken before the end would. The view has to follow the events
  // that were heard, not this status.
  const call = { id: '1-5-a', status: Started };
  store.dispatch(VideoCallsActions.joinCall({ otherUser: { id: 5, firstName: 'Ana' }, call }));
  expect(store.selectSignal(videoCallsFeature.selectView)()).toBe(expected);
});

it.each([
  ['ends', false, 'ended'],
  ['goes on with the other one in it', true, 'meeting'],
])('a call whose announcement failed %s', (_, hasOtherCome, expected) => {
  const { store } = start();
  // The offer puts the other user into the state, from which `announceCall$` takes the id of the
  // receiver.
  store.dispatch(VideoCallsActions.offerCall({ otherUser: { id: 5, firstName: 'Ana' } }));
  store.dispatch(VideoCallsActions.startCall({ roomId: '5-1-a' }));
  if (hasOtherCome) {
    // Has to precede the failed answer: `catchError` looks at the state at that moment, and ends
    // the call only while an answer is awaited.
    store.dispatch(VideoCallsActions.updateCallStatus({ status: VideoCallStatus.Active }));
  }
  requestTo('/private-messages/insert').flush(null, { status: 500, statusText: 'Failed' });
  expect(store.selectSignal(videoCallsFeature.selectView)()).toBe(expected);
});

it('hangs up when the member joins a group’s call', () => {
  const { store } = start();
  const call = { id: '1-5-a', status: VideoCallStatus.Active };
  store.dispatch(VideoCallsActions.joinCall({ otherUser: { id: 5, firstName: 'Ana' }, call }));
  store.dispatch(AppActions.groupVideoChatJoin({ roomId: '7-b' }));
  // Effects run after the reducer, so the body already has Ended and not the Active that the call
  // was joined with. `giveWay$` sends this before it closes the call, while the state still knows
  // whom to tell.
  expect(requestTo('/video-chat/update-status').request.body).toEqual({
    id: '1-5-a',
    status: VideoCallStatus.Ended,
    otherUserId: 5,
  });
  expect(store.selectSignal(videoCallsFeature.selectView)()).toBeNull();
  // The call between two is gone from view, yet the member still counts as being in a call, now
  // the group's.
  expect(store.selectSignal(videoCallsFeature.selectIsInCall)()).toBe(true);
});

describe('a call that began while the live connection was down', () => {
  // `age` is in seconds: 181 puts the message just beyond the three minutes that a call rings, 20
  // well within them.
  const message = (changes: Partial<PrivateMessage> = {}, age = 20): PrivateMessage => ({
    id: 1,
    time: new Date(Date.now() - age * 1000).toISOString(),
    isIncoming: true,
    call: { id: '1-5-a', status: VideoCallStatus.Started },
    ...changes,
  });

  const startLate = () => {
    const { store, ringing } = start();
    // The `missed` event makes `findRingingCall` send the request that is answered here, so it
    // goes first. Partners are numbered from 5 on, in the order of the messages: the second one is
    // 6.
    const catchUp = (...lastMessages: PrivateMessage[]) => {
      store.dispatch(AppActions.serverSentEvent({ event: { name: 'missed' } }));
      const talks = lastMessages.map((last, index) => ({
        participantUsersInfo: [{ id: 5 + index, firstName: 'Ana', lastName: 'Reyes' }],
        privateMessages: [last],
      }));
      answer('/private-messages/get', talks);
      return ringing();
    };
    return { store, catchUp };
  };

  it.each([
    ['rings on', message(), '1-5-a'],
    ['rings no more after three minutes', message({}, 181), undefined],
    ['is over', message({ call: { id: '1-5-a', status: VideoCallStatus.DidNotAnswer } }), undefined],
    ['is the member’s own', message({ isIncoming: false }), undefined],
  ])('%s', (_, last, callId) => {
    expect(startLate().catchUp(last)?.callId).toBe(callId);
  });

  it('does not come back once it was ignored, and another one still rings', () => {
    const { store, catchUp } = startLate();
    const other = message({ call: { id: '1-6-b', status: VideoCallStatus.Started } });
    expect(catchUp(message())).toMatchObject({ senderId: 5, senderName: 'Ana Reyes' });
    store.dispatch(VideoCallsActions.ignoreCall());
    // The message still says Started, but its id is among `heardCallIds` since the call was
    // ignored.
    expect(catchUp(message())).toBeNull();
    expect(catchUp(message(), other)?.callId).toBe('1-6-b');
    // An answer without conversations silences 1-6-b too, as nothing says that it still rings.
    expect(catchUp()).toBeNull();
  });

  it('falls silent when it ended meanwhile, though another one ends while that is asked', () => {
    const { store, catchUp } = startLate();
    expect(catchUp(message())?.callId).toBe('1-5-a');
    store.dispatch(AppActions.serverSentEvent({ event: { name: 'missed' } }));
    const data = { senderId: 6, callId: '1-6-b', callStatus: VideoCallStatus.Ended };
    // This end is filtered out before `switchAll`. Otherwise it would cancel the request that is
    // still open, and the answer below would find none.
    store.dispatch(AppActions.serverSentEvent({ event: { name: 'messages', data } }));
    answer('/private-messages/get');
    expect(store.selectSignal(selectRingingCall)()).toBeNull();
  });
});
