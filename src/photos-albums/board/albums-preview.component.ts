import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../shared/lists/scroll-trigger.component';
import { AlbumCommandsService } from '../album/album-commands.service';
import { PhotoPickerComponent } from '../form/photo-picker.component';
import { injectLibraryAddress } from '../library-address';
import { AlbumsBoardFilter } from '../model/board-filters';
import { injectCanCreateAlbum } from '../services/library-rights';
import { albumFeature } from '../store/album-state';
import { AlbumActions } from '../store/album.actions';
import { PhotoActions } from '../store/photo.actions';
import { AlbumCardPreviewComponent } from './album-card-preview.component';
import { BoardFilterComponent, type BoardPart } from './board-filter.component';
import { injectMenuVisit } from './menu-visit';

const parts: readonly BoardPart<AlbumsBoardFilter>[] = [
  { filter: AlbumsBoardFilter.All, key: 'all' },
  { filter: AlbumsBoardFilter.YourAlbums, key: 'yourAlbums' },
  { filter: AlbumsBoardFilter.YourGroups, key: 'yourGroups' },
];

/** The albums of the portal or of a group. A new one begins with its photos. */
@Component({
  selector: 'albums-preview',
  imports: [
    AlbumCardPreviewComponent,
    BoardFilterComponent,
    MatIcon,
    PhotoPickerComponent,
    ScrollTriggerComponent,
    TranslatePipe,
  ],
  templateUrl: './albums-preview.component.html',
  styleUrl: './albums-preview.component.scss',
  host: { class: 'stack' },
})
export class AlbumsPreviewComponent {
  private readonly store = inject(Store);
  private readonly router = inject(Router);

  readonly groupId = input<number>();

  protected readonly commands = inject(AlbumCommandsService);
  protected readonly library = injectLibraryAddress();
  protected readonly canCreateAlbum = injectCanCreateAlbum();
  protected readonly albums = this.store.selectSignal(albumFeature.selectAlbums);
  protected readonly currentPageType = this.store.selectSignal(albumFeature.selectFilter);
  private readonly displayFilters = this.store.selectSignal(albumFeature.selectDisplayFilters);
  /** Inside one group there are no others to choose. */
  protected readonly availablePageTypes = computed(() =>
    parts.filter(
      ({ filter }) =>
        this.displayFilters()?.includes(filter) && !(this.groupId() && filter === AlbumsBoardFilter.YourGroups),
    ),
  );

  constructor() {
    const menuVisit = injectMenuVisit();
    effect(() => {
      this.groupId();
      menuVisit();
      untracked(() => this.show(AlbumsBoardFilter.All));
    });
  }

  protected show(filter: AlbumsBoardFilter): void {
    this.store.dispatch(AlbumActions.getAlbums({ filter, groupId: this.groupId() }));
  }

  protected getMore(): void {
    this.store.dispatch(AlbumActions.getMoreAlbums());
  }

  protected create(files: readonly File[]): void {
    this.store.dispatch(PhotoActions.uploadPhotos({ files }));
    void this.router.navigate([this.library(), 'albums', 'create']);
  }
}
