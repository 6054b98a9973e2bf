import { Component, computed, DestroyRef, inject, Injector, input } from '@angular/core';
import { rxResource, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import type { Subscription } from 'rxjs';
import { ZnDateTimeService } from '../../core/dates/zn-date-time.service';
import { MobileService } from '../../core/device/mobile.service';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { GroupsService } from '../../core/groups/groups.service';
import { UsersService } from '../../core/member/users.service';
import { NoticesService } from '../../core/feedback/notices.service';
import { UserBadgesComponent } from '../../shared/badges/user-badges.component';
import { MenuComponent } from '../../shared/menus/menu.component';
import { AvatarComponent } from '../../shared/people/avatar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { CommentComponent } from '../comments/comment.component';
import { FeedItemCommentComponent } from '../comments/feed-item-comment.component';
import { ShownChildren } from '../comments/shown-children';
import { ComposerService } from '../composer/composer.service';
import { FeedDialogsService } from '../dialogs/feed-dialogs.service';
import { FeedItemsService } from '../items/feed-items.service';
import { FeedMenuOption, FeedOrigin } from '../model/feed-enums';
import type { FeedItem } from '../model/feed-item';
import { numberOfComments } from '../model/feed-tree';
import { fullName } from '../../core/member/full-name';
import { RightsService } from '../../core/permissions/rights.service';
import { injectReadBeforeSaving } from '../../core/saving/read-before-saving';
import { FeedService } from '../services/feed.service';
import { FeedReadMoreComponent } from './chrome/feed-read-more.component';
import { PinnedPostComponent } from './chrome/pinned-post.component';
import { mayHoldLink } from './chrome/post-markup';
import { PostedGroupsComponent } from './chrome/posted-groups.component';
import { TaggedUsersComponent } from './chrome/tagged-users.component';
import { UsersMenuComponent } from './chrome/users-menu.component';
import { PostedFilesComponent } from './files/posted-files.component';
import { PostedImagesComponent } from './images/posted-images.component';
import { LikeButtonComponent } from './like-button.component';
import { LinkPreviewCardComponent } from './link-preview/link-preview-card.component';
import type { PhotoSource } from '../viewer/photo-source';
import { PhotoViewerService } from '../viewer/photo-viewer.service';
import { PostPhotos } from './post-photos';
import { ReportContentComponent } from './report/report-content.component';

/** A post, or a photo shown as one, with all that members do with it. */
@Component({
  selector: 'feed-item-post',
  imports: [
    AvatarComponent,
    CommentComponent,
    FeedItemCommentComponent,
    FeedReadMoreComponent,
    LikeButtonComponent,
    LinkPreviewCardComponent,
    MenuComponent,
    PinnedPostComponent,
    PostedFilesComponent,
    PostedGroupsComponent,
    PostedImagesComponent,
    ReportContentComponent,
    RouterLink,
    TaggedUsersComponent,
    TranslatePipe,
    UserBadgesComponent,
    UsersMenuComponent,
  ],
  templateUrl: './feed-item-post.component.html',
  styleUrl: './feed-item-post.component.scss',
  host: {
    role: 'article',
    class: 'post',
    '[class.card]': '!isDialog()',
    '[class.leaving]': 'isLeaving()',
    '[inert]': 'isLeaving()',
  },
})
export class FeedItemPostComponent {
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  private readonly feedService = inject(FeedService);
  private readonly feedItems = inject(FeedItemsService);
  private readonly dialogs = inject(FeedDialogsService);
  private readonly photoViewer = inject(PhotoViewerService);
  private readonly rights = inject(RightsService);
  private readonly groupsService = inject(GroupsService);
  private readonly composer = inject(ComposerService);
  private readonly dateTimeService = inject(ZnDateTimeService);
  private readonly notices = inject(NoticesService);
  private readonly currentUser = inject(UsersService).currentUser;
  private readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  private readonly readBeforeSaving = injectReadBeforeSaving();

  readonly feedItem = input.required<FeedItem>();
  /** The group whose feed or album shows the item; none in the portal. */
  readonly groupId = input<number>();
  readonly feedOrigin = input(FeedOrigin.Feeds);
  /** The view stands inside the photo viewer. */
  readonly isDialog = input(false);
  readonly shouldHideAttachments = input(false);
  readonly shouldHideMenuOptions = input(false);
  /** What its photos open in the viewer, where that is not the post's own. */
  readonly photoSource = input<PhotoSource>();
  /** No further post can be pinned; pinned ones can still be unpinned. */
  readonly shouldHidePinOption = input(false);

  protected readonly fullName = fullName;
  protected readonly mayHoldLink = mayHoldLink;

  protected readonly isCompact = computed(() => this.isMobileModeOn() || this.isDialog());
  protected readonly date = computed(() => this.dateTimeService.getFormattedDateTime(this.feedItem().createDate));
  protected readonly positionAtCompany = computed(() => {
    const { jobTitle, companyName } = this.feedItem().user;
    return [jobTitle, companyName].filter(Boolean).join(', ');
  });
  protected readonly maxLengthBeforeTruncate = computed(() =>
    this.isMobileModeOn() ? this.feedService.maxLengthBeforeTruncateMobile : this.feedService.maxLengthBeforeTruncate,
  );

  protected readonly canViewComments = computed(() => this.rights.may('comments', this.groupId()));
  protected readonly shouldShowCreateCommentSection = computed(() => this.rights.may('createcomments', this.groupId()));
  protected readonly postFeedItemGroupId = computed(() => this.feedItem().baseGroups?.[0]?.id);
  protected readonly numberOfComments = computed(() => numberOfComments(this.feedItem()));
  protected readonly comments = new ShownChildren(this.feedItem);

  protected readonly isLeaving = computed(() => this.feedItems.isLeaving(this.feedItem()));
  private readonly isAuthor = computed(() => this.feedItem().user.id === this.currentUser()?.id);
  private readonly isAdmin = computed(() => this.currentUser()?.isSchoolAdmin ?? false);
  protected readonly hasMenu = computed(() => !this.shouldHideMenuOptions() && (this.isAuthor() || this.isAdmin()));

  /** A request for each post of a group would be many: it is asked only where the answer shows. */
  private readonly groupRole = rxResource({
    params: () => (!this.isAdmin() && (this.isAuthor() || this.feedItem().isTagAll) ? this.groupId() : undefined),
    stream: ({ params: groupId }) => this.groupsService.isCurrentUserGroupAdmin(groupId),
  });
  protected readonly isCurrentUserGroupAdmin = computed(() => this.groupRole.hasValue() && this.groupRole.value());

  protected readonly menuItems = computed(() => this.feedService.getMenuItems(this.menuOption(), this.groupId()));

  /** Only the last request opens the composer, while its post is on show. */
  private postForEdit?: Subscription;

  private menuOption(): FeedMenuOption {
    const { isPinned, isPublic } = this.feedItem();
    const canPin = this.groupId()
      ? this.isAdmin() || this.isCurrentUserGroupAdmin()
      : this.isAdmin() && isPublic !== false;
    if (!canPin || (!isPinned && this.shouldHidePinOption())) {
      return FeedMenuOption.NoPinOption;
    }
    return isPinned ? FeedMenuOption.WithUnpinOption : FeedMenuOption.WithPinOption;
  }

  protected openPhotos(index: number): void {
    const source = this.photoSource() ?? new PostPhotos(this.feedItem(), this.groupId(), this.injector);
    void this.photoViewer.open(source, index);
  }

  protected triggerAction(key: string): void {
    switch (key) {
      case 'edit':
        this.editPost();
        break;
      case 'delete':
        void this.dialogs.deletePost(this.feedItem(), this.numberOfComments(), this.groupId());
        break;
      case 'pinToggle':
        this.togglePin();
        break;
    }
  }

  private editPost(): void {
    const groupId = this.groupId();
    const isGroupAdmin = this.isCurrentUserGroupAdmin();
    this.postForEdit?.unsubscribe();
    this.postForEdit = this.readBeforeSaving(this.feedItems.readForEdit(this.feedItem(), groupId))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (feedItem) => void this.composer.open({ feedItem, groupId, isGroupAdmin }),
        error: failureIsTold,
      });
  }

  private togglePin(): void {
    const { isPinned } = this.feedItem();
    this.feedItems.togglePin(this.feedItem(), this.groupId()).subscribe({
      next: () => this.notices.tell(isPinned ? 'Unpinned' : 'Pinned'),
      error: failureIsTold,
    });
  }
}
