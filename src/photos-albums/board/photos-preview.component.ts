import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { rxResource, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { type MatMenu, MatMenuTrigger } from '@angular/material/menu';
import { Router } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { MobileService } from '../../core/device/mobile.service';
import { NoticesService } from '../../core/feedback/notices.service';
import { orElse } from '../../core/helpers/or-else';
import { LanguageService } from '../../core/translations/language.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import type { FeedPhoto } from '../../feed/model/feed-item';
import { FeedService } from '../../feed/services/feed.service';
import { injectAsk } from '../../shared/dialogs/ready-made/ask';
import { CheckboxMenuComponent } from '../../shared/menus/checkbox-menu.component';
import type { MenuItem } from '../../shared/menus/menu-item';
import { MobileButtonComponent } from '../../shared/page-layout/mobile-button.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../shared/lists/scroll-trigger.component';
import { BulkActionsComponent } from '../../shared/tables/bulk-actions.component';
import { Selection } from '../../shared/tables/selection';
import { PhotoPickerComponent } from '../form/photo-picker.component';
import { injectLibraryAddress } from '../library-address';
import { PhotosBoardFilter } from '../model/board-filters';
import { PhotoWallComponent } from '../photo/photo-wall.component';
import { injectCanCreateAlbum } from '../services/library-rights';
import { photoFeature } from '../store/photo-state';
import { PhotoActions } from '../store/photo.actions';
import { PhotosAlbumsHelperService } from '../viewer/photos-albums-helper.service';
import { BoardFilterComponent, type BoardPart } from './board-filter.component';
import { injectMenuVisit } from './menu-visit';
import { namesInShort } from './names-in-short';

const parts: readonly BoardPart<PhotosBoardFilter>[] = [
  { filter: PhotosBoardFilter.All, key: 'all' },
  { filter: PhotosBoardFilter.YourPhotos, key: 'yourPhotos' },
  { filter: PhotosBoardFilter.PhotosOfYou, key: 'photosOfYou' },
  { filter: PhotosBoardFilter.YourGroups, key: 'yourGroups' },
];

/** The photos of the portal or of a group, to look at, and to delete or put into albums together. */
@Component({
  selector: 'photos-preview',
  imports: [
    BoardFilterComponent,
    BulkActionsComponent,
    CheckboxMenuComponent,
    MatIcon,
    MatMenuTrigger,
    MobileButtonComponent,
    PhotoPickerComponent,
    PhotoWallComponent,
    ScrollTriggerComponent,
    TranslatePipe,
  ],
  templateUrl: './photos-preview.component.html',
  host: { class: 'stack' },
})
export class PhotosPreviewComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);
  private readonly languageService = inject(LanguageService);
  private readonly eventLogService = inject(EventLogService);
  private readonly notices = inject(NoticesService);
  private readonly feedService = inject(FeedService);
  private readonly helper = inject(PhotosAlbumsHelperService);
  private readonly library = injectLibraryAddress();
  private readonly ask = injectAsk();

  readonly groupId = input<number>();

  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly canCreateAlbum = injectCanCreateAlbum();
  protected readonly photos = this.store.selectSignal(photoFeature.selectPhotos);
  protected readonly currentPageType = this.store.selectSignal(photoFeature.selectFilter);
  private readonly displayFilters = this.store.selectSignal(photoFeature.selectDisplayFilters);
  /** Inside one group there are no others to choose. */
  protected readonly availablePageTypes = computed(() =>
    parts.filter(
      ({ filter }) =>
        this.displayFilters()?.includes(filter) && !(this.groupId() && filter === PhotosBoardFilter.YourGroups),
    ),
  );
  protected readonly selection = new Selection<FeedPhoto, number>({
    rows: () => this.photos().items,
    idOf: ({ id }) => id,
    query: () => `${this.groupId()} ${this.currentPageType()}`,
  });

  private readonly allowedAlbums = rxResource({
    params: () => ({ groupId: this.groupId() }),
    stream: ({ params: { groupId } }) => this.feedService.getAllowedAlbumsList(groupId).pipe(orElse([])),
    defaultValue: [],
  });
  protected readonly albumsMenu = signal<MatMenu | null>(null);
  protected readonly albumItems = computed<MenuItem[][]>(() => [
    [{ key: 'done', title: this.languageService.translate('done') }],
    this.allowedAlbums.value().map(({ id, name }) => ({
      key: String(id),
      title: name,
      materialIconName: 'checkbox',
    })),
  ]);

  constructor() {
    const menuVisit = injectMenuVisit();
    effect(() => {
      this.groupId();
      menuVisit();
      untracked(() => this.show(PhotosBoardFilter.All));
    });
    const actions$ = inject(Actions);
    actions$.pipe(ofType(PhotoActions.addPhotosToAlbumsSuccessfully), takeUntilDestroyed()).subscribe(() => {
      this.selection.clear();
      this.notices.tell('PhotoAddedToAlbumsSuccessfully');
    });
    actions$
      .pipe(ofType(PhotoActions.deletePhotosSuccessfully), takeUntilDestroyed())
      .subscribe(({ photoIds, keptIds }) => {
        this.finishDeletion(photoIds, keptIds);
      });
  }

  protected show(filter: PhotosBoardFilter): void {
    this.store.dispatch(PhotoActions.getPhotos({ filter, groupId: this.groupId() }));
  }

  protected getMore(): void {
    this.store.dispatch(PhotoActions.getMorePhotos());
  }

  protected upload(files: readonly File[]): void {
    this.store.dispatch(PhotoActions.uploadPhotos({ files }));
    void this.router.navigate([this.library(), 'photos', 'create']);
  }

  protected open(index: number): void {
    this.eventLogService.log('userend', 'photos_view', { target: String(this.photos().items[index]!.id) });
    this.helper.openBoard(index, this.currentPageType(), this.groupId());
  }

  protected async addToAlbums(keys: readonly string[]): Promise<void> {
    const albums = this.allowedAlbums.value().filter(({ id }) => keys.includes(String(id)));
    if (albums.length === 0) {
      return;
    }
    const translate = (key: string) => this.languageService.translate(key);
    const names = albums.map(({ name }) => name);
    const isSure = await this.ask({
      dialogContent: translate('areYouSureYouWantAddPhotosToAlbums')
        .replace('#photosCount', String(albums.length))
        .replace('#albumName', () => namesInShort(names, translate)),
      approveButtonTextKey: 'confirm',
    });
    if (isSure) {
      const albumIds = albums.map(({ id }) => id);
      this.store.dispatch(PhotoActions.addPhotosToAlbums({ photoIds: this.selection.ids(), albumIds }));
    }
  }

  protected async deleteChosen(): Promise<void> {
    const photoIds = this.selection.ids();
    const translate = (key: string) => this.languageService.translate(key);
    const isSure = await this.ask({
      // The text for one photo comes without its question mark.
      dialogContent:
        photoIds.length === 1
          ? `${translate('areYouSureYouWantToDeleteThisPhoto')}?`
          : translate('areYouSureYouWantToDeleteThesePhotos'),
      approveButtonTextKey: 'delete',
      isWarning: true,
    });
    if (isSure) {
      this.store.dispatch(PhotoActions.deletePhotos({ photoIds }));
    }
  }

  /** The photos of others stay, and stay chosen. What the viewer deleted, it has told itself. */
  private finishDeletion(photoIds: readonly number[], keptIds?: readonly number[]): void {
    this.selection.forget(photoIds);
    if (keptIds) {
      photoIds.forEach((id) => this.eventLogService.log('userend', 'photo_delete', { target: String(id) }));
      const keptKey = photoIds.length ? 'PhotosHaveBeenPartiallyDeleted' : 'onlyOwnPhotosCanBeDeleted';
      this.notices.tell(keptIds.length ? keptKey : 'Deleted');
    }
  }
}
