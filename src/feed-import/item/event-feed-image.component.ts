/*
 * Lets the user choose a default picture and passes it on through `image` once it has been
 * compressed and checked. `shown` is what the cropper displays, and `accepted` remembers the last
 * usable picture to return to. Both start again from `stored` when that changes, except that
 * `shown` keeps a picture still waiting in `image`.
 */
import { Component, inject, input, linkedSignal, model, untracked } from '@angular/core';
import { AppConstants } from '../../core/environment/app-constants';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { FileHelper } from '../../core/files/file-helper';
import { LanguageService } from '../../core/translations/language.service';
import type { CroppedImage } from '../../shared/files/cropped-image';
import { ImageSelectAndCropComponent } from '../../shared/files/image-select-and-crop.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** In pixels, and in megabytes. */
const MIN_WIDTH = 736;
const MIN_HEIGHT = 408;
/**
 * Multiplied by `dividerMb` for the check, but put into the message as it is.
 */
const MAX_SIZE = 10;

/** The picture of imported events that bring none. */
@Component({
  selector: 'event-feed-image',
  imports: [ImageSelectAndCropComponent, TranslatePipe],
  template: `
    <h3>{{ 'eventFeed_DefaultImageUpload' | translate }}</h3>
    <p class="small soft">{{ 'eventFeed_PhotoUploadDetails' | translate }}</p>
    <zn-image-select-and-crop
      [height]="164"
      [ratio]="1.5"
      [width]="296"
      [(imageSrc)]="shown"
      (changed)="take($event)"
    />
  `,
  host: { class: 'stack tight' },
})
export class EventFeedImageComponent {
  private readonly errorsService = inject(ZnErrorsService);
  private readonly languageService = inject(LanguageService);

  readonly stored = input<string | null>();
  /** A new picture that may be saved. */
  readonly image = model<File | null>(null);

  /** A picture that was chosen while the one before was saved stays. */
  protected readonly shown = linkedSignal<string | null, string | null>({
    source: () => this.stored() ?? null,
    // The first run has no previous value and takes `stored`. `untracked` keeps a change of
    // `image` alone from computing this again.
    computation: (stored, previous) => (previous && untracked(this.image) ? previous.value : stored),
  });
  private readonly accepted = linkedSignal(() => this.stored() ?? null);

  /** A picture that cannot be used leaves the one before in its place. */
  protected async take(image: CroppedImage | null): Promise<void> {
    // Null and anything else that is no file content leave all three signals as they are.
    if (!(image instanceof Blob)) {
      return;
    }
    // A failed compression becomes null and is then handled like a picture that does not fit.
    const file = await FileHelper.compressImage(FileHelper.blobToFile(image, image.fileName)).catch(() => null);
    // The height goes before the width here.
    const isFit =
      file && (await FileHelper.isLegalFile(file, MIN_HEIGHT, MIN_WIDTH, MAX_SIZE * AppConstants.dividerMb));
    if (isFit) {
      // `shown` already holds the new picture through the two-way binding, so it becomes the one
      // to fall back on.
      this.accepted.set(this.shown());
      this.image.set(file);
    } else {
      // Undoes what the binding wrote; `image` keeps its earlier value.
      this.shown.set(this.accepted());
      this.errorsService.notifyGenericError(this.limits());
    }
  }

  private limits(): string {
    return this.languageService
      .translate('ImagesMustBeSmallerThan')
      .replace('#MIN_WIDTH#', String(MIN_WIDTH))
      .replace('#MIN_HEIGHT#', String(MIN_HEIGHT))
      .replace('#Number_Of_MB#', String(MAX_SIZE));
  }
}
