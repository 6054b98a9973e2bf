import { Component, computed, effect, inject, untracked } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, map } from 'rxjs';
import { MobileService } from '../../core/device/mobile.service';
import { AppConstants } from '../../core/environment/app-constants';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { UsersMenuComponent } from '../../feed/post/chrome/users-menu.component';
import { ItemMenuComponent } from '../../shared/menus/item-menu.component';
import { MobileButtonComponent } from '../../shared/page-layout/mobile-button.component';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { FormattedDatePipe } from '../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../shared/lists/scroll-trigger.component';
import { fullName } from '../../core/member/full-name';
import { namePage } from '../../core/navigation/page-name';
import { PhotoPickerComponent } from '../form/photo-picker.component';
import { injectLibraryAddress } from '../library-address';
import { PhotoWallComponent } from '../photo/photo-wall.component';
import { albumFeature } from '../store/album-state';
import { AlbumActions } from '../store/album.actions';
import { PhotoActions } from '../store/photo.actions';
import { PhotosAlbumsHelperService } from '../viewer/photos-albums-helper.service';
import { AlbumCommandsService } from './album-commands.service';
import { albumMenu } from './album-menu';

/** One album: what it is about, who is in it, and its photos. */
@Component({
  selector: 'album-single-preview',
  imports: [
    FormattedDatePipe,
    ItemMenuComponent,
    MatIcon,
    MobileButtonComponent,
    PageHeadComponent,
    PhotoPickerComponent,
    PhotoWallComponent,
    RouterLink,
    ScrollTriggerComponent,
    TranslatePipe,
    UsersMenuComponent,
  ],
  templateUrl: './album-single-preview.component.html',
  styles: `
    .description {
      white-space: pre-line;
    }
  `,
  host: { class: 'stack' },
})
export class AlbumSinglePreviewComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly commands = inject(AlbumCommandsService);
  private readonly helper = inject(PhotosAlbumsHelperService);
  private readonly group = injectGroupOfPage();
  private readonly albumId = toSignal(
    inject(ActivatedRoute).paramMap.pipe(map((params) => Number(params.get('albumId')))),
    { requireSync: true },
  );

  protected readonly fullName = fullName;
  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly maxPhotoSize = `${AppConstants.maximumPhotosSize / AppConstants.dividerMb}MB`;
  protected readonly library = injectLibraryAddress();
  protected readonly groupId = computed(() => this.group()?.groupId);
  protected readonly album = this.store.selectSignal(albumFeature.selectAlbumForView);
  protected readonly photos = this.store.selectSignal(albumFeature.selectAlbumPhotos);
  protected readonly isAddPhotosEnabled = computed(() => !!this.album()?.canAddPhotos || !!this.album()?.canEdit);
  protected readonly menu = computed(() => {
    const album = this.album();
    return album ? albumMenu(album, this.groupId(), (key) => this.languageService.translate(key)) : [];
  });

  constructor() {
    namePage(() => this.album()?.name);
    effect(() => {
      const [albumId, groupId] = [this.albumId(), this.groupId()];
      untracked(() => this.store.dispatch(AlbumActions.getAlbumForView({ albumId, groupId })));
    });
    inject(Actions)
      .pipe(
        ofType(AlbumActions.deleteAlbumSuccessfully, AlbumActions.removeAlbumFromGroupSuccessfully),
        // Another album may be on show by then.
        filter(({ id }) => id === this.albumId()),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.router.navigateByUrl(this.library()));
  }

  protected getMore(): void {
    this.store.dispatch(AlbumActions.getMoreAlbumPhotos());
  }

  protected run(key: string): void {
    void this.commands.run(key, this.albumId(), this.library(), !!this.groupId());
  }

  protected upload(files: readonly File[]): void {
    this.store.dispatch(PhotoActions.uploadPhotos({ files }));
    void this.router.navigate([this.library(), 'albums', this.albumId(), 'upload']);
  }

  protected openImageDialog(index: number): void {
    this.eventLogService.log('userend', 'photos_view', { target: String(this.photos().items[index]!.id) });
    this.helper.openAlbum(index, this.albumId(), this.groupId());
  }
}
