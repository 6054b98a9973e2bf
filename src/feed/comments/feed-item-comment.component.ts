import { Component, computed, ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { MobileService } from '../../core/device/mobile.service';
import { UsersService } from '../../core/member/users.service';
import { UserBadgesComponent } from '../../shared/badges/user-badges.component';
import { MenuComponent } from '../../shared/menus/menu.component';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { FeedDialogsService } from '../dialogs/feed-dialogs.service';
import { FeedItemsService } from '../items/feed-items.service';
import { FeedOrigin } from '../model/feed-enums';
import type { FeedComment, FeedItem } from '../model/feed-item';
import { numberOfComments } from '../model/feed-tree';
import { fullName } from '../../core/member/full-name';
import { RightsService } from '../../core/permissions/rights.service';
import { FeedReadMoreComponent } from '../post/chrome/feed-read-more.component';
import { mayHoldLink } from '../post/chrome/post-markup';
import { UsersMenuComponent } from '../post/chrome/users-menu.component';
import { LikeButtonComponent } from '../post/like-button.component';
import { LinkPreviewCardComponent } from '../post/link-preview/link-preview-card.component';
import { ReportContentComponent } from '../post/report/report-content.component';
import { CommentService } from '../services/comment.service';
import { CommentComponent } from './comment.component';
import { ShownChildren } from './shown-children';

/** A comment or reply with its own replies below it. */
@Component({
  selector: 'feed-item-comment',
  imports: [
    AvatarComponent,
    CommentComponent,
    FeedReadMoreComponent,
    LikeButtonComponent,
    LinkPreviewCardComponent,
    MenuComponent,
    ReportContentComponent,
    RouterLink,
    TranslatePipe,
    UserBadgesComponent,
    UsersMenuComponent,
  ],
  templateUrl: './feed-item-comment.component.html',
  styleUrl: './feed-item-comment.component.scss',
  host: { '[class.leaving]': 'isLeaving()', '[inert]': 'isLeaving()' },
})
export class FeedItemCommentComponent {
  private readonly commentService = inject(CommentService);
  private readonly dialogs = inject(FeedDialogsService);
  private readonly feedItems = inject(FeedItemsService);
  private readonly rights = inject(RightsService);
  private readonly dateTimeService = inject(ZnDateTimeService);
  private readonly currentUser = inject(UsersService).currentUser;

  readonly commentItem = input.required<FeedComment>();
  /** What the comment hangs under. */
  readonly parentFeedItem = input.required<FeedItem | FeedComment>();
  /** The group whose feed is on show; none in the portal. */
  readonly groupId = input<number>();
  /** The first group that the post was written into: its comments are kept there, also when the portal shows them. */
  readonly postFeedItemGroupId = input<number>();
  readonly feedOrigin = input(FeedOrigin.Feeds);

  private readonly replyButton = viewChild<ElementRef<HTMLElement>>('replyButton');
  private readonly replyEditor = viewChild<unknown, ElementRef<HTMLElement>>('replyEditor', { read: ElementRef });

  protected readonly fullName = fullName;
  protected readonly mayHoldLink = mayHoldLink;
  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly isLeaving = computed(() => this.feedItems.isLeaving(this.commentItem()));
  protected readonly shouldShowReply = signal(false);
  protected readonly replies = new ShownChildren(this.commentItem);

  protected readonly date = computed(() => this.dateTimeService.getFormattedDateTime(this.commentItem().createDate));
  protected readonly maxLengthBeforeTruncate = computed(() =>
    this.isMobileModeOn()
      ? this.commentService.maxLengthBeforeTruncateMobile
      : this.commentService.maxLengthBeforeTruncate,
  );
  protected readonly numberOfReplies = computed(() => numberOfComments(this.commentItem()));
  protected readonly mayReply = computed(() => this.rights.may('createcomments', this.groupId()));
  protected readonly hasMenu = computed(() => {
    const me = this.currentUser();
    return me?.isSchoolAdmin || me?.id === this.commentItem().user.id;
  });
  protected readonly menuItems = computed(() => this.commentService.getMenuItems(this.groupId()));

  /** Whoever presses it again to send the reply must not lose what is written. */
  protected toggleReply(): void {
    const field = this.replyEditor()?.nativeElement.querySelector('textarea');
    if (field?.value.trim()) {
      field.focus();
    } else {
      this.shouldShowReply.update((isShown) => !isShown);
    }
  }

  protected closeReply(): void {
    this.shouldShowReply.set(false);
    if (this.replyEditor()?.nativeElement.contains(document.activeElement)) {
      this.replyButton()?.nativeElement.focus();
    }
  }

  protected triggerAction(key: string): void {
    const groupId = this.groupId();
    if (key === 'edit') {
      void this.dialogs.editComment({
        commentItem: this.commentItem(),
        parentFeedItem: this.parentFeedItem(),
        groupId,
      });
    } else if (key === 'delete') {
      void this.dialogs.deleteComment(this.commentItem(), this.numberOfReplies(), groupId);
    }
  }
}
