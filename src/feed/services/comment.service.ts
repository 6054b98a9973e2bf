/*
 * Sends comments to the back end and builds the menu that goes with them. The group's id decides
 * both the root of the path and whose rights are asked. Saved comments are mapped for the view
 * before callers get them.
 */
import { inject, Service } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { emptyRefuses } from '../../core/gateway/request-options';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { injectGroupRoot } from '../../core/groups/group-root';
import { RightsService } from '../../core/permissions/rights.service';
import { LanguageService } from '../../core/translations/language.service';
import type { CommentForPost } from '../model/comment-for-post';
import { type FeedComment, mapToConcreteCommentForView } from '../model/feed-item';
import { type FeedMenu, feedMenu } from './feed-menu';

/** Comments and replies, of the portal or, with a group's id, of that group. */
@Service()
export class CommentService {
  private readonly znApiService = inject(ZnApiService);
  private readonly rights = inject(RightsService);
  private readonly languageService = inject(LanguageService);
  private readonly root = injectGroupRoot();

  readonly childrenShowCount = 2;
  readonly messageLengthLimit = 4000;
  readonly maxLengthBeforeTruncate = 220;
  readonly maxLengthBeforeTruncateMobile = 85;

  insertComment(comment: CommentForPost, groupId?: number): Observable<FeedComment | null> {
    const path = `${this.root(groupId)}/comments`;
    return this.znApiService.post<FeedComment | null>(path, comment, emptyRefuses).pipe(map(mapComment));
  }

  /**
   * Same path as for a new comment, with PUT in place of POST. The path names no comment, so the
   * body has to tell which one is meant.
   */
  updateComment(comment: CommentForPost, groupId?: number): Observable<FeedComment | null> {
    const path = `${this.root(groupId)}/comments`;
    return this.znApiService.put<FeedComment | null>(path, comment, emptyRefuses).pipe(map(mapComment));
  }

  /**
   * The answer is passed on as it comes, without mapping.
   */
  deleteComment(id: number, groupId?: number): Observable<unknown> {
    return this.znApiService.delete(`${this.root(groupId)}/comments/${id}`, emptyRefuses);
  }

  /**
   * The right to write decides on the edit entry only; delete is there without it. No pin option
   * is given, so the menu has a single group.
   */
  getMenuItems(groupId?: number): FeedMenu {
    return feedMenu((key) => this.languageService.translate(key), this.rights.may('createcomments', groupId));
  }
}

/**
 * Null passes through unmapped, so callers have to expect it.
 */
function mapComment(comment: FeedComment | null): FeedComment | null {
  return comment && mapToConcreteCommentForView(comment);
}
