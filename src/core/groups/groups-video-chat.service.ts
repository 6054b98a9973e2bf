import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { type Observable, tap } from 'rxjs';
import { emptyRefuses, quietly } from '../gateway/request-options';
import { ZnApiService } from '../gateway/zn-api.service';
import { RunningCalls } from '../sign-in/running-calls.service';
import { groupScope, type GroupScope } from './group-scope';

/** A group's video call. Its id is the group's id, a hyphen and a unique part. */
export interface VideoChatRoom {
  roomId: string;
  groupId: number;
  users: { id: number; photoUrl?: string }[];
  isFull: boolean;
}

/** The back end's side of a group's video call. */
@Service()
export class GroupsVideoChatService {
  private readonly znApiService = inject(ZnApiService);
  private readonly router = inject(Router);
  private readonly runningCalls = inject(RunningCalls);

  getVideoChatRoom(groupId: number): Observable<VideoChatRoom | null> {
    return this.znApiService.get(`/${this.scope}/${groupId}/video-chat`);
  }

  createVideoChatRoom(groupId: number, roomId: string): Observable<VideoChatRoom> {
    return this.enter(
      this.znApiService.post(`/${this.scope}/${groupId}/video-chat`, { groupId, roomId }, emptyRefuses),
    );
  }

  joinVideoChatRoom(groupId: number, roomId: string): Observable<VideoChatRoom> {
    return this.enter(this.znApiService.put(`/${this.scope}/${groupId}/video-chat/join/${roomId}`, null, emptyRefuses));
  }

  /** The member may move on to another kind of group meanwhile: the call is left where it was joined. */
  private enter(answer$: Observable<VideoChatRoom>): Observable<VideoChatRoom> {
    const { scope } = this;
    return answer$.pipe(
      // Somebody else may have opened the room in the same moment, under another id.
      tap(({ groupId, roomId }) =>
        this.runningCalls.add(roomId, () =>
          this.znApiService.put(`/${scope}/${groupId}/video-chat/leave/${roomId}`, null, {
            ...quietly,
            keepalive: true,
          }),
        ),
      ),
    );
  }

  private get scope(): GroupScope {
    return groupScope(this.router.url);
  }
}
