import { Component, computed, inject, input, output } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { Store } from '@ngrx/store';
import { selectProcessedFileIds } from '../../../core/app-state/app-state';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { AttachmentFileType, FileProcessingStatus } from '../../model/feed-enums';
import type { FeedPhoto } from '../../model/feed-item';
import { PhotoEntityOrigin } from '../../model/photo-entity-origin';
import { VjsPlayerComponent } from '../video/vjs-player.component';

const SHOWN = 5;

/** The pictures and videos of a post: up to five tiles, and how many more there are. */
@Component({
  selector: 'posted-images',
  imports: [MatIcon, TranslatePipe, VjsPlayerComponent],
  templateUrl: './posted-images.component.html',
  styleUrl: './posted-images.component.scss',
})
export class PostedImagesComponent {
  private readonly eventLogService = inject(EventLogService);
  private readonly processedFileIds = inject(Store).selectSignal(selectProcessedFileIds);

  readonly images = input<readonly FeedPhoto[]>([]);
  readonly totalImagesCount = input(0);
  readonly groupId = input<number>();
  /** Emits the position of the tile that was chosen. */
  readonly openImagesDialog = output<number>();

  protected readonly Origin = PhotoEntityOrigin;
  protected readonly tiles = computed(() =>
    this.images()
      .slice(0, SHOWN)
      .map(({ image }) => image),
  );
  /** The design has a layout for one, two, three and five tiles; four stand as two times two. */
  protected readonly layout = computed(() => `n${this.tiles().length === 4 ? 2 : this.tiles().length}`);
  protected readonly rest = computed(() => this.totalImagesCount() - SHOWN);
  protected readonly isAnyVideoProcessing = computed(() =>
    this.tiles().some(
      ({ status, fileId }) => status === FileProcessingStatus.Run && !this.processedFileIds().includes(fileId),
    ),
  );

  protected isVideo(index: number): boolean {
    return this.tiles()[index]?.fileType === AttachmentFileType.Video;
  }

  protected triggerOpenImagesDialog(index: number): void {
    this.openImagesDialog.emit(index);
    if (this.isVideo(index)) {
      this.eventLogService.log('userend', 'video_click_play', {
        target: { videoId: this.tiles()[index]!.fileId, source: PhotoEntityOrigin.Feed },
        group_id: this.groupId(),
      });
    }
  }
}
