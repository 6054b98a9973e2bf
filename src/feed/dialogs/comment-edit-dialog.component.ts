import { Component, inject, viewChild } from '@angular/core';
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogContent,
  MatDialogRef,
  MatDialogTitle,
} from '@angular/material/dialog';
import { injectClosing } from '../../shared/dialogs/dialog-closing';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { CommentComponent } from '../comments/comment.component';
import type { CommentEditData } from './feed-dialogs.service';

/** Edits a comment in a window of its own. */
@Component({
  selector: 'comment-edit-dialog',
  imports: [CommentComponent, MatDialogActions, MatDialogContent, MatDialogTitle, TranslatePipe],
  template: `
    <h2 mat-dialog-title>{{ 'Edit' | translate }}</h2>
    <mat-dialog-content>
      <comment
        [commentItem]="data.commentItem"
        [groupId]="data.groupId"
        [parentFeedItem]="data.parentFeedItem"
        (closed)="dialogRef.close()"
      />
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button type="button" class="btn quiet" (click)="close()">{{ 'cancel' | translate }}</button>
    </mat-dialog-actions>
  `,
})
export class CommentEditDialogComponent {
  protected readonly data = inject<CommentEditData>(MAT_DIALOG_DATA);
  protected readonly dialogRef = inject<MatDialogRef<CommentEditDialogComponent>>(MatDialogRef);
  private readonly editor = viewChild.required(CommentComponent);
  protected readonly close = injectClosing(
    () => this.editor().isChanged(),
    () => this.editor().isSubmitted(),
  );
}
