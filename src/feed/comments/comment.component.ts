import { CdkConnectedOverlay, CdkOverlayOrigin } from '@angular/cdk/overlay';
import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  type OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { Router } from '@angular/router';
import { catchError, EMPTY, finalize, type Observable, of, Subject, switchMap, takeUntil, tap, timer } from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { hasWords } from '../../core/helpers/has-words';
import { UsersService } from '../../core/member/users.service';
import { NoticesService } from '../../core/feedback/notices.service';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { isPostOnShow } from '../../core/navigation/page-address';
import { askBeforeClosing } from '../../core/saving/ask-before-closing';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { DesktopDirective } from '../../shared/directives/desktop.directive';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { askBeforeLeaving } from '../../shared/unsaved-changes/protect-changes';
import { AutocompleteActionType } from '../../shared/user-picker/autocomplete-action-type';
import { GroupTaggableUsersType } from '../../shared/user-picker/group-taggable-users-type';
import { goOnFrom } from '../../shared/user-picker/go-on-from';
import { SearchableUsersService } from '../../shared/user-picker/searchable-users.service';
import type { CommentForPost } from '../model/comment-for-post';
import { FeedItemsService } from '../items/feed-items.service';
import { FeedEntityType } from '../model/feed-enums';
import type { FeedComment, FeedItem } from '../model/feed-item';
import { LinkPreviewCardComponent } from '../post/link-preview/link-preview-card.component';
import { CommentService } from '../services/comment.service';
import { EmojiButtonComponent } from './emoji-button.component';
import {
  findMentions,
  type MentionedMember,
  membersToMention,
  mentionQuery,
  toCommentMarkup,
  toCommentText,
  withMention,
} from './mentions';

const SEARCH_PAUSE = 200;
/** In letters, what the link that a mention is kept as adds to its name. */
const MENTION_LENGTH = 55;
let lastList = 0;

