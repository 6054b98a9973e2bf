import { Component, computed, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { LanguageService } from '../../core/translations/language.service';
import { AlbumPhotoCardEditComponent } from '../../feed/photo-card/album-photo-card-edit.component';
import type { PhotoValidation } from '../../feed/photo-card/photo-edit-form';
import { injectTellAdded } from '../../shared/files/tell-added';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { PhotoDrafts } from './photo-drafts';
import { PhotoPickerComponent } from './photo-picker.component';
import { photoSize } from './photo-size';

/** Photos that are being uploaded or edited, a card for each, and the place to add more. */
@Component({
  selector: 'photo-cards',
  imports: [AlbumPhotoCardEditComponent, MatIcon, PhotoPickerComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    @let photos = drafts();
    <photo-picker #picker [held]="photos.files()" (picked)="photos.add($event); tellAdded($event)" />
    <button
      type="button"
      class="drop-zone"
      id="addMorePhotos"
      (click)="picker.open()"
      (dragover)="$event.preventDefault()"
      (drop)="drop($event, picker)"
    >
      <mat-icon class="i">add_photo_alternate</mat-icon>
      <span class="strong">{{ 'addPhotos' | translate }}</span>
      <span class="small">{{ 'photoLimitInfo' | translate }}</span>
    </button>
    <!-- The form marks the card whose photo is wrong, and the save bar leads there. -->
    @for (draft of photos.list(); track draft.form) {
      <album-photo-card-edit
        class="card"
        [canRotate]="!draft.photo.id"
        [formGroup]="draft.form"
        [groupId]="groupId()"
        [isPhotoAdd]="isPhotoAdd()"
        [photo]="draft.photo"
        [photoEditForm]="draft.form"
        [photoListId]="$index"
        [photoValidation]="photoValidation()"
        (notifyAlbumCoverPhotoChanged)="photos.chooseCover($event)"
        (notifyPhotoRotate)="photos.replace($index, $event)"
        (notifyRemovePhoto)="photos.remove($event)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(min(100%, 240px), 1fr));
      gap: var(--gap);
    }

    .drop-zone {
      align-content: center;
      align-self: start;
      min-block-size: 200px;
      cursor: pointer;

      &:hover {
        border-color: var(--primary-ink);
        background: var(--primary-soft);
      }
    }
  `,
})
export class PhotoCardsComponent {
  private readonly languageService = inject(LanguageService);
  protected readonly tellAdded = injectTellAdded();

  readonly drafts = input.required<PhotoDrafts>();
  /** The group whose members may be tagged. */
  readonly groupId = input<number>();
  /** Loose photos have no cover among them. */
  readonly isPhotoAdd = input(false);

  protected readonly photoValidation = computed<PhotoValidation>(() => ({
    ...photoSize,
    errorMessage: this.languageService.translate('rotatePhotoDimensionError'),
  }));

  protected drop(event: DragEvent, picker: PhotoPickerComponent): void {
    event.preventDefault();
    void picker.take([...(event.dataTransfer?.files ?? [])]);
  }
}
