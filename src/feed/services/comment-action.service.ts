/*
 * Passes what happens to comments from the view where it happens to the others that show them.
 * Each notify method sends a payload into one shared subject, and the matching getter lets through
 * just its own kind. Subscribe before the action is sent, or it is missed.
 */
import { Service } from '@angular/core';
import { filter, Subject, type Observable } from 'rxjs';
import { FeedActionType } from '../model/feed-enums';
import type { FeedComment, FeedItem } from '../model/feed-item';

/**
 * The optional fields are set by the two request kinds only; the others carry just the comment.
 */
export interface CommentActionPayload {
  actionType: FeedActionType;
  commentItem: FeedComment;
  /** What the comment hangs under; edit requests name it. */
  parentFeedItem?: FeedItem | FeedComment;
  /** Replies below a comment that is to be deleted. */
  feedItemNumOfChildren?: number;
}

/** Keeps every open view of a comment in step. Nothing is stored or replayed. */
@Service()
export class CommentActionService {
  private readonly actions = new Subject<CommentActionPayload>();

  notifyCreateAction(commentItem: FeedComment): void {
    this.actions.next({ actionType: FeedActionType.Create, commentItem });
  }

  getCreateAction(): Observable<CommentActionPayload> {
    return this.on(FeedActionType.Create);
  }

  /**
   * Asks for an edit; `notifyEditAction` is the separate message that carries the edited comment.
   */
  notifyEditRequestParamsAction(commentItem: FeedComment, parentFeedItem?: FeedItem | FeedComment): void {
    this.actions.next({ actionType: FeedActionType.EditRequest, commentItem, parentFeedItem });
  }

  getEditRequestParamsAction(): Observable<CommentActionPayload> {
    return this.on(FeedActionType.EditRequest);
  }

  notifyEditAction(commentItem: FeedComment): void {
    this.actions.next({ actionType: FeedActionType.Edit, commentItem });
  }

  getEditAction(): Observable<CommentActionPayload> {
    return this.on(FeedActionType.Edit);
  }

  /**
   * The count travels with the request, so whoever answers it need not work out the replies.
   */
  notifyDeleteRequestParamsAction(commentItem: FeedComment, feedItemNumOfChildren: number): void {
    this.actions.next({ actionType: FeedActionType.DeleteRequest, commentItem, feedItemNumOfChildren });
  }

  getDeleteRequestParamsAction(): Observable<CommentActionPayload> {
    return this.on(FeedActionType.DeleteRequest);
  }

  notifyDeleteAction(commentItem: FeedComment): void {
    this.actions.next({ actionType: FeedActionType.Delete, commentItem });
  }

  getDeleteAction(): Observable<CommentActionPayload> {
    return this.on(FeedActionType.Delete);
  }

  /**
   * The subject is not completed here, so subscribers have to end their own subscriptions.
   */
  private on(actionType: FeedActionType): Observable<CommentActionPayload> {
    return this.actions.pipe(filter((action) => action.actionType === actionType));
  }
}