/** Writes a comment or a reply, or edits one. Members are mentioned by "@" and their name. */
@Component({
  selector: 'comment',
  imports: [
    AvatarComponent,
    CdkConnectedOverlay,
    CdkOverlayOrigin,
    DesktopDirective,
    EmojiButtonComponent,
    LinkPreviewCardComponent,
    MatIcon,
    TranslatePipe,
  ],
  templateUrl: './comment.component.html',
  styleUrls: ['../../shared/form-field/growing-field.scss', './comment.component.scss'],
})
export class CommentComponent implements OnInit {
  private readonly commentService = inject(CommentService);
  private readonly feedItems = inject(FeedItemsService);
  private readonly searchableUsersService = inject(SearchableUsersService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly notices = inject(NoticesService);
  private readonly eventLogService = inject(EventLogService);
  private readonly isMobileModeOn = inject(MobileService).isMobileModeOn;

  /** What the comment hangs under. */
  readonly parentFeedItem = input.required<FeedItem | FeedComment>();
  /** The first group that the post was written into, when the portal shows the post. */
  readonly postFeedItemGroupId = input<number>();
  /** The group whose feed is on show; none in the portal. */
  readonly groupId = input<number>();
  /** The comment to edit. */
  readonly commentItem = input<FeedComment>();
  readonly closed = output();

  protected readonly currentUser = inject(UsersService).currentUser;
  protected readonly messageLengthLimit = this.commentService.messageLengthLimit;
  protected readonly commentMessage = signal('');

  /** The members chosen from the list; the text may have lost some of them since. */
  private readonly optionsSelected = signal<readonly MentionedMember[]>([]);
  protected readonly currentTextLength = computed(() => {
    const text = this.commentMessage();
    return text.length + MENTION_LENGTH * findMentions(text, this.optionsSelected()).length;
  });
  /** An edit has something to save. */
  readonly isChanged = computed(
    () => !this.isSubmitted() && this.commentMessage() !== toCommentText(this.commentItem()!.text),
  );
  protected readonly isExpandModeOn = signal(false);
  readonly isSubmitted = signal(false);
  protected readonly isReply = computed(() => this.parentFeedItem().type !== FeedEntityType.Post);

  protected readonly filterByValue = signal<readonly MentionedMember[]>([]);
  protected readonly activeOption = linkedSignal(() => (this.filterByValue(), 0));
  /** One of the members on offer was chosen, or all were sent away: no answer may bring others. */
  private readonly settled = new Subject<void>();
  /** The arrow keys choose among them. */
  private isReached = false;
  protected readonly listId = `mentions-${++lastList}`;

  private readonly destroyRef = inject(DestroyRef);
  private readonly field = viewChild.required<ElementRef<HTMLTextAreaElement>>('field');
  private readonly menu = viewChild(CdkConnectedOverlay);

  constructor() {
    afterNextRender(() => {
      if (this.commentItem() || this.parentFeedItem().type === FeedEntityType.Comment) {
        this.field().nativeElement.focus();
      }
    });
    // A longer list may not fit where the last one stood.
    afterRenderEffect(() => {
      this.filterByValue();
      this.menu()?.overlayRef.updatePosition();
      document.getElementById(`${this.listId}-${this.activeOption()}`)?.scrollIntoView({ block: 'nearest' });
    });
    toObservable(this.commentMessage)
      .pipe(
        // Enter takes one of them, also while the answer to this text is on its way.
        tap(() => {
          const { query } = this;
          this.isReached = false;
          this.filterByValue.update((members) => members.filter(({ value }) => query && hasWords(value, query)));
        }),
        switchMap(() =>
          timer(SEARCH_PAUSE).pipe(
            switchMap(() => this.searchMembers(this.query)),
            takeUntil(this.settled),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((members) =>
        this.filterByValue.update((offered) =>
          this.isReached ? goOnFrom(this.activeOption(), offered, members) : members,
        ),
      );
    const router = inject(Router);
    askBeforeLeaving((address) => this.isHalfWritten() && !isPostOnShow(address, router));
    askBeforeClosing(() => this.isHalfWritten() || this.isSubmitted());
  }

  ngOnInit(): void {
    const comment = this.commentItem();
    if (comment) {
      this.optionsSelected.set(membersToMention(comment));
      this.commentMessage.set(toCommentText(comment.text));
      this.isExpandModeOn.set(true);
    }
  }

  protected onSelected(member: MentionedMember): void {
    this.settled.next();
    this.optionsSelected.update((members) => [...members, member]);
    this.write(...withMention(this.commentMessage(), member, this.caret));
    this.filterByValue.set([]);
  }

  /** While members are offered, the keys choose among them. */
  protected onKeyDown(event: KeyboardEvent): void {
    // In a field that takes no text the space bar would scroll the page.
    if (this.isSubmitted() && event.key === ' ') {
      event.preventDefault();
    }
    const members = this.filterByValue();
    if (!members.length || event.isComposing) {
      return;
    }
    switch (event.key) {
      case 'ArrowDown':
      case 'ArrowUp':
        this.activeOption.update(
          (index) => (index + (event.key === 'ArrowUp' ? -1 : 1) + members.length) % members.length,
        );
        this.isReached = true;
        break;
      case 'Enter':
      case 'Tab':
        this.onSelected(members[this.activeOption()]!);
        break;
      case 'Escape':
        this.filterByValue.set([]);
        this.settled.next();
        break;
      default:
        return;
    }
    event.preventDefault();
  }

  protected addEmoji(emoji: string): void {
    const { caret } = this;
    this.write(
      this.commentMessage().slice(0, caret) + emoji + this.commentMessage().slice(caret),
      caret + emoji.length,
    );
  }

  /** What has been sent arrives wherever its author goes meanwhile. */
  private isHalfWritten(): boolean {
    return !this.isSubmitted() && this.commentMessage().trim() !== toCommentText(this.commentItem()?.text ?? '').trim();
  }

  private get query(): string {
    return mentionQuery(this.commentMessage().slice(0, this.caret));
  }

  private get caret(): number {
    return this.field().nativeElement.selectionEnd;
  }

  private write(text: string, caret: number): void {
    this.commentMessage.set(text);
    const field = this.field().nativeElement;
    field.value = text;
    field.focus();
    field.setSelectionRange(caret, caret);
  }

  protected triggerCollapseMode(): void {
    this.commentMessage.set('');
    this.optionsSelected.set([]);
    const field = this.field().nativeElement;
    const isMobile = this.isMobileModeOn();
    // The button that was pressed vanishes. Whoever has gone on to write elsewhere is left alone there.
    if (!isMobile && field.form?.contains(document.activeElement)) {
      field.focus();
    }
    this.isExpandModeOn.set(false);
    this.triggerClose();
    if (isMobile) {
      // The keyboard makes room again.
      field.blur();
    }
  }

  protected triggerClose(): void {
    if (!this.destroyRef.destroyed) {
      this.closed.emit();
    }
  }

  /** The text stays until the back end has taken it: a failed request loses nothing. */
  protected submitCommentForm(): void {
    if (!this.commentMessage().trim() || this.isSubmitted()) {
      return;
    }
    const comment = this.mapFormToCommentItem();
    this.isSubmitted.set(true);
    this.field().nativeElement.focus();
    this.loadingService.start();
    this.feedItems
      .saveComment(comment, this.groupId() || this.postFeedItemGroupId())
      .pipe(
        finalize(() => {
          this.isSubmitted.set(false);
          this.loadingService.stop();
        }),
      )
      .subscribe({
        next: ({ id }) => (comment.id ? this.finishUpdate() : this.finishInsert(id, comment)),
        error: failureIsTold,
      });
  }

  private finishInsert(commentId: number, { parentId, parentType }: CommentForPost): void {
    const isOnPhoto = parentType === FeedEntityType.Photo;
    this.eventLogService.log('userend', isOnPhoto ? 'photo_comment' : 'post_comment', {
      group_id: this.groupId(),
      target: { commentId, [isOnPhoto ? 'photoId' : 'postId']: parentId },
    });
    this.triggerCollapseMode();
    this.notices.tell('Posted');
  }

  private finishUpdate(): void {
    this.triggerClose();
    this.notices.tell('UpdateSuccessful');
  }

  private mapFormToCommentItem(): CommentForPost {
    const text = this.commentMessage().trim();
    const mentions = findMentions(text, this.optionsSelected());
    const parent = this.parentFeedItem();
    // Whoever answers a reply writes below the same comment: replies are one level deep.
    const isAnswerToReply = parent.type === FeedEntityType.Comment && parent.parentType === FeedEntityType.Comment;
    return {
      id: this.commentItem()?.id ?? 0,
      text: toCommentMarkup(text, mentions),
      taggedUserIds: mentions.map(({ user }) => user.id),
      parentId: isAnswerToReply ? parent.parentId : parent.id,
      parentType: isAnswerToReply ? parent.parentType : parent.type,
    };
  }

  private searchMembers(query: string): Observable<readonly MentionedMember[]> {
    const isChosen = this.optionsSelected().some(({ value }) => value === query);
    const groupId = this.groupId();
    const members$ = isChosen
      ? undefined
      : this.searchableUsersService.searchValues(query, {
          autocompleteActionType: groupId ? AutocompleteActionType.Groups : AutocompleteActionType.Feed,
          groupId: groupId ?? null,
          groupTaggableUsersType: GroupTaggableUsersType.UsersForFeed,
        });
    return ((members$ ?? of([])) as Observable<MentionedMember[]>).pipe(catchError(() => EMPTY));
  }
}
