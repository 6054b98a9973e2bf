import { Component, computed, inject, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { concatMap, finalize, forkJoin, type Observable, of, tap } from 'rxjs';
import { failureIsTold } from '../../core/feedback/failure-is-told';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { injectHasGoneOn } from '../../core/navigation/has-gone-on';
import { injectLeadOn } from '../../core/navigation/lead-on';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { FeedService } from '../../feed/services/feed.service';
import { SaveBarComponent } from '../../shared/form-field/save-bar.component';
import { SendingDirective } from '../../shared/form-field/sending.directive';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { protectChanges } from '../../shared/unsaved-changes/protect-changes';
import { injectLibraryAddress } from '../library-address';
import { PhotoService } from '../services/photo.service';
import { photoFeature } from '../store/photo-state';
import { PhotoActions } from '../store/photo.actions';
import { PhotoCardsComponent } from './photo-cards.component';
import { PhotoDrafts } from './photo-drafts';
import { UploadProgressComponent } from './upload-progress.component';

/** Uploads photos with what members write about them, into an album when its address names one. */
@Component({
  selector: 'photos-create',
  imports: [
    MatIcon,
    PageHeadComponent,
    PhotoCardsComponent,
    ReactiveFormsModule,
    RouterLink,
    SaveBarComponent,
    SendingDirective,
    TranslatePipe,
    UploadProgressComponent,
  ],
  templateUrl: './photos-create.component.html',
  host: { class: 'stack' },
})
export class PhotosCreateComponent {
  private readonly photoService = inject(PhotoService);
  private readonly feedService = inject(FeedService);
  private readonly eventLogService = inject(EventLogService);
  private readonly languageService = inject(LanguageService);
  private readonly znErrorsService = inject(ZnErrorsService);
  private readonly store = inject(Store);
  private readonly hasGoneOn = injectHasGoneOn();
  private readonly leadOn = injectLeadOn();
  private readonly group = injectGroupOfPage();
  /** 0 for photos of no album. */
  private readonly albumId = Number(inject(ActivatedRoute).snapshot.paramMap.get('albumId'));

  protected readonly library = injectLibraryAddress();
  protected readonly groupId = computed(() => this.group()?.groupId);
  protected readonly photos = new PhotoDrafts();
  /** In percent; null while nothing is on its way. */
  protected readonly progress = signal<number | null>(null);

  constructor() {
    protectChanges(() => this.photos.forms.dirty);
    const chosen = this.store.selectSignal(photoFeature.selectCreatePhotos)();
    if (chosen.length) {
      this.photos.add(chosen);
      this.store.dispatch(PhotoActions.uploadPhotos({ files: [] }));
    }
  }

  /** Photos may have arrived while their album did not take them. The next try goes on from there. */
  protected publish(): void {
    this.progress.set(0);
    this.saveChanges()
      .pipe(
        concatMap(() => this.upload()),
        concatMap(() => this.addToAlbum()),
        finalize(() => this.progress.set(null)),
      )
      .subscribe({ next: () => this.finish(), error: failureIsTold });
  }

  /** What has changed of photos that have arrived already. */
  private saveChanges(): Observable<unknown> {
    const groupId = this.groupId();
    const { deletedPhotoIds } = this.photos;
    const requests = this.photos
      .written()
      .filter(({ id }, index) => id && this.photos.list()[index]!.form.dirty)
      .map(({ id, text, taggedUserIds }) =>
        this.feedService.updatePhoto(
          { id, text, taggedUsers: taggedUserIds.map((userId) => ({ id: userId })) },
          groupId,
        ),
      );
    if (deletedPhotoIds.length) {
      // The back end does not know them any more when the next try comes.
      const forget = () => deletedPhotoIds.splice(0);
      requests.push(this.photoService.deletePhotos([...deletedPhotoIds], groupId).pipe(tap(forget)));
    }
    return requests.length ? forkJoin(requests) : of(true);
  }

  private upload(): Observable<unknown> {
    const photos = this.photos
      .written()
      .filter(({ id }) => !id)
      .map(({ id, text, taggedUserIds, isLegalDimensions }) => ({ id, text, taggedUserIds, isLegalDimensions }));
    if (photos.length === 0) {
      return of(true);
    }
    for (const { taggedUserIds } of photos) {
      const target = { photoId: 0, taggedUsers: [taggedUserIds] };
      this.eventLogService.log('userend', 'photo_user_tagging', { target });
    }
    return this.photoService
      .createPhotos(photos, this.photos.files(), (percent) => this.progress.set(percent), this.groupId())
      .pipe(tap((ids) => this.photos.keepStored(ids)));
  }

  private addToAlbum(): Observable<unknown> {
    const ids = this.photos.list().flatMap(({ photo }) => photo.id || []);
    return this.albumId ? this.photoService.addPhotosToAlbums(ids, [this.albumId], this.groupId()) : of(true);
  }

  private finish(): void {
    if (this.photos.files().length) {
      this.znErrorsService.notifyGenericError(this.languageService.translate('ErrorMessageGenericError'));
      return;
    }
    this.photos.forms.markAsPristine();
    if (!this.hasGoneOn()) {
      void this.leadOn(this.albumId ? `/photos-albums/albums/${this.albumId}` : `${this.library()}?tab=photos`);
    }
  }
}
