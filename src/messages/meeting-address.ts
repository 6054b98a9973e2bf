import { computed, effect, inject, Service, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import type { CallPartner, VideoCall } from '../calls/model/video-call';
import { VideoCallStatus } from '../calls/model/video-call-status';
import { VideoChatEntityType } from '../calls/model/video-chat-entity-type';
import { injectCanCall } from '../calls/call-availability';
import { VideoCallsActions } from '../calls/video-calls.actions';
import { UsersService } from '../core/member/users.service';
import { OpenChat } from './open-chat';

/**
 * Some addresses of a conversation lead on to a call: one that rings (`?cid=`), one of its messages (`?vmid=`), the room
 * of a planned meeting, or a button elsewhere that says so in the navigation's state.
 */
@Service()
export class MeetingAddress {
  private readonly store = inject(Store);
  private readonly chat = inject(OpenChat);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly route = inject(ActivatedRoute);
  private readonly params = toSignal(this.route.paramMap, { requireSync: true });
  private readonly query = toSignal(this.route.queryParamMap, { requireSync: true });
  private readonly canCall = injectCanCall(() => this.chat.userId());
  private readonly referrer = inject(Router).currentNavigation()?.extras.state?.['videoChatReferrer'] as
    VideoChatEntityType | undefined;

  /** What the address asks for, once the conversation can tell how the call stands. */
  private readonly request = computed(() => {
    const user = this.chat.participant();
    const { hasEnded, items } = this.chat.pages();
    if (!user || !this.canCall() || !(hasEnded || items.length)) {
      return null;
    }
    return {
      user: { id: user.id, firstName: user.firstName ?? '', photoUrl: user.photoUrl },
      callId: this.query().get('cid'),
      messageId: Number(this.query().get('vmid')),
      roomId: this.params().get('roomId'),
    };
  });
  /** Each address is answered once. */
  private answered = '';

  follow(): void {
    effect(() => {
      const request = this.request();
      const key = request && [request.callId, request.roomId, request.messageId].join(' ');
      if (request && key !== this.answered) {
        this.answered = key!;
        untracked(() => this.answer(request));
      }
    });
  }

  private answer({ user, callId, messageId, roomId }: NonNullable<ReturnType<typeof this.request>>): void {
    if (callId) {
      const call = this.findCall(callId);
      if (call?.status === VideoCallStatus.Started) {
        this.store.dispatch(VideoCallsActions.joinCall({ otherUser: user, call }));
      }
    } else if (roomId) {
      this.enterRoom(roomId, user);
    } else if (messageId) {
      const call = this.chat.messages().find(({ id }) => id === messageId)?.call;
      if (call) {
        this.store.dispatch(VideoCallsActions.offerMeeting({ otherUser: user, call }));
      }
    } else if (this.referrer !== undefined) {
      this.store.dispatch(VideoCallsActions.offerCall({ otherUser: user, referrer: this.referrer }));
    }
  }

  private enterRoom(roomId: string, otherUser: CallPartner): void {
    if (otherInRoom(roomId, this.currentUser()!.id) !== otherUser.id) {
      return;
    }
    const call = this.findCall(roomId);
    this.store.dispatch(
      call
        ? VideoCallsActions.offerMeeting({ otherUser, call })
        : VideoCallsActions.offerCall({
            otherUser,
            referrer: VideoChatEntityType.ScheduledMeeting,
            scheduledMeetingId: roomId,
          }),
    );
  }

  private findCall(roomId: string): VideoCall | undefined {
    return this.chat
      .messages()
      .flatMap(({ call }) => call ?? [])
      .find(({ id }) => id === roomId);
  }
}

/** A room's id begins with the ids of the two who planned the meeting; nobody else gets in. */
export function otherInRoom(roomId: string, myId: number): number | undefined {
  const ids = roomId.split('-', 2).map(Number);
  return ids.includes(myId) ? ids.find((id) => id !== myId) : undefined;
}
