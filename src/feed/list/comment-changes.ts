import { map, merge, type Observable } from 'rxjs';
import type { FeedItem } from '../model/feed-item';
import { deleteChild, insertChild, updateChild } from '../model/feed-tree';
import type { CommentActionService } from '../services/comment-action.service';

/** What members do to comments, each as the change that it makes to a post. Other posts stay as they are. */
export function commentChanges(comments: CommentActionService): Observable<(post: FeedItem) => FeedItem> {
  return merge(
    comments.getCreateAction().pipe(
      map(
        ({ commentItem }) =>
          (post: FeedItem) =>
            insertChild(post, commentItem),
      ),
    ),
    comments.getEditAction().pipe(
      map(
        ({ commentItem }) =>
          (post: FeedItem) =>
            updateChild(post, commentItem),
      ),
    ),
    comments.getDeleteAction().pipe(
      map(
        ({ commentItem }) =>
          (post: FeedItem) =>
            deleteChild(post, commentItem),
      ),
    ),
  );
}
