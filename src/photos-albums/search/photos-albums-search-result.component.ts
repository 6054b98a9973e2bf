import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { PhotoEntityOrigin } from '../../feed/model/photo-entity-origin';
import { toPlainText } from '../../core/helpers/strip-html';
import { FormattedDatePipe } from '../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ScrollTriggerComponent } from '../../shared/lists/scroll-trigger.component';
import { injectLibraryAddress } from '../library-address';
import { albumFeature } from '../store/album-state';
import { AlbumActions } from '../store/album.actions';
import { photoFeature } from '../store/photo-state';
import { PhotoActions } from '../store/photo.actions';
import { PhotosAlbumsHelperService } from '../viewer/photos-albums-helper.service';

/** The albums or the photos that a text was found in. */
@Component({
  selector: 'photos-albums-search-result',
  imports: [FormattedDatePipe, MatIcon, RouterLink, ScrollTriggerComponent, TranslatePipe],
  templateUrl: './photos-albums-search-result.component.html',
  styles: `
    .tile-pic {
      cursor: pointer;
    }
  `,
})
export class PhotosAlbumsSearchResultComponent {
  private readonly store = inject(Store);
  protected readonly helper = inject(PhotosAlbumsHelperService);
  protected readonly library = injectLibraryAddress();

  readonly searchResultType = input.required<PhotoEntityOrigin>();
  readonly searchKey = input.required<string>();
  readonly groupId = input<number>();

  private readonly albums = this.store.selectSignal(albumFeature.selectSearchAlbums);
  private readonly photos = this.store.selectSignal(photoFeature.selectSearchPhotos);
  protected readonly isOfAlbums = computed(() => this.searchResultType() === PhotoEntityOrigin.Albums);
  protected readonly pages = computed(() => (this.isOfAlbums() ? this.albums() : this.photos()));
  protected readonly results = computed(() =>
    this.pages().items.map((entry) => ({ ...entry, text: toPlainText(entry.text) })),
  );

  constructor() {
    effect(() => {
      const search = { text: this.searchKey(), groupId: this.groupId() };
      const action = this.isOfAlbums()
        ? AlbumActions.getSearchedAlbums(search)
        : PhotoActions.getSearchedPhotos(search);
      untracked(() => this.store.dispatch(action));
    });
  }

  protected getMore(): void {
    this.store.dispatch(
      this.isOfAlbums() ? AlbumActions.getMoreSearchedAlbums() : PhotoActions.getMoreSearchedPhotos(),
    );
  }
}
