import { Component, computed, inject, input, output, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { AttachmentFileType } from '../../feed/model/feed-enums';
import type { FeedPhoto } from '../../feed/model/feed-item';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** A photo or video on a wall. It keeps its shape, and shares the row with its neighbours. */
@Component({
  selector: 'photo',
  imports: [MatIcon, TranslatePipe],
  templateUrl: './photo.component.html',
  styleUrl: './photo.component.scss',
  host: { role: 'listitem', '[class.ticked]': 'isTicked()', '[style.--ratio]': 'ratio() ?? 1' },
})
export class PhotoComponent {
  private readonly eventLogService = inject(EventLogService);

  readonly photo = input.required<FeedPhoto>();
  /** Position on the wall, from 0. */
  readonly index = input(0);
  readonly selectable = input(false);
  readonly isTicked = input(false);
  readonly groupId = input<number>();
  readonly albumId = input<number>();
  readonly imageClicked = output();
  readonly imageChecked = output();

  /** Width by height, once the picture has come. */
  protected readonly ratio = signal<number | null>(null);
  protected readonly isVideo = computed(() => this.photo().image.fileType === AttachmentFileType.Video);

  protected measure({ naturalWidth, naturalHeight }: HTMLImageElement): void {
    this.ratio.set(naturalWidth / naturalHeight || 1);
  }

  protected open(): void {
    this.imageClicked.emit();
    if (this.isVideo()) {
      const albumId = this.albumId();
      this.eventLogService.log('userend', 'video_click_play', {
        target: { albumId, videoId: this.photo().image.fileId, source: albumId ? 'Albums' : 'Photos' },
        group_id: this.groupId()?.toString(),
      });
    }
  }
}
