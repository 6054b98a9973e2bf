import { Component, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { injectGroupOfPage } from '../core/groups/group-data';
import { keepChoice } from '../core/navigation/keep-choice';
import { PhotoEntityOrigin } from '../feed/model/photo-entity-origin';
import { PageHeadComponent } from '../shared/page-layout/page-head.component';
import { TabBarDirective } from '../shared/page-layout/tab-bar.directive';
import { TranslatePipe } from '../shared/pipes/translate.pipe';
import { SearchComponent } from '../shared/lists/search.component';
import { AlbumsPreviewComponent } from './board/albums-preview.component';
import { PhotosPreviewComponent } from './board/photos-preview.component';
import { PhotosAlbumsSearchResultComponent } from './search/photos-albums-search-result.component';
import { injectCanCreateAlbum } from './services/library-rights';
import { albumFeature } from './store/album-state';

/** The albums and photos of the portal or of a group, each behind a tab, with a search over them. */
@Component({
  selector: 'photos-albums',
  imports: [
    AlbumsPreviewComponent,
    PageHeadComponent,
    PhotosAlbumsSearchResultComponent,
    PhotosPreviewComponent,
    RouterLink,
    SearchComponent,
    TabBarDirective,
    TranslatePipe,
  ],
  templateUrl: './photos-albums.component.html',
  host: { class: 'stack' },
})
export class PhotosAlbumsComponent {
  private readonly group = injectGroupOfPage();
  private readonly query = toSignal(inject(ActivatedRoute).queryParamMap);
  private readonly canCreateAlbum = injectCanCreateAlbum();
  private readonly albumState = inject(Store).selectSignal(albumFeature.selectAlbumState);

  protected readonly Tab = PhotoEntityOrigin;
  protected readonly tabs = [
    { tab: PhotoEntityOrigin.Albums, key: 'albumsCapital', name: 'albums' },
    { tab: PhotoEntityOrigin.Photos, key: 'photos', name: 'photos' },
  ];
  protected readonly groupId = computed(() => this.group()?.groupId);
  /** Whoever finds no albums and cannot make one begins with the photos. */
  protected readonly currentTab = computed(() => {
    const chosen = this.tabs.find(({ name }) => name === this.query()?.get('tab'));
    const { displayFilters, groupId } = this.albumState();
    const hasNoAlbums = groupId === this.groupId() && displayFilters?.length === 0 && !this.canCreateAlbum();
    return chosen?.tab ?? (hasNoAlbums ? PhotoEntityOrigin.Photos : PhotoEntityOrigin.Albums);
  });
  protected readonly searchText = keepChoice(
    'searchText',
    linkedSignal({ source: this.currentTab, computation: () => '' }),
  );
}
