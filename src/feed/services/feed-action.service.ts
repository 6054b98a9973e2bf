/*
 * Passes what happens to posts, and requests about them, between views that do not know each
 * other. Notify methods wrap the post in a payload with its kind and send it through one shared
 * subject; each getter filters that stream for one kind. Delivery is immediate, so a subscriber
 * has run by the time the notify call returns.
 */
import { Service } from '@angular/core';
import { filter, Subject, type Observable } from 'rxjs';
import { FeedActionType } from '../model/feed-enums';
import type { FeedItem } from '../model/feed-item';

/**
 * Fields beyond the first two belong to single kinds: the count to delete requests, the picture's
 * fields to requests to view pictures.
 */
export interface FeedActionPayload {
  actionType: FeedActionType;
  feedItem: FeedItem;
  /** Comments and replies below a post that is to be deleted. */
  feedItemNumOfChildren?: number;
  /** Position of the picture that was clicked. */
  imageIndex?: number;
  /** The viewer has to load the page after the clicked picture's as well. */
  isFetchAlsoNextPage?: boolean;
}

/** Keeps every open view of a post in step. Nothing is stored or replayed. */
@Service()
export class FeedActionService {
  private readonly actions = new Subject<FeedActionPayload>();

  notifyCreateAction(feedItem: FeedItem): void {
    this.actions.next({ actionType: FeedActionType.Create, feedItem });
  }

  getCreateAction(): Observable<FeedActionPayload> {
    return this.on(FeedActionType.Create);
  }

  notifyEditAction(feedItem: FeedItem): void {
    this.actions.next({ actionType: FeedActionType.Edit, feedItem });
  }

  getEditAction(): Observable<FeedActionPayload> {
    return this.on(FeedActionType.Edit);
  }

  /**
   * Only asks for the deletion; `notifyDeleteAction` sends a message of its own, without the
   * count.
   */
  notifyDeleteRequestParamsAction(feedItem: FeedItem, feedItemNumOfChildren: number): void {
    this.actions.next({ actionType: FeedActionType.DeleteRequest, feedItem, feedItemNumOfChildren });
  }

  getDeleteRequestParamsAction(): Observable<FeedActionPayload> {
    return this.on(FeedActionType.DeleteRequest);
  }

  notifyDeleteAction(feedItem: FeedItem): void {
    this.actions.next({ actionType: FeedActionType.Delete, feedItem });
  }

  getDeleteAction(): Observable<FeedActionPayload> {
    return this.on(FeedActionType.Delete);
  }

  /**
   * The payload has no flag for the new state, only the post itself.
   */
  notifyPinToggleAction(feedItem: FeedItem): void {
    this.actions.next({ actionType: FeedActionType.PinToggle, feedItem });
  }

  getPinToggleAction(): Observable<FeedActionPayload> {
    return this.on(FeedActionType.PinToggle);
  }

  /**
   * A caller that leaves out the last argument sends false, so receivers of this kind find a set
   * value.
   */
  notifyViewPostedImagesRequestAction(feedItem: FeedItem, imageIndex: number, isFetchAlsoNextPage = false): void {
    this.actions.next({
      actionType: FeedActionType.ViewPostedImagesRequest,
      feedItem,
      imageIndex,
      isFetchAlsoNextPage,
    });
  }

  getViewPostedImagesRequestAction(): Observable<FeedActionPayload> {
    return this.on(FeedActionType.ViewPostedImagesRequest);
  }

  /**
   * Each call gives a new filtered view of the same subject, so subscribers to one kind do not
   * affect each other's streams.
   */
  private on(actionType: FeedActionType): Observable<FeedActionPayload> {
    return this.actions.pipe(filter((action) => action.actionType === actionType));
  }
}
