import { inject, Service } from '@angular/core';
import { finalize, type Observable } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { NoticesService } from '../../core/feedback/notices.service';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { DialogLoader } from '../../shared/dialogs/dialog-loader.service';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { FeedItemsService } from '../items/feed-items.service';
import type { FeedComment, FeedItem } from '../model/feed-item';
import type { PhotoEdit } from '../model/photo-edit';

/** What the window for editing a comment gets. */
export interface CommentEditData {
  commentItem: FeedComment;
  parentFeedItem: FeedItem | FeedComment;
  groupId?: number;
}

/** What the window for editing a photo's description gets. */
export interface PhotoEditData {
  photo: PhotoEdit;
  groupId?: number;
  save: (photo: PhotoEdit) => Observable<unknown>;
}

/** Asks before something is deleted, and opens the windows in which comments and photos are edited. */
@Service()
export class FeedDialogsService {
  private readonly dialogLoader = inject(DialogLoader);
  private readonly feedItems = inject(FeedItemsService);
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly notices = inject(NoticesService);
  private readonly ask = injectAsk();

  async deletePost(post: FeedItem, comments: number, groupId?: number): Promise<void> {
    if (await this.askToDelete('Post', comments)) {
      this.follow(this.feedItems.deletePost(post, groupId), 'delete_feed_post', post.id, groupId);
    }
  }

  async deleteComment(comment: FeedComment, replies: number, groupId?: number): Promise<void> {
    if (await this.askToDelete('Comment', replies)) {
      this.follow(this.feedItems.deleteComment(comment, groupId), 'comment_delete', comment.id);
    }
  }

  async askToDeletePhoto(photoId: number, groupId?: number): Promise<boolean> {
    const isSure = await this.ask({
      dialogTitle: `${this.languageService.translate('AreYouSureYouWantToDeleteThisPhoto')}?`,
      approveButtonTextKey: 'Delete',
      isWarning: true,
    });
    if (isSure) {
      this.eventLogService.log('userend', 'photo_delete', { target: String(photoId), group_id: groupId });
    }
    return isSure ?? false;
  }

  editComment(data: CommentEditData): Promise<unknown> {
    const load = async () => (await import('./comment-edit-dialog.component')).CommentEditDialogComponent;
    return this.dialogLoader.open(load, { data, width: '618px' });
  }

  /** Answers with what was saved, or with nothing. */
  editPhoto(data: PhotoEditData): Promise<PhotoEdit | undefined> {
    const load = async () => (await import('./photo-edit-dialog.component')).PhotoEditDialogComponent;
    return this.dialogLoader.open(load, { data, width: '618px' });
  }

  private askToDelete(kind: 'Post' | 'Comment', comments: number): Promise<boolean | undefined> {
    const translate = (key: string) => this.languageService.translate(key);
    return this.ask({
      dialogTitle: `${translate('AreYouSureYouWantToDeleteMessage').replace('#param0', translate(kind).toLowerCase())}?`,
      dialogContent: comments
        ? translate('NoteOtherAttachedCommentsMessage').replace('#CommentsCount#', String(comments))
        : '',
      approveButtonTextKey: 'Delete',
      isWarning: true,
    });
  }

  /** A slow deletion shows that it runs. */
  private follow(deletion: Observable<unknown>, eventName: string, id: number, groupId?: number): void {
    this.loadingService.start();
    deletion.pipe(finalize(() => this.loadingService.stop())).subscribe({
      next: () => {
        this.eventLogService.log('userend', eventName, { target: String(id), group_id: groupId });
        this.notices.tell('Deleted');
      },
      error: failureIsTold,
    });
  }
}
