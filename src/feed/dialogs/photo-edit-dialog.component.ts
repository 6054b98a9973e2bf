import { Component, inject, signal } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import {
  MAT_DIALOG_DATA,
  MatDialogActions,
  MatDialogContent,
  MatDialogRef,
  MatDialogTitle,
} from '@angular/material/dialog';
import { finalize, map, switchMap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { toPlainText } from '../../core/helpers/strip-html';
import { changesOver } from '../../core/saving/changes-over';
import { injectReadBeforeSaving } from '../../core/saving/read-before-saving';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { injectClosing } from '../../shared/dialogs/dialog-closing';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { AutocompleteOption } from '../../shared/user-picker/autocomplete-option';
import { fromPlainText } from '../composer/post-text';
import { fullName } from '../../core/member/full-name';
import { PhotoService } from '../../photos-albums/services/photo.service';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { mapToConcreteFeedItemForView } from '../model/feed-item';
import type { PhotoEdit } from '../model/photo-edit';
import { AlbumPhotoCardEditComponent } from '../photo-card/album-photo-card-edit.component';
import type { PhotoEditForm } from '../photo-card/photo-edit-form';
import type { PhotoEditData } from './feed-dialogs.service';

/** Edits a photo's description and who is on it. Closes with the photo once it is saved; until then the text stays. */
@Component({
  selector: 'photo-edit-dialog',
  imports: [
    AlbumPhotoCardEditComponent,
    MatDialogActions,
    MatDialogContent,
    MatDialogTitle,
    SendingDirective,
    TranslatePipe,
  ],
  template: `
    <h2 mat-dialog-title>{{ 'editPhoto' | translate }}</h2>
    <mat-dialog-content [znSending]="isSaving()">
      <album-photo-card-edit [groupId]="data.groupId" [photoEditForm]="form" [showInDialog]="true" />
    </mat-dialog-content>
    <mat-dialog-actions align="end">
      <button type="button" class="btn quiet" (click)="close()">{{ 'discard' | translate }}</button>
      <button type="button" class="btn primary" [disabled]="isSaving()" (click)="save()">
        {{ 'save' | translate }}
      </button>
    </mat-dialog-actions>
  `,
})
export class PhotoEditDialogComponent {
  private readonly eventLogService = inject(EventLogService);
  private readonly photoService = inject(PhotoService);
  private readonly readBeforeSaving = injectReadBeforeSaving();
  protected readonly data = inject<PhotoEditData>(MAT_DIALOG_DATA);
  private readonly dialogRef = inject<MatDialogRef<PhotoEditDialogComponent, PhotoEdit>>(MatDialogRef);

  protected readonly isSaving = signal(false);
  protected readonly form: PhotoEditForm = formFor(this.data.photo);
  protected readonly close = injectClosing(() => this.form.dirty, this.isSaving);
  /** What the form said when it was opened. */
  private readonly before = this.written();

  protected save(): void {
    if (this.isSaving() || this.form.invalid) {
      return;
    }
    const { photo, groupId } = this.data;
    const written = this.written();
    this.isSaving.set(true);
    this.readBeforeSaving(this.photoService.getPreviewPhoto(photo.id, groupId))
      .pipe(
        map((stored) => ({
          ...photo,
          ...changesOver(mapToConcreteFeedItemForView(stored), this.before, written),
        })),
        switchMap((saved) => this.data.save(saved).pipe(map(() => saved))),
        finalize(() => this.isSaving.set(false)),
      )
      .subscribe({
        next: (saved) => {
          this.log(saved);
          this.dialogRef.close(saved);
        },
        error: failureIsTold,
      });
  }

  private written(): Pick<PhotoEdit, 'text' | 'taggedUsers'> {
    const { text, taggedUserIds } = this.form.getRawValue();
    return {
      text: fromPlainText(text),
      taggedUsers: taggedUserIds.map(({ id, value, imageUrl }) => ({
        id: Number(id),
        firstName: '',
        lastName: '',
        userFullName: value,
        photoUrl: imageUrl ?? '',
      })),
    };
  }

  private log({ id, taggedUsers }: PhotoEdit): void {
    this.eventLogService.log('userend', 'photo_edit', { target: String(id), group_id: this.data.groupId });
    this.eventLogService.log('userend', 'photo_user_tagging', {
      target: { photoId: id, taggedUsers: taggedUsers.map((user) => user.id) },
    });
  }
}

function formFor({ id, text, taggedUsers, isAlbumCoverPhoto }: PhotoEdit): PhotoEditForm {
  const chips = taggedUsers.map((user) => ({ id: user.id, imageUrl: user.photoUrl, value: fullName(user) }));
  return new FormGroup({
    id: new FormControl(id, { nonNullable: true }),
    isAlbumCoverPhoto: new FormControl(isAlbumCoverPhoto, { nonNullable: true }),
    text: new FormControl(toPlainText(text ?? ''), { nonNullable: true }),
    taggedUserIds: new FormControl<AutocompleteOption[]>(chips, { nonNullable: true }),
  });
}
