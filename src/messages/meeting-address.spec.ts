import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, type Navigation, Router } from '@angular/router';
import { provideState, provideStore, Store } from '@ngrx/store';
import { BehaviorSubject, of } from 'rxjs';
import type { VideoCall } from '../calls/model/video-call';
import { VideoCallStatus } from '../calls/model/video-call-status';
import { VideoChatEntityType } from '../calls/model/video-chat-entity-type';
import { videoCallsFeature } from '../calls/video-calls-state';
import { VideoCallsActions } from '../calls/video-calls.actions';
import { appStateFeature } from '../core/app-state/app-state';
import { RestApiService } from '../core/gateway/rest-api.service';
import { UsersService } from '../core/member/users.service';
import { MeetingAddress } from './meeting-address';
import { OpenChat } from './open-chat';

const ME = 1;
const CALLER = 9;
const ringing: VideoCall = { id: `${ME}-${CALLER}-a`, status: VideoCallStatus.Started };

describe('MeetingAddress', () => {
  const params = new BehaviorSubject(convertToParamMap({}));
  const query = new BehaviorSubject(convertToParamMap({}));
  const userId = signal(0);
  const calls = signal<readonly VideoCall[]>([]);
  let store: Store;

  const visit = (id: number, others: { cid?: string; roomId?: string } = {}) => {
    const { cid, roomId } = others;
    params.next(convertToParamMap({ id: String(id), ...(roomId && { roomId }) }));
    query.next(convertToParamMap(cid ? { cid } : {}));
    TestBed.tick();
  };
  /** The page opens the conversation of the address a moment later. */
  const show = (id: number, ...known: readonly VideoCall[]) => {
    userId.set(id);
    calls.set(known);
    TestBed.tick();
  };
  const view = () => store.selectSignal(videoCallsFeature.selectView)();

  beforeEach(() => {
    const chat = {
      userId,
      participant: () => ({ id: userId(), firstName: 'Daniel' }),
      pages: () => ({ hasEnded: true, items: [] }),
      messages: () => calls().map((call, id) => ({ id, call })),
    };
    TestBed.configureTestingModule({
      providers: [
        provideStore(),
        provideState(appStateFeature),
        provideState(videoCallsFeature),
        MeetingAddress,
        { provide: OpenChat, useValue: chat },
        { provide: ActivatedRoute, useValue: { paramMap: params, queryParamMap: query } },
        { provide: UsersService, useValue: { currentUser: signal({ id: ME }) } },
        { provide: RestApiService, useValue: { get: () => of({ data: true }) } },
      ],
    });
    store = TestBed.inject<Store>(Store);
    visit(5);
    show(5);
    TestBed.runInInjectionContext(() => TestBed.inject(MeetingAddress).follow());
    TestBed.tick();
  });

  it('enters a call that the member has just accepted, once its own conversation knows it', () => {
    visit(CALLER, { cid: ringing.id });
    store.dispatch(VideoCallsActions.acceptCall({ callId: ringing.id }));
    TestBed.tick();
    expect(view()).toBeNull();
    show(CALLER);
    expect(view()).toBeNull();
    show(CALLER, ringing);
    expect(view()).toBe('meeting');

    // The same address again, as after a reload or in somebody's post.
    store.dispatch(VideoCallsActions.closeCall());
    visit(5);
    show(5);
    visit(CALLER, { cid: ringing.id });
    show(CALLER, ringing);
    expect(view()).toBe('join');
  });

  it.each([
    ['a call that rings', { cid: ringing.id }, [ringing], 'join'],
    ['a call that is over', { cid: ringing.id }, [{ ...ringing, status: VideoCallStatus.Ended }], null],
    ['a planned meeting', { roomId: ringing.id }, [], 'start'],
    ['a planned meeting that has begun', { roomId: ringing.id }, [ringing], 'join'],
    ['a meeting of other people', { roomId: '7-8-a' }, [], null],
  ])('asks before it enters %s', (_, address, known, expected) => {
    visit(CALLER, address);
    show(CALLER, ...known);
    expect(view()).toBe(expected);
  });

  it.each([
    ['asks whoever presses a button that calls somebody', 'imperative', {}, 'start'],
    ['does not ask again after Back or Forward', 'popstate', {}, null],
    ['does not ask again after a reload', 'imperative', null, null],
  ])('%s', (_, trigger, previousNavigation, expected) => {
    const extras = { state: { videoChatReferrer: VideoChatEntityType.Profile } };
    const navigation = { trigger, previousNavigation, extras } as unknown as Navigation;
    vi.spyOn(TestBed.inject(Router), 'currentNavigation').mockReturnValue(navigation);
    TestBed.runInInjectionContext(() => new MeetingAddress().follow());
    TestBed.tick();
    expect(view()).toBe(expected);
  });

  it('leaves a running call alone until it is hung up', () => {
    const running = { id: 'other', status: VideoCallStatus.Active };
    store.dispatch(VideoCallsActions.joinCall({ otherUser: { id: 5, firstName: 'Noor' }, call: running }));
    visit(CALLER, { cid: ringing.id });
    show(CALLER, ringing);
    expect(view()).toBe('meeting');
    store.dispatch(VideoCallsActions.updateCallStatus({ status: VideoCallStatus.Ended }));
    TestBed.tick();
    expect(view()).toBe('join');
  });
});
