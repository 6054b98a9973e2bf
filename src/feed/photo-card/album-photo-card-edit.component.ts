import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { FileHelper } from '../../core/files/file-helper';
import { hold } from '../../core/saving/hold';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { AutoCompleteUserFilters } from '../../shared/user-picker/auto-complete-user-filters';
import { AutocompleteActionType } from '../../shared/user-picker/autocomplete-action-type';
import { AutocompleteChipsExtendedComponent } from '../../shared/user-picker/autocomplete-chips-extended.component';
import { GroupTaggableUsersType } from '../../shared/user-picker/group-taggable-users-type';
import { SearchableUsersService } from '../../shared/user-picker/searchable-users.service';
import type { EditablePhoto, PhotoEditForm, PhotoValidation } from './photo-edit-form';

/** One photo in editing: its description and who is on it, and outside dialogs also the picture itself. */
@Component({
  selector: 'album-photo-card-edit',
  imports: [AutocompleteChipsExtendedComponent, MatIcon, ReactiveFormsModule, TranslatePipe],
  templateUrl: './album-photo-card-edit.component.html',
  styleUrl: './album-photo-card-edit.component.scss',
  host: { class: 'stack' },
})
export class AlbumPhotoCardEditComponent {
  private readonly eventLogService = inject(EventLogService);

  /** The group whose members may be tagged. */
  readonly groupId = input<number | null>();
  readonly photo = input<EditablePhoto>();
  /** Position in the page's list; every event names it. */
  readonly photoListId = input(0);
  readonly photoEditForm = input.required<PhotoEditForm>();
  readonly showInDialog = input(false);
  readonly isPhotoAdd = input(false);
  readonly canRotate = input(true);
  readonly photoValidation = input<PhotoValidation>();
  readonly notifyRemovePhoto = output<number>();
  readonly notifyAlbumCoverPhotoChanged = output<number>();
  readonly notifyPhotoRotate = output<EditablePhoto>();

  protected readonly typeDescriptionLengthLimit = 4000;
  protected readonly searchableUsersService = inject(SearchableUsersService);
  protected readonly shownPhoto = linkedSignal(() => this.photo());
  protected readonly isLegalDimensions = signal(true);
  protected readonly filters = computed<AutoCompleteUserFilters>(() => ({
    autocompleteActionType: AutocompleteActionType.Album,
    groupTaggableUsersType: GroupTaggableUsersType.UsersForPhoto,
    groupId: this.groupId() || null,
  }));
  private lastTurn = Promise.resolve();

  protected onRemovePhoto(): void {
    this.eventLogService.log('userend', 'photo_delete', { target: String(this.photoListId()) });
    this.notifyRemovePhoto.emit(this.photoListId());
  }

  protected updateAlbumCoverPhoto(): void {
    this.photoEditForm().controls.isAlbumCoverPhoto.setValue(true);
    this.notifyAlbumCoverPhotoChanged.emit(this.photoListId());
  }

  /** One turn after the other. Nothing is saved before the last. */
  protected onRotatePhoto(): void {
    const letGo = hold(this.photoEditForm());
    const turn = () => this.rotate();
    this.lastTurn = this.lastTurn.then(turn, turn).finally(letGo);
  }

  /** A quarter clockwise, from how it lies now. */
  private async rotate(): Promise<void> {
    const shown = this.shownPhoto();
    if (!shown?.image || !shown.photo) {
      return;
    }
    const { file, url } = await FileHelper.rotateImage(90, shown.photo.originalUrl, shown.image);
    const { minHeight, minWidth } = this.photoValidation() ?? {};
    const isLegal = await FileHelper.checkImageDimensions(file, minHeight, minWidth);
    const rotated = { ...shown, image: file, photo: { ...shown.photo, originalUrl: url } };
    this.isLegalDimensions.set(isLegal);
    this.photoEditForm().controls.isLegalDimensions?.setValue(isLegal);
    this.shownPhoto.set(rotated);
    this.notifyPhotoRotate.emit(rotated);
  }
}
