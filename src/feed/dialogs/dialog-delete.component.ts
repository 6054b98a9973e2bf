import { Component, DOCUMENT, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { PageFocusService } from '../../core/navigation/page-focus.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { YesNoDialogComponent } from '../../shared/dialogs/yes-no-dialog.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { CommentActionService } from '../services/comment-action.service';
import { CommentService } from '../services/comment.service';
import { FeedActionService } from '../services/feed-action.service';
import { FeedService } from '../services/feed.service';
import { PhotoActionService } from '../services/photo-action.service';

const ITEM = 'feed-item-comment, feed-item-post';

interface Deletion {
  question: string;
  /** Comments that go with it. */
  note: string;
  confirm: () => void;
}

/** Asks before a post, a comment or a photo is deleted. One per page; it opens on the requests of the buses. */
@Component({
  selector: 'dialog-delete',
  imports: [TranslatePipe, YesNoDialogComponent],
  template: `
    <zn-yes-no-dialog
      [cancelBtnTitle]="'Cancel' | translate"
      [confirmBtnTitle]="'Delete' | translate"
      [isWarningButton]="true"
      [title]="deletion()?.question"
      [(shouldShow)]="shouldShowDialog"
      (dialogConfirm)="deletion()?.confirm()"
    >
      @if (deletion()?.note; as note) {
        <p>{{ note }}</p>
      }
    </zn-yes-no-dialog>
  `,
})
export class DialogDeleteComponent {
  private readonly document = inject(DOCUMENT);
  private readonly pageFocus = inject(PageFocusService);
  private readonly feedService = inject(FeedService);
  private readonly commentService = inject(CommentService);
  private readonly feedActionService = inject(FeedActionService);
  private readonly commentActionService = inject(CommentActionService);
  private readonly photoActionService = inject(PhotoActionService);
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);
  private readonly loadingService = inject(ZnLoadingService);

  /** The group whose page this is; none in the portal. */
  readonly externalId = input<number>();

  protected readonly shouldShowDialog = signal(false);
  protected readonly deletion = signal<Deletion | null>(null);

  constructor() {
    this.feedActionService
      .getDeleteRequestParamsAction()
      .pipe(takeUntilDestroyed())
      .subscribe(({ feedItem, feedItemNumOfChildren }) =>
        this.ask('Post', feedItemNumOfChildren, () =>
          this.feedService.deleteFeedItem(feedItem.id, this.externalId()).subscribe(
            this.whenDeleted(() => {
              this.feedActionService.notifyDeleteAction(feedItem);
              this.log('delete_feed_post', feedItem.id, true);
            }),
          ),
        ),
      );
    this.commentActionService
      .getDeleteRequestParamsAction()
      .pipe(takeUntilDestroyed())
      .subscribe(({ commentItem, feedItemNumOfChildren }) =>
        this.ask('Comment', feedItemNumOfChildren, () =>
          this.commentService.deleteComment(commentItem.id, this.externalId()).subscribe(
            this.whenDeleted(() => {
              this.commentActionService.notifyDeleteAction(commentItem);
              this.log('comment_delete', commentItem.id, false);
            }),
          ),
        ),
      );
    // Photos are deleted by whoever owns them.
    this.photoActionService
      .getDeleteRequestParamsAction()
      .pipe(takeUntilDestroyed())
      .subscribe((photo) =>
        this.open({
          question: `${this.languageService.translate('AreYouSureYouWantToDeleteThisPhoto')}?`,
          note: '',
          confirm: () => {
            this.photoActionService.notifyConfirmDeleteAction(photo);
            this.log('photo_delete', photo.requestedEntityId, true);
          },
        }),
      );
  }

  private ask(kind: 'Post' | 'Comment', comments = 0, confirm: () => void): void {
    const translate = (key: string) => this.languageService.translate(key);
    this.open({
      question: `${translate('AreYouSureYouWantToDeleteMessage').replace('#param0', translate(kind))}?`,
      note: comments ? translate('NoteOtherAttachedCommentsMessage').replace('#CommentsCount#', String(comments)) : '',
      confirm,
    });
  }

  private open(deletion: Deletion): void {
    this.deletion.set(deletion);
    this.shouldShowDialog.set(true);
  }

  private whenDeleted(announce: () => void): { next: (isDeleted: boolean) => void; error: () => void } {
    return {
      next: (isDeleted) => {
        if (isDeleted) {
          const item = this.document.activeElement?.closest(ITEM);
          this.pageFocus.keepWithin(item?.parentElement?.closest<HTMLElement>(`${ITEM}, main`));
          announce();
          this.loadingService.stop('Deleted');
        }
      },
      error: () => undefined,
    };
  }

  private log(eventName: string, id: number, withGroup: boolean): void {
    this.eventLogService.log('userend', eventName, {
      target: String(id),
      ...(withGroup && { group_id: this.externalId() }),
    });
  }
}
