import { map, merge, type Observable } from 'rxjs';
import type { FeedComment, FeedItem } from '../model/feed-item';
import { deleteChild, insertChild, updateChild } from '../model/feed-tree';
import type { CommentActionPayload, CommentActionService } from '../services/comment-action.service';

/** What members do to comments, each as the change that it makes to a post. Other posts stay as they are. */
export function commentChanges(comments: CommentActionService): Observable<(post: FeedItem) => FeedItem> {
  return merge(
    comments.getCreateAction().pipe(changeBy(insertChild)),
    comments.getEditAction().pipe(changeBy(updateChild)),
    comments.getDeleteAction().pipe(changeBy(deleteChild)),
  );
}

const changeBy = (change: (post: FeedItem, comment: FeedComment) => FeedItem) =>
  map(
    ({ commentItem }: CommentActionPayload) =>
      (post: FeedItem) =>
        change(post, commentItem),
  );
