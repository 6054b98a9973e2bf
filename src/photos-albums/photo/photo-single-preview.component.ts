import { Component, computed, inject } from '@angular/core';
import { rxResource, takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { filter, map, tap } from 'rxjs';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { FeedItemsService } from '../../feed/items/feed-items.service';
import { mapToConcreteFeedItemForView } from '../../feed/model/feed-item';
import { PhotoEntityOrigin } from '../../feed/model/photo-entity-origin';
import { FeedItemPostComponent } from '../../feed/post/feed-item-post.component';
import { AwaitedComponent } from '../../shared/widgets/awaited.component';
import { PhotoService } from '../services/photo.service';
import { PhotoActions } from '../store/photo.actions';
import { PhotosAlbumsHelperService } from '../viewer/photos-albums-helper.service';

/** One photo as a post, with what members say about it. */
@Component({
  selector: 'photo-single-preview',
  imports: [AwaitedComponent, FeedItemPostComponent],
  template: `
    @if (post(); as post) {
      <feed-item-post [feedItem]="post" [groupId]="groupId()" [photoSource]="source()" [shouldHideMenuOptions]="true" />
    } @else {
      <zn-awaited class="card" [of]="photo" />
    }
  `,
  host: { class: 'stack narrow' },
})
export class PhotoSinglePreviewComponent {
  private readonly router = inject(Router);
  private readonly photoService = inject(PhotoService);
  private readonly feedItems = inject(FeedItemsService);
  private readonly helper = inject(PhotosAlbumsHelperService);
  private readonly group = injectGroupOfPage();
  /** The next notification may be about another photo. */
  private readonly photoId = toSignal(
    inject(ActivatedRoute).paramMap.pipe(map((params) => Number(params.get('photoId')))),
    { requireSync: true },
  );

  protected readonly groupId = computed(() => this.group()?.groupId);
  protected readonly source = computed(() =>
    this.helper.onePhoto(PhotoEntityOrigin.Photos, this.photoId(), this.groupId()),
  );
  protected readonly photo = rxResource({
    params: () => ({ photoId: this.photoId(), groupId: this.groupId() }),
    stream: ({ params: { photoId, groupId } }) =>
      this.photoService.getPreviewPhoto(photoId, groupId).pipe(
        tap((photo) => {
          if (photo) {
            this.feedItems.hold(mapToConcreteFeedItemForView(photo));
          } else {
            void this.router.navigateByUrl('/feed');
          }
        }),
      ),
  });
  protected readonly post = computed(() => {
    const photo = this.photo.hasValue() ? this.photo.value() : null;
    const item = photo && this.feedItems.item(photo);
    return item && { ...item, basicPhotos: [{ id: photo.id, image: photo.image }], totalPhotosCount: 1 };
  });

  constructor() {
    inject(Actions)
      .pipe(
        ofType(PhotoActions.deletePhotosSuccessfully),
        map(({ photoIds }) => photoIds),
        filter((ids) => ids.includes(this.photoId())),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.router.navigateByUrl('/photos-albums'));
  }
}
