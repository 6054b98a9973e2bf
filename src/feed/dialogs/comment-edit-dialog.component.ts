import { Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogContent, MatDialogRef, MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { CommentComponent } from '../comments/comment.component';
import type { CommentEditData } from './feed-dialogs.service';

/** Edits a comment in a window of its own. */
@Component({
  selector: 'comment-edit-dialog',
  imports: [CommentComponent, MatDialogContent, MatDialogTitle, TranslatePipe],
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
  `,
})
export class CommentEditDialogComponent {
  protected readonly data = inject<CommentEditData>(MAT_DIALOG_DATA);
  protected readonly dialogRef = inject<MatDialogRef<CommentEditDialogComponent>>(MatDialogRef);
}
