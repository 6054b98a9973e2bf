import { Component, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { AlbumPhotoCardEditComponent } from '../../photos-albums/photo-card/album-photo-card-edit.component';
import type { PhotoEditForm } from '../../photos-albums/photo-card/photo-edit-form';
import { DialogComponent } from '../../shared/dialogs/dialog.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { AutocompleteOption } from '../../shared/user-picker/autocomplete-option';
import { CommentComponent } from '../comments/comment.component';
import type { FeedActionType } from '../model/feed-enums';
import { fullName } from '../model/feed-user';
import type { PhotoEdit } from '../model/photo-edit';
import { CommentActionService, type CommentActionPayload } from '../services/comment-action.service';
import { PhotoActionService, type PhotoActionPayload } from '../services/photo-action.service';

/** Edits a comment, or a photo's description and tags. One per page; it opens on the requests of the buses. */
@Component({
  selector: 'dialog-edit',
  imports: [AlbumPhotoCardEditComponent, CommentComponent, DialogComponent, TranslatePipe],
  templateUrl: './dialog-edit.component.html',
})
export class DialogEditComponent {
  private readonly photoActionService = inject(PhotoActionService);
  private readonly eventLogService = inject(EventLogService);

  /** The group whose page this is; none in the portal. */
  readonly externalId = input<number>();

  protected readonly comment = signal<CommentActionPayload | null>(null);
  protected readonly photo = signal<PhotoActionPayload<FeedActionType.EditRequest> | null>(null);
  protected readonly photoForm = signal<PhotoEditForm | null>(null);
  protected readonly isSaving = signal(false);

  constructor() {
    inject(CommentActionService)
      .getEditRequestParamsAction()
      .pipe(takeUntilDestroyed())
      .subscribe((request) => this.comment.set(request));
    this.photoActionService
      .getEditRequestParamsAction()
      .pipe(takeUntilDestroyed())
      .subscribe((request) => this.editPhoto(request));
    // The photo's owner saves it; until then what was written stays here.
    this.photoActionService
      .getEditAction()
      .pipe(takeUntilDestroyed())
      .subscribe(({ isSaved, photoEdit }) => {
        if (photoEdit.id !== this.photo()?.photoEdit.id) {
          return;
        }
        if (isSaved) {
          this.triggerClose();
        } else if (isSaved === false) {
          this.isSaving.set(false);
        }
      });
  }

  protected onSavePhotoChanges(): void {
    if (this.isSaving()) {
      return;
    }
    const request = this.photo()!;
    const { text, taggedUserIds } = this.photoForm()!.getRawValue();
    const photoEdit: PhotoEdit = {
      ...request.photoEdit,
      text,
      taggedUsers: taggedUserIds.map(({ id, value, imageUrl }) => ({
        id: Number(id),
        firstName: '',
        lastName: '',
        userFullName: value,
        photoUrl: imageUrl ?? '',
      })),
    };
    this.isSaving.set(true);
    this.photoActionService.notifyEditAction({ ...request, photoEdit });
    this.eventLogService.log('userend', 'photo_edit', { target: String(photoEdit.id), group_id: this.externalId() });
    this.eventLogService.log('userend', 'photo_user_tagging', {
      target: { photoId: photoEdit.id, taggedUsers: photoEdit.taggedUsers.map(({ id }) => id) },
    });
  }

  protected triggerClose(): void {
    this.comment.set(null);
    this.photo.set(null);
    this.isSaving.set(false);
  }

  private editPhoto(request: PhotoActionPayload<FeedActionType.EditRequest>): void {
    const { id, text, taggedUsers, isAlbumCoverPhoto } = request.photoEdit;
    const chips = taggedUsers.map((user) => ({ id: user.id, imageUrl: user.photoUrl, value: fullName(user) }));
    this.photoForm.set(
      new FormGroup({
        id: new FormControl(id, { nonNullable: true }),
        isAlbumCoverPhoto: new FormControl(isAlbumCoverPhoto, { nonNullable: true }),
        text: new FormControl(text ?? '', { nonNullable: true }),
        taggedUserIds: new FormControl<AutocompleteOption[]>(chips, { nonNullable: true }),
      }),
    );
    this.photo.set(request);
  }
}
