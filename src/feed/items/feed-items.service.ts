import { computed, inject, Service, signal, type Signal, type WritableSignal } from '@angular/core';
import { catchError, filter, finalize, forkJoin, map, Subject, tap, throwError, type Observable } from 'rxjs';
import type { ApiErrorBody } from '../../core/gateway/api-response';
import { emptyRefuses } from '../../core/gateway/request-options';
import { MemberScope } from '../../core/member/member-scope';
import { UsersService } from '../../core/member/users.service';
import type { CommentForPost } from '../model/comment-for-post';
import { FeedEntityType } from '../model/feed-enums';
import type { FeedComment, FeedItem } from '../model/feed-item';
import { deleteChild, insertChild, updateChild } from '../model/feed-tree';
import type { FeedBasicUser } from '../model/feed-user';
import { CommentService } from '../services/comment.service';
import { FeedService } from '../services/feed.service';

/** A photo or a comment may have the number of a post. */
type ItemKey = Pick<FeedItem | FeedComment, 'id' | 'type'>;

const keyOf = ({ id, type }: ItemKey): string => `${type}-${id}`;

interface PostOfFeed {
  post: FeedItem;
  groupId?: number;
}

/**
 * Posts and photos with their comments, each held once. Pages read them here. What members do to them goes to the back
 * end from here, and shows once it has answered.
 */
@Service()
export class FeedItemsService {
  private readonly feedService = inject(FeedService);
  private readonly commentService = inject(CommentService);
  private readonly currentUser = inject(UsersService).currentUser;

  private readonly items = new Map<string, WritableSignal<FeedItem>>();
  /** The portal and each group have pinned posts of their own. */
  private readonly pins = new Map<string, WritableSignal<boolean>>();
  private readonly leaving = signal<ReadonlySet<string>>(new Set());
  private readonly created = new Subject<FeedItem>();
  private readonly removed = new Subject<PostOfFeed>();
  private readonly pinToggled = new Subject<PostOfFeed>();

  // Lists of posts grow, shrink and change their order with these.
  readonly created$ = this.created.asObservable();
  /** From the feed of a group; without one, from everywhere. */
  readonly removed$ = this.removed.asObservable();
  readonly pinToggled$ = this.pinToggled.asObservable();

  constructor() {
    inject(MemberScope).ended$.subscribe(() => {
      this.items.clear();
      this.pins.clear();
    });
  }

  /**
   * Takes what the back end sent for the newest version of the item, and gives the one record that all pages read. Only
   * its pin is that of the feed it was asked for: of the portal's or, with an id, of that group's.
   */
  hold(item: FeedItem, groupId?: number): Signal<FeedItem> {
    const held = put(this.items, keyOf(item), item);
    const isPinned = put(this.pins, `${keyOf(item)}-${groupId ?? ''}`, item.isPinned);
    return computed(() => ({ ...held(), isPinned: isPinned() }));
  }

  /** Nothing once it was deleted. */
  item(key: ItemKey): FeedItem | undefined {
    return this.items.get(keyOf(key))?.();
  }

  change(key: ItemKey, change: (item: FeedItem) => FeedItem): void {
    this.items.get(keyOf(key))?.update(change);
  }

  /** Its deletion is on its way to the back end. */
  isLeaving(item: ItemKey): boolean {
    return this.leaving().has(keyOf(item));
  }

  announceNew(post: FeedItem): void {
    this.hold(post);
    this.created.next(post);
  }

  /** The post as it is stored by now, with all its photos: its author may have corrected it elsewhere. */
  readForEdit(post: FeedItem, groupId?: number): Observable<FeedItem> {
    return forkJoin([
      this.feedService.getFeedItemForView(post.id, groupId, emptyRefuses),
      this.feedService.getPhotosForEdit(post.id, groupId),
    ]).pipe(
      map(([stored, basicPhotos]) => ({ ...this.hold(stored!, groupId)(), basicPhotos })),
      this.forgetIfGone(post),
    );
  }

  /** Likes a post, photo or comment, or takes the member's like back. */
  toggleLike(item: FeedItem | FeedComment, groupId?: number): Observable<unknown> {
    return this.feedService.updatePostLike(item.id, item.type, groupId).pipe(
      filter(Boolean),
      tap(() => {
        const toggle = <T extends FeedItem | FeedComment>(now: T): T => ({
          ...now,
          likedByUsers: this.withMyLike(now),
        });
        if (item.type === FeedEntityType.Comment) {
          this.changeAll((post) => updateChild(post, item, toggle));
        } else {
          this.change(item, toggle);
        }
      }),
      this.forgetIfGone(item),
    );
  }

