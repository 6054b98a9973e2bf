/*
 * Presses the group's call button against a test gateway and a real store, so that each press can
 * be followed through requests and dispatched actions to the id of the open call in the app state.
 * Each case starts from show(), which signs in member 1 and answers the first request for group 5.
 * The cases then answer the join or open request by hand, because the open call may change only
 * once that answer has arrived.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { Actions, ofType, provideEffects } from '@ngrx/effects';
import { provideState, provideStore, Store } from '@ngrx/store';
import { appStateFeature, selectGroupVideoChatRoomId } from '../../core/app-state/app-state';
import { AppActions } from '../../core/app-state/app.actions';
import type { VideoChatRoom } from '../../core/groups/groups-video-chat.service';
import type { CurrentUser } from '../../core/member/current-user';
import { UsersService } from '../../core/member/users.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { GroupVideoChatRoomComponent } from './group-video-chat-room.component';

describe('GroupVideoChatRoomComponent', () => {
  /** The platform may leave out an empty list. */
  const room = (...ids: number[]) =>
    ({
      groupId: 5,
      roomId: ids.length ? '5-old-1' : '',
      ...(ids.length && { users: ids.map((id) => ({ id })) }),
      isFull: false,
    }) as VideoChatRoom;

  const show = (first: VideoChatRoom | null) => {
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([]),
        provideStore(),
        provideState(appStateFeature),
        provideEffects(),
        { provide: EventLogService, useValue: { log: () => undefined } },
      ],
    });
    TestBed.inject(UsersService).currentUser.set({ id: 1 } as CurrentUser);
    const fixture = TestBed.createComponent(GroupVideoChatRoomComponent);
    fixture.componentRef.setInput('groupId', 5);
    fixture.componentRef.setInput('settings', { id: 3, title: '', description: '', linkText: 'Join' });
    fixture.detectChanges();
    answer('/groups/5/video-chat', first);
    const store = TestBed.inject(Store);
    // Change detection runs before each lookup, so the button that is found reflects the latest
    // signals.
    const button = () => {
      fixture.detectChanges();
      return (fixture.nativeElement as HTMLElement).querySelector('button');
    };
    return { button, store, call: store.selectSignal(selectGroupVideoChatRoomId) };
  };

  it('opens one call, however often the button is pressed', () => {
    const { button, call } = show(room());
    button()!.click();
    button()!.click();
    const request = requestTo('/groups/5/video-chat');
    const { roomId } = request.request.body as VideoChatRoom;
    expect(roomId).toMatch(/^5-/);
    // The component generates the id, so the answer echoes the one that was sent. Member 1 is
    // among its users, without which the call would not open.
    request.flush({ content: { isSuccess: true, data: { ...room(1), roomId }, errors: [] } });
    expect(call()).toBe(roomId);
    expect(button()!.disabled).toBe(true);
  });

  it('joins the call that the group is in, and hears who comes and goes', () => {
    const { button, call, store } = show(room());
    const tell = (data: VideoChatRoom) =>
      store.dispatch(AppActions.serverSentEvent({ event: { name: 'groupVideoChat', data } }));
    // A full call in group 6 is told both before and after the one in group 5, so a foreign event
    // can win neither by coming first nor by coming last.
    tell({ ...room(8), groupId: 6, isFull: true });
    tell(room(2));
    tell({ ...room(8), groupId: 6, isFull: true });
    button()!.click();
    answer('/groups/5/video-chat/join/5-old-1', room(2, 1));
    expect(call()).toBe('5-old-1');
  });

  it.each([
    ['leaves the call of another group once it is let into this one', '11-old-1', ['11-old-1']],
    ['does not leave a group whose call has begun anew', '5-older-1', []],
  ])('%s', (_, openCall, expected) => {
    const { button, call, store } = show(room(2));
    // Another call is open before the button is pressed. The id 11-old-1 does not begin with 5-,
    // so it is left; 5-older-1 does, so it is simply replaced.
    store.dispatch(AppActions.groupVideoChatJoin({ roomId: openCall }));
    const left: string[] = [];
    TestBed.inject(Actions)
      .pipe(ofType(AppActions.groupVideoChatLeave))
      .subscribe(({ roomId }) => left.push(roomId));
    button()!.click();
    // Until the answer comes, the earlier call stays open.
    expect(call()).toBe(openCall);
    answer('/groups/5/video-chat/join/5-old-1', room(2, 1));
    expect(left).toEqual(expected);
    expect(call()).toBe('5-old-1');
  });

  it('opens no camera after a reload before the member wants to go back into the call', () => {
    const { button, call } = show(room(2, 1));
    // Member 1 is listed in the room, yet no call is open in the store, which is the state after a
    // reload.
    expect(call()).toBeNull();
    button()!.click();
    answer('/groups/5/video-chat/join/5-old-1', room(2, 1));
    expect(call()).toBe('5-old-1');
  });
});
