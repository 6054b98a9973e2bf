import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { finalize, type Observable, of, switchMap, tap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { SaveBarComponent } from '../../shared/form-field/save-bar.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { injectLibraryAddress } from '../library-address';
import type { PhotoWrite } from '../model/library-write';
import { PhotoService } from '../services/photo.service';
import { photoFeature } from '../store/photo-state';
import { PhotoActions } from '../store/photo.actions';
import { PhotoCardsComponent } from './photo-cards.component';
import { PhotoDrafts } from './photo-drafts';

/** Uploads photos with what members write about them, into an album when its address names one. */
@Component({
  selector: 'photos-create',
  imports: [MatIcon, PhotoCardsComponent, ReactiveFormsModule, RouterLink, SaveBarComponent, TranslatePipe],
  templateUrl: './photos-create.component.html',
  host: { class: 'stack' },
})
export class PhotosCreateComponent {
  private readonly photoService = inject(PhotoService);
  private readonly eventLogService = inject(EventLogService);
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly group = injectGroupOfPage();
  private readonly albumId = Number(inject(ActivatedRoute).snapshot.paramMap.get('albumId')) || 0;
  /** Photos that have arrived while the album did not take them yet: they are not sent again. */
  private createdIds: readonly number[] = [];

  protected readonly library = injectLibraryAddress();
  protected readonly groupId = computed(() => this.group()?.groupId);
  protected readonly photos = new PhotoDrafts();
  protected readonly isUpload = signal(false);

  constructor() {
    protectChanges(() => this.photos.forms.dirty);
    const chosen = this.store.selectSignal(photoFeature.selectCreatePhotos)();
    if (chosen.length) {
      this.photos.add(chosen);
      this.store.dispatch(PhotoActions.uploadPhotos({ files: [] }));
    }
  }

  protected publish(): void {
    this.isUpload.set(true);
    this.upload()
      .pipe(
        switchMap((ids) =>
          this.albumId ? this.photoService.addPhotosToAlbums(ids, [this.albumId], this.groupId()) : of(true),
        ),
        finalize(() => this.isUpload.set(false)),
      )
      .subscribe({ next: () => this.leave(), error: failureIsTold });
  }

  private upload(): Observable<readonly number[]> {
    if (this.createdIds.length) {
      return of(this.createdIds);
    }
    const photos = this.photos.written().map(({ id, text, taggedUserIds, isLegalDimensions }): PhotoWrite => ({
      id,
      text,
      taggedUserIds,
      isLegalDimensions,
    }));
    for (const { taggedUserIds } of photos) {
      const target = { photoId: 0, taggedUsers: [taggedUserIds] };
      this.eventLogService.log('userend', 'photo_user_tagging', { target });
    }
    return this.photoService
      .createPhotos(photos, this.photos.files(), this.groupId())
      .pipe(tap((ids) => (this.createdIds = ids)));
  }

  private leave(): void {
    this.photos.forms.markAsPristine();
    // The member may have gone on meanwhile.
    if (!this.destroyRef.destroyed) {
      void (this.albumId
        ? this.router.navigate(['/photos-albums/albums', this.albumId])
        : this.router.navigate([this.library()], { queryParams: { tab: 'photos' } }));
    }
  }
}
