import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import type { Observable } from 'rxjs';
import { ZnApiService } from '../gateway/zn-api.service';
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
  private readonly joinedScopes = new Map<string, GroupScope>();

  getVideoChatRoom(groupId: number): Observable<VideoChatRoom | null> {
    return this.znApiService.get(`/${this.scope}/${groupId}/video-chat`);
  }

  createVideoChatRoom(groupId: number, roomId: string): Observable<VideoChatRoom> {
    this.joinedScopes.set(roomId, this.scope);
    return this.znApiService.post(`/${this.scope}/${groupId}/video-chat`, { groupId, roomId });
  }

  joinVideoChatRoom(groupId: number, roomId: string): Observable<VideoChatRoom> {
    this.joinedScopes.set(roomId, this.scope);
    return this.znApiService.put(`/${this.scope}/${groupId}/video-chat/join/${roomId}`, null);
  }

  /** The member may have moved on to another kind of group meanwhile: the call is left where it was joined. */
  leaveVideoChatRoom(groupId: number, roomId: string): Observable<unknown> {
    const scope = this.joinedScopes.get(roomId) ?? this.scope;
    this.joinedScopes.delete(roomId);
    return this.znApiService.put(`/${scope}/${groupId}/video-chat/leave/${roomId}`, null);
  }

  private get scope(): GroupScope {
    return groupScope(this.router.url);
  }
}
