import { inject, Service } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  catchError,
  concatMap,
  distinctUntilChanged,
  EMPTY,
  filter,
  map,
  merge,
  mergeMap,
  Observable,
  of,
  switchAll,
  switchMap,
  take,
  tap,
  withLatestFrom,
} from 'rxjs';
import { AppActions } from '../core/app-state/app.actions';
import { injectLiveEvents } from '../core/app-state/live-events';
import { isNativeApp } from '../core/device/native-app';
import { RestApiService } from '../core/gateway/rest-api.service';
import { ZnApiService } from '../core/gateway/zn-api.service';
import { fullName } from '../core/member/full-name';
import { UsersService } from '../core/member/users.service';
import { MessagesService } from '../messages/messages.service';
import type { ChatConversation } from '../messages/model/conversation';
import { PrivateMessageType } from '../shared/private-message/private-message-type';
import type { MessagesEvent, VideoCall } from './model/video-call';
import { isCallOver, RINGING_TIME, VideoCallStatus } from './model/video-call-status';
import { videoCallsFeature } from './video-calls-state';
import { VideoCallsActions } from './video-calls.actions';

/** Tells the back end how a call goes, and the member that somebody calls. */
@Service()
export class VideoCallsEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly usersService = inject(UsersService);
  private readonly znApiService = inject(ZnApiService);
  private readonly restApiService = inject(RestApiService);
  private readonly messagesService = inject(MessagesService);
  private readonly state$ = this.store.select(videoCallsFeature.selectVideoCallsState);
  private readonly events$ = injectLiveEvents();
  private readonly callEvents$ = this.events$.pipe(
    filter(({ name, data }) => name === 'messages' && Boolean(data)),
    map(({ data }) => data as MessagesEvent),
    filter(({ callId }) => Boolean(callId)),
  );

  /** A call reaches the other member as a message, which stays in the conversation. */
  readonly announceCall$ = createEffect(() =>
    this.actions$.pipe(
      ofType(VideoCallsActions.startCall),
      withLatestFrom(this.state$),
      mergeMap(([{ roomId }, { otherUser, referrer }]) => {
        const message = {
          ParticipantUserId: otherUser!.id,
          PrivateMessageTypeId: PrivateMessageType.Users,
          Text: null,
          CallId: roomId,
          ReferrerType: referrer,
        };
        const form = new FormData();
        form.append('PrivateMessageForPostDto', JSON.stringify(message));
        return this.znApiService.post<{ call?: VideoCall | null } | null>('/private-messages/insert', form).pipe(
          map((stored) =>
            stored?.call ? VideoCallsActions.saveCall({ call: stored.call }) : VideoCallsActions.closeCall(),
          ),
          // Nobody may have heard of it, unless the other one has come.
          catchError(() =>
            this.state$.pipe(
              take(1),
              filter(({ call, isAnswerAwaited }) => isAnswerAwaited && call?.id === roomId),
              map(() => VideoCallsActions.updateCallStatus({ status: VideoCallStatus.Ended })),
            ),
          ),
        );
      }),
    ),
  );

  /** None waits for the one before: the page may be gone by then. */
  readonly updateStatus$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(VideoCallsActions.updateCallStatus),
        withLatestFrom(this.state$),
        mergeMap(([, { call, otherUser }]) => this.sendStatus({ ...call, otherUserId: otherUser?.id })),
      ),
    { dispatch: false },
  );

  readonly declineCall$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(VideoCallsActions.declineCall),
        concatMap(({ notification: { callId, entityId, senderId } }) =>
          this.sendStatus({ id: callId, entityId, status: VideoCallStatus.DidNotAnswer, otherUserId: senderId }),
        ),
      ),
    { dispatch: false },
  );

  readonly updateCameraStatus$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(VideoCallsActions.updateCameraStatus),
        withLatestFrom(this.state$),
        concatMap(([{ status }, { call, isCaller }]) =>
          this.restApiService.post('/video-chat/update-statistic', {
            meetingId: call?.id,
            entityId: call?.entityId,
            callerCameraStatus: isCaller ? status : null,
            receiverCameraStatus: isCaller ? null : status,
          }),
        ),
      ),
    { dispatch: false },
  );

  /** A call rings until anything else is heard of it, also from another tab. The phone app holds no calls. */
  readonly ring$ = createEffect(() =>
    merge(
      this.callEvents$.pipe(
        withLatestFrom(this.state$),
        filter(([event, { messageNotification }]) => !isEndOfAnother(event, messageNotification)),
        map(([event]) => of(this.isRinging(event) ? event : null)),
      ),
      this.events$.pipe(
        filter(({ name }) => name === 'missed'),
        map(() => this.findRingingCall()),
      ),
    ).pipe(
      filter(() => !isNativeApp()),
      // An event knows more than an answer that is still on its way.
      switchAll(),
      map((notification) => VideoCallsActions.setMessageNotification({ notification })),
    ),
  );

  /** What was answered in one tab rings in no other. */
  readonly tellOtherTabs$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(VideoCallsActions.acceptCall, VideoCallsActions.declineCall, VideoCallsActions.ignoreCall),
        withLatestFrom(this.state$),
        tap(([, { heardCallIds }]) => {
          const tabs = new BroadcastChannel(heardCallIds.at(-1)!);
          tabs.postMessage(null);
          tabs.close();
        }),
      ),
    { dispatch: false },
  );
  readonly hearOtherTabs$ = createEffect(() =>
    this.state$.pipe(
      map(({ messageNotification }) => messageNotification?.callId),
      distinctUntilChanged(),
      switchMap((callId) => (callId ? answeredElsewhere(callId) : EMPTY)),
      map(() => VideoCallsActions.ignoreCall()),
    ),
  );

  /** The other one has ended this very call before both were in it. Later the meeting itself tells who goes. */
  readonly endCall$ = createEffect(() =>
    this.callEvents$.pipe(
      withLatestFrom(this.state$),
      switchMap(([{ callId, callStatus }, { call }]) =>
        call?.id === callId && call?.status === VideoCallStatus.Started && isCallOver(callStatus!)
          ? [VideoCallsActions.callEnded({ status: callStatus! })]
          : [],
      ),
    ),
  );

  /** Whoever joins a group's call hangs up first. */
  readonly giveWay$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppActions.groupVideoChatJoin),
      withLatestFrom(this.state$),
      mergeMap(([, { view }]) => [
        ...(view === 'meeting' ? [VideoCallsActions.updateCallStatus({ status: VideoCallStatus.Ended })] : []),
        VideoCallsActions.closeCall(),
      ]),
    ),
  );

  private isRinging({ callStatus, senderId }: MessagesEvent): boolean {
    return callStatus === VideoCallStatus.Started && senderId !== this.usersService.currentUser()?.id;
  }

  /** What began or ended while the live connection was down. */
  private findRingingCall(): Observable<MessagesEvent | null> {
    return this.messagesService.getLastMessages().pipe(
      withLatestFrom(this.state$),
      map(([conversations, { heardCallIds, messageNotification }]) => {
        const calls = conversations
          .flatMap((conversation) => this.ringingCallOf(conversation))
          .filter(({ callId }) => !heardCallIds.includes(callId!));
        const isStillRinging = calls.some(({ callId }) => callId === messageNotification?.callId);
        return isStillRinging ? messageNotification : (calls[0] ?? null);
      }),
      catchError(() => EMPTY),
    );
  }

  /** As an event would have told it. A caller who went without a word leaves a call that never ends. */
  private ringingCallOf({ participantUsersInfo: caller, privateMessages }: ChatConversation): MessagesEvent[] {
    const { call, isIncoming, time } = privateMessages.at(-1) ?? {};
    if (!call || !isIncoming || Date.now() - Date.parse(time!) >= RINGING_TIME) {
      return [];
    }
    const event = {
      senderId: caller.id,
      receiverId: this.usersService.currentUser()!.id,
      senderName: fullName(caller),
      senderPhotoUrl: caller.photoUrl,
      callId: call.id,
      callStatus: call.status,
      entityId: call.entityId,
    };
    return this.isRinging(event) ? [event] : [];
  }

  /** Often the last word of a page that goes. */
  private sendStatus(body: object) {
    return this.restApiService.post('/video-chat/update-status', body, { keepalive: true });
  }
}

/** Listens only while the call rings: a page with an open channel is not kept for whoever goes back to it. */
const answeredElsewhere = (callId: string): Observable<void> =>
  new Observable((subscriber) => {
    const tabs = new BroadcastChannel(callId);
    tabs.onmessage = () => subscriber.next();
    return () => tabs.close();
  });

/** The call that rings goes on then. One that the member starts silences it: two who call each other at once would swap rooms. */
const isEndOfAnother = ({ callId, callStatus }: MessagesEvent, ringing: MessagesEvent | null): boolean =>
  ringing !== null && callId !== ringing.callId && callStatus !== VideoCallStatus.Started;
