import { computed, effect, inject, linkedSignal, Service, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type Navigation, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import type { VideoCall } from '../calls/model/video-call';
import { VideoCallStatus } from '../calls/model/video-call-status';
import { VideoChatEntityType } from '../calls/model/video-chat-entity-type';
import { injectCanCall } from '../calls/call-availability';
import { videoCallsFeature } from '../calls/video-calls-state';
import { VideoCallsActions } from '../calls/video-calls.actions';
import { UsersService } from '../core/member/users.service';
import { OpenChat } from './open-chat';

/**
 * Some addresses of a conversation lead on to a call: one that rings (`?cid=`), one of its messages (`?vmid=`), the room
 * of a planned meeting, or a button elsewhere that says so in the navigation's state. Anybody can write such an address:
 * the member is asked, unless they have just accepted this very call.
 */
@Service({ autoProvided: false })
export class MeetingAddress {
  private readonly store = inject(Store);
  private readonly chat = inject(OpenChat);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly route = inject(ActivatedRoute);
  private readonly params = toSignal(this.route.paramMap, { requireSync: true });
  private readonly query = toSignal(this.route.queryParamMap, { requireSync: true });
  private readonly canCall = injectCanCall(() => this.chat.userId());
  private readonly isInCall = this.store.selectSignal(videoCallsFeature.selectIsInCall);
  private readonly acceptedCallId = this.store.selectSignal(videoCallsFeature.selectAcceptedCallId);

  /** The other party. Both who planned a meeting open the same address. */
  readonly userId = computed(() => {
    const roomId = this.params().get('roomId');
    const otherId = roomId ? otherInRoom(roomId, this.currentUser()!.id) : undefined;
    return otherId ?? (Number.parseInt(this.params().get('id') ?? '', 10) || null);
  });

  /** The button meant the one whom the first address names. */
  private readonly calledId = this.userId();
  private referrer = pressedButton(inject(Router).currentNavigation());

  private readonly address = computed(() => {
    const query = this.query();
    return [this.userId(), query.get('cid'), this.params().get('roomId'), query.get('vmid')].join(' ');
  });
  /** Each visit of an address is answered once. */
  private readonly isAnswered = linkedSignal({ source: this.address, computation: () => false });

  /** What the address leads to. Nothing until its own conversation can tell how the call stands. */
  private readonly answer = computed(() => {
    const user = this.chat.participant();
    if (!user || user.id !== this.userId() || !this.canCall() || this.isInCall()) {
      return null;
    }
    const otherUser = { id: user.id, firstName: user.firstName ?? '', photoUrl: user.photoUrl };
    const callId = this.query().get('cid');
    const roomId = this.params().get('roomId');
    const messageId = Number(this.query().get('vmid'));
    if (callId) {
      const call = this.findCall(callId);
      if (call?.status !== VideoCallStatus.Started) {
        return null;
      }
      return callId === this.acceptedCallId()
        ? VideoCallsActions.joinCall({ otherUser, call })
        : VideoCallsActions.offerMeeting({ otherUser, call });
    }
    if (roomId) {
      const call = this.findCall(roomId);
      const { hasEnded, items } = this.chat.pages();
      if (otherInRoom(roomId, this.currentUser()!.id) !== user.id || !(call || hasEnded || items.length)) {
        return null;
      }
      return call
        ? VideoCallsActions.offerMeeting({ otherUser, call })
        : VideoCallsActions.offerCall({
            otherUser,
            referrer: VideoChatEntityType.ScheduledMeeting,
            scheduledMeetingId: roomId,
          });
    }
    if (messageId) {
      const call = this.chat.messages().find(({ id }) => id === messageId)?.call;
      return call ? VideoCallsActions.offerMeeting({ otherUser, call }) : null;
    }
    return this.referrer !== undefined && user.id === this.calledId
      ? VideoCallsActions.offerCall({ otherUser, referrer: this.referrer })
      : null;
  });

  follow(): void {
    effect(() => {
      const isAnswered = this.isAnswered();
      const answer = this.answer();
      // A call that is accepted while its question stands is entered as well.
      if (answer && (!isAnswered || answer.type === VideoCallsActions.joinCall.type)) {
        this.isAnswered.set(true);
        this.referrer = undefined;
        untracked(() => this.store.dispatch(answer));
      }
    });
  }

  private findCall(roomId: string): VideoCall | undefined {
    return this.chat
      .messages()
      .flatMap(({ call }) => call ?? [])
      .findLast(({ id }) => id === roomId);
  }
}

/** Back, Forward and a reload bring the state of a navigation back, though nobody has pressed its button again. */
function pressedButton(navigation: Navigation | null): VideoChatEntityType | undefined {
  return navigation?.trigger === 'imperative' && navigation.previousNavigation
    ? (navigation.extras.state?.['videoChatReferrer'] as VideoChatEntityType | undefined)
    : undefined;
}

/** A room's id begins with the ids of the two who planned the meeting; nobody else gets in. */
function otherInRoom(roomId: string, myId: number): number | undefined {
  const ids = roomId.split('-', 2).map(Number);
  return ids.includes(myId) ? ids.find((id) => id !== myId) : undefined;
}
