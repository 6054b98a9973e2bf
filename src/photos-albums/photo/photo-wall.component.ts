import { Component, input, output } from '@angular/core';
import type { FeedPhoto } from '../../feed/model/feed-item';
import type { Selection } from '../../shared/tables/selection';
import { PhotoComponent } from './photo.component';

/** Photos side by side, each row as wide as the page. */
@Component({
  selector: 'photo-wall',
  imports: [PhotoComponent],
  template: `
    @for (photo of photos(); track photo.id) {
      <photo
        [albumId]="albumId()"
        [groupId]="groupId()"
        [index]="$index"
        [isTicked]="selection()?.has(photo) ?? false"
        [photo]="photo"
        [selectable]="!!selection()"
        (imageChecked)="selection()?.toggle(photo)"
        (imageClicked)="imageClicked.emit($index)"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--s-1);
    }

    /* The last row is not stretched. */
    :host::after {
      content: '';
      flex: 999999999;
    }
  `,
  host: { role: 'list' },
})
export class PhotoWallComponent {
  readonly photos = input.required<readonly FeedPhoto[]>();
  readonly groupId = input<number>();
  readonly albumId = input<number>();
  /** Without one photos cannot be ticked. */
  readonly selection = input<Selection<FeedPhoto, number>>();
  /** The position of the photo. */
  readonly imageClicked = output<number>();
}