  togglePin(post: FeedItem, groupId?: number): Observable<unknown> {
    const isPinned = !post.isPinned;
    return this.feedService.updatePin(post.id, isPinned, groupId).pipe(
      tap(() => {
        const toggled = { ...(this.item(post) ?? post), isPinned };
        this.hold(toggled, groupId);
        this.pinToggled.next({ post: toggled, groupId });
      }),
      this.forgetIfGone(post),
    );
  }

  deletePost(post: FeedItem, groupId?: number): Observable<unknown> {
    return this.feedService.deleteFeedItem(post.id, groupId).pipe(
      tap(() => this.remove(post, groupId)),
      this.forgetIfGone(post),
      this.showLeaving(post),
    );
  }

  /**
   * Writes a new comment or changes one, and answers it. A post that somebody has deleted meanwhile stays on show: what was
   * written below it would go, too.
   */
  saveComment(comment: CommentForPost, groupId?: number): Observable<FeedComment> {
    const request$ = comment.id
      ? this.commentService.updateComment(comment, groupId)
      : this.commentService.insertComment(comment, groupId);
    return request$.pipe(
      filter((saved) => saved !== null),
      tap((saved) => {
        this.changeAll((post) => (comment.id ? updateChild(post, saved, () => saved) : insertChild(post, saved)));
      }),
    );
  }

  deleteComment(comment: FeedComment, groupId?: number): Observable<unknown> {
    return this.commentService.deleteComment(comment.id, groupId).pipe(
      tap(() => this.changeAll((post) => deleteChild(post, comment))),
      this.forgetIfGone(comment),
      this.showLeaving(comment),
    );
  }

  /** From now on until the back end has answered. */
  private showLeaving(item: ItemKey): <T>(deletion: Observable<T>) => Observable<T> {
    const key = keyOf(item);
    this.leaving.update((keys) => new Set([...keys, key]));
    return finalize(() => this.leaving.update((keys) => new Set([...keys].filter((other) => other !== key))));
  }

  /** Deleted from one group, it stays where else it was posted. */
  private remove(post: FeedItem, groupId?: number): void {
    const baseGroups = post.baseGroups?.filter(({ id }) => id !== groupId);
    if (groupId && (post.isPublic || baseGroups?.length)) {
      this.change(post, (now) => ({ ...now, baseGroups }));
      this.removed.next({ post, groupId });
    } else {
      this.items.delete(keyOf(post));
      this.removed.next({ post });
    }
  }

  /** Items that the change leaves as they are have nothing to redraw. */
  private changeAll(change: (item: FeedItem) => FeedItem): void {
    this.items.forEach((item) => item.update(change));
  }

  private withMyLike({ likedByUsers }: FeedItem | FeedComment): FeedBasicUser[] {
    const { id, firstName, lastName, photoUrl, maidenName } = this.currentUser()!;
    const others = likedByUsers.filter((user) => user.id !== id);
    return others.length < likedByUsers.length
      ? others
      : [...others, { id, firstName, lastName, photoUrl, maidenName }];
  }

  /** Somebody else has deleted it meanwhile: the gateway says so, and it leaves the lists. */
  private forgetIfGone<T>(key: { id: number; type: FeedEntityType }): (request: Observable<T>) => Observable<T> {
    return (request) =>
      request.pipe(
        catchError((failure: ApiErrorBody) => {
          if (failure.httpStatusCode === 404) {
            this.forget(key);
          }
          return throwError(() => failure);
        }),
      );
  }

  private forget({ id, type }: { id: number; type: FeedEntityType }): void {
    if (type === FeedEntityType.Comment) {
      this.changeAll((post) => deleteChild(post, { id, type }));
      return;
    }
    const item = this.items.get(keyOf({ id, type }));
    if (item) {
      this.remove(item());
    }
  }
}

/** Everybody who reads a record under its key sees the newest one. */
function put<T>(records: Map<string, WritableSignal<T>>, key: string, record: T): Signal<T> {
  if (!records.has(key)) {
    records.set(key, signal(record));
  }
  const held = records.get(key)!;
  held.set(record);
  return held;
}
