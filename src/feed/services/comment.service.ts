import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { map, type Observable } from 'rxjs';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { groupScope } from '../../core/groups/group-scope';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { LanguageService } from '../../core/translations/language.service';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import type { FeedEntityType } from '../model/feed-enums';
import { type FeedComment, toFeedComment } from '../model/feed-item';
import { type FeedMenu, feedMenu } from './feed-menu';
import { likeBody } from './like-body';

/** A comment as its editor sends it; `id` is 0 for a new one. */
export interface CommentForPost {
  id: number;
  text: string;
  taggedUserIds: number[];
  parentId: number;
  parentType: FeedEntityType;
}

/** Comments and replies, of the portal or, with a group's id, of that group. */
@Service()
export class CommentService {
  private readonly znApiService = inject(ZnApiService);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly groupHeaderService = inject(GroupHeaderService);
  private readonly languageService = inject(LanguageService);
  private readonly router = inject(Router);

  readonly childrenShowCount = 2;
  readonly messageLengthLimit = 4000;
  readonly maxLengthBeforeTruncate = 220;
  readonly maxLengthBeforeTruncateMobile = 85;

  getCommentForView(id: number, groupId?: number): Observable<FeedComment | null> {
    return this.znApiService.get<FeedComment | null>(`${this.root(groupId)}/comments/${id}`).pipe(map(mapComment));
  }

  insertComment(comment: CommentForPost, groupId?: number): Observable<FeedComment | null> {
    return this.znApiService.post<FeedComment | null>(`${this.root(groupId)}/comments`, comment).pipe(map(mapComment));
  }

  updateComment(comment: CommentForPost, groupId?: number): Observable<FeedComment | null> {
    return this.znApiService.put<FeedComment | null>(`${this.root(groupId)}/comments`, comment).pipe(map(mapComment));
  }

  deleteComment(id: number, groupId?: number): Observable<boolean> {
    return this.znApiService.delete(`${this.root(groupId)}/comments/${id}`).pipe(map(Boolean));
  }

  /** Switches the member's like on or off. */
  updateCommentLike(entityId: number, type: FeedEntityType, groupId?: number): Observable<boolean> {
    const path = groupId ? `${this.root(groupId)}/like` : '/Like';
    return this.znApiService.post(path, likeBody(entityId, type)).pipe(map(Boolean));
  }

  getMenuItems(groupId?: number): FeedMenu {
    const rights = groupId ? this.groupHeaderService : this.znAuthService;
    return feedMenu((key) => this.languageService.translate(key), rights.hasPermissionForAction('createcomments'));
  }

  private root(groupId?: number): string {
    return groupId ? `/${groupScope(this.router.url)}/${groupId}` : '';
  }
}

function mapComment(comment: FeedComment | null): FeedComment | null {
  return comment && toFeedComment(comment);
}
