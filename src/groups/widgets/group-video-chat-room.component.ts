/*
 * Shows who is in a group's video call and lets the member into it. Requests run through follow(),
 * live events for this group write straight to receivedRoom, and computed signals derive from it
 * who is there and whether the button may be pressed. Which call is open is kept in the store, not
 * here: the component dispatches leave and join actions and reads the id back. Only the answer to
 * a pressed button leads to those actions.
 */
import { Component, computed, DestroyRef, inject, input, type OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { filter, finalize, map, type Observable } from 'rxjs';
import { selectGroupVideoChatRoomId } from '../../core/app-state/app-state';
import { AppActions } from '../../core/app-state/app.actions';
import { injectLiveEvents } from '../../core/app-state/live-events';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { GroupsVideoChatService, type VideoChatRoom } from '../../core/groups/groups-video-chat.service';
import { ObjectHelper } from '../../core/helpers/object-helper';
import { withLists } from '../../core/helpers/with-lists';
import { UsersService } from '../../core/member/users.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import type { NewsWidget } from '../../news/news-widget';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { SafeHtmlPipe } from '../../shared/pipes/safe-html.pipe';
import { SetLinkTargetPipe } from '../../shared/pipes/set-link-target.pipe';
import { SetStyleDirectionPipe } from '../../shared/pipes/set-style-direction.pipe';
import { VideoChatPictureComponent } from './video-chat-picture.component';

/** The group's video call: who is in it, and the way in. The call itself opens beside the pages. */
@Component({
  selector: 'group-video-chat-room',
  imports: [AvatarComponent, SafeHtmlPipe, SetLinkTargetPipe, SetStyleDirectionPipe, VideoChatPictureComponent],
  templateUrl: './group-video-chat-room.component.html',
  styleUrl: './group-video-chat-room.component.scss',
})
export class GroupVideoChatRoomComponent implements OnInit {
  private readonly groupsVideoChatService = inject(GroupsVideoChatService);
  private readonly eventLogService = inject(EventLogService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly store = inject(Store);
  private readonly events$ = injectLiveEvents();
  private readonly destroyRef = inject(DestroyRef);

  readonly groupId = input.required<number>();
  /** What administrators wrote about the room. */
  readonly settings = input.required<NewsWidget>();

  /** As an answer or a live event brought it. */
  private readonly receivedRoom = signal<VideoChatRoom | null>(null);
  /**
   * An empty list stands in for users that were left out, so join() can read its length.
   */
  protected readonly room = computed(() => withLists(this.receivedRoom(), 'users'));
  private readonly isAsking = signal(false);
  private readonly openCall = this.store.selectSignal(selectGroupVideoChatRoomId);
  /**
   * Being listed is not the same as having the call open. A member listed in room 5-old-1 with no
   * open call may go back in even when the room is full; once the store holds 5-old-1, canJoin is
   * false.
   */
  private readonly hasJoined = computed(() => this.room()?.users.some(({ id }) => id === this.currentUser()?.id));
  /** Whoever was cut off is still among those in the call, and can go back to it. */
  protected readonly canJoin = computed(
    () =>
      !this.isAsking() &&
      !this.settings().disableButton &&
      (this.hasJoined() ? this.openCall() !== this.room()?.roomId : !this.room()?.isFull),
  );

  ngOnInit(): void {
    this.follow(this.groupsVideoChatService.getVideoChatRoom(this.groupId()));
    // On a missed event the room is read afresh, without isEntering, so this refresh opens no
    // call.
    this.events$
      .pipe(
        filter(({ name }) => name === 'missed'),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.follow(this.groupsVideoChatService.getVideoChatRoom(this.groupId())));
    this.events$
      .pipe(
        filter(({ name }) => name === 'groupVideoChat'),
        map(({ data }) => data as VideoChatRoom | null),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((room) => {
        // Events can concern other groups, and their data may be null; neither may replace this
        // room.
        if (room?.groupId === this.groupId()) {
          this.receivedRoom.set(room);
        }
      });
  }

  /** Joins those who are there, or opens a new call. */
  protected join(): void {
    const { roomId, users } = this.room()!;
    const groupId = this.groupId();
    this.eventLogService.log('userend', 'video_chat_room_click_join', {
      target: { widgetId: this.settings().id },
      group_id: String(groupId),
    });
    // If somebody is there, the existing id is joined; an empty room gets a new id, such as 5-
    // followed by a unique part. follow() relies on that prefix to tell whose call is open.
    this.follow(
      users.length
        ? this.groupsVideoChatService.joinVideoChatRoom(groupId, roomId)
        : this.groupsVideoChatService.createVideoChatRoom(groupId, `${groupId}-${ObjectHelper.generateUniqueId()}`),
      true,
    );
  }

  /** Camera and microphone go on for nobody who has not pressed the button. */
  private follow(answer$: Observable<VideoChatRoom | null>, isEntering = false): void {
    // Keeps canJoin false while a request runs, so a second press does not send a second one.
    // finalize clears it on an answer's completion, on failure and when the component is
    // destroyed.
    this.isAsking.set(true);
    answer$
      .pipe(
        finalize(() => this.isAsking.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (room) => {
          // Has to come before the check below: hasJoined is computed from this signal and so
          // judges the new answer, not the room as it was before.
          this.receivedRoom.set(room);
          if (isEntering && room && this.hasJoined()) {
            // Read before the join is dispatched, which changes it. The hyphen in the prefix
            // matters: 55-x begins with 5 but not with 5-, so it counts as the call of another
            // group.
            const openCall = this.openCall();
            // One of the same group is this very call, or is over.
            if (openCall && !openCall.startsWith(`${this.groupId()}-`)) {
              this.store.dispatch(AppActions.groupVideoChatLeave({ roomId: openCall }));
            }
            this.store.dispatch(AppActions.groupVideoChatJoin({ roomId: room.roomId }));
          }
        },
        error: failureIsTold,
      });
  }
}
