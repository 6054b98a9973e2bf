/*
 * A form control whose value is one CoverImage, held in the `cover` signal. The form sets it
 * through `writeValue`; the member's changes are merged in by `change`, which also reports them to
 * the form. A set `fileName` marks a generic picture, while an own picture has none and is known
 * by its `imageUrl`. Switching between the ways to choose remembers both kinds.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { AppConstants } from '../../core/environment/app-constants';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { FileHelper } from '../../core/files/file-helper';
import { LanguageService } from '../../core/translations/language.service';
import type { CroppedImage } from '../../shared/files/cropped-image';
import { ImageSelectAndCropComponent } from '../../shared/files/image-select-and-crop.component';
import { ValueAccessor } from '../../shared/form-field/value-accessor';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import {
  type CoverImage,
  CoverImageType,
  emptyCover,
  genericCoverImages,
  genericCoverPath,
} from '../model/cover-image';
import { CoverImageBuilderComponent } from './cover-image-builder.component';

const MIN_WIDTH = 354;
const MIN_HEIGHT = 222;
/**
 * In bytes, and divided by the same constant again for the message, which therefore says 10.
 */
const MAX_SIZE = 10 * AppConstants.dividerMb;

/**
 * Counts across instances, so two controls on one page get different names, such as `cover-0` and
 * `cover-1`.
 */
let nextId = 0;

/** Gives a folder or a resource its cover: a picture of the member's own, a generic one, or a colour with an icon. */
@Component({
  selector: 'cover-image-control',
  imports: [CoverImageBuilderComponent, ImageSelectAndCropComponent, MatIcon, TranslatePipe],
  templateUrl: './cover-image-control.component.html',
  styleUrl: './cover-image-control.component.scss',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: CoverImageControlComponent, multi: true }],
})
export class CoverImageControlComponent extends ValueAccessor<CoverImage> {
  private readonly cdnUrl = inject(ZnEnvironment).cdnUrl;
  private readonly errorsService = inject(ZnErrorsService);
  private readonly languageService = inject(LanguageService);

  readonly canCreateCustom = input(false);
  readonly labelSelectKey = input('ChooseGenericImageOrIllustration');

  protected readonly name = `cover-${nextId++}`;
  protected readonly Type = CoverImageType;
  protected readonly cover = signal(emptyCover);
  /**
   * The way to create a cover stands between the other two, and only when the parent allows it.
   */
  protected readonly modes = computed(() => [
    { type: CoverImageType.Upload, key: 'UploadYourOwnCoverPhoto' },
    ...(this.canCreateCustom() ? [{ type: CoverImageType.Custom, key: 'CoverImage_Create' }] : []),
    { type: CoverImageType.Select, key: this.labelSelectKey() },
  ]);
  /** A generic picture is none of the member's own. A new one is on show until it is refused. */
  protected readonly ownPicture = linkedSignal(() => {
    // The signal can be written, but each new cover object resets it to what is derived here.
    const { fileName, imageUrl } = this.cover();
    return fileName ? null : imageUrl;
  });
  /**
   * Calls `addressOf` while the fields are being set up, so `cdnUrl` has to stay above it.
   */
  protected readonly generic = genericCoverImages.map((fileName) => ({ fileName, address: this.addressOf(fileName) }));
  protected readonly limits = computed(() => this.tellLimits('folderPhotoUploadSizes'));
  /** The pictures last on show, for whoever looks at the other kind and comes back. */
  private lastOwn: string | null = null;
  private lastGeneric = genericCoverImages[0]!;

  /**
   * Forms pass null on a reset, and the empty cover takes its place. Nothing is reported, since
   * the value comes from the form itself.
   */
  writeValue(cover: CoverImage | null): void {
    this.cover.set(cover ?? emptyCover);
  }

  protected change(change: Partial<CoverImage>): void {
    this.cover.update((cover) => ({ ...cover, ...change }));
    this.report(this.cover());
  }

  /**
   * The picture on show has to be remembered before `change` replaces it. From an own picture to
   * the generic ones, its address goes to `lastOwn` and `lastGeneric` appears; on the way back
   * `lastGeneric` takes the file name and the own address returns with `fileName` null. Creating a
   * cover changes the type alone, so the picture stays in the value and is remembered again at the
   * next switch.
   */
  protected chooseMode(type: CoverImageType): void {
    const { fileName, imageUrl } = this.cover();
    if (fileName) {
      this.lastGeneric = fileName;
    } else {
      this.lastOwn = imageUrl;
    }
    this.change(type === CoverImageType.Upload ? { type, fileName: null, imageUrl: this.lastOwn } : { type });
    // The form hears of this choice twice: first with the new type alone, then with the picture
    // that belongs to it.
    if (type === CoverImageType.Select) {
      this.chooseGeneric(this.lastGeneric);
    }
  }

  protected chooseGeneric(fileName: string): void {
    this.change({ fileName, imageUrl: this.addressOf(fileName) });
  }

  /** What the cropper hands over is larger than a cover has to be. */
  protected async uploadImage(picture: CroppedImage | null): Promise<void> {
    // Without a picture from the cropper the cover stays as it is.
    if (!(picture instanceof Blob)) {
      return;
    }
    // Compressed before the check, so the limits apply to the smaller file and not to what the
    // cropper gave.
    const imageUpload = await FileHelper.compressImage(FileHelper.blobToFile(picture, picture.fileName));
    // The height goes in before the width.
    if (await FileHelper.isLegalFile(imageUpload, MIN_HEIGHT, MIN_WIDTH, MAX_SIZE)) {
      // The object URL shows the file straight from the browser's memory, while the file itself
      // travels in `imageUpload`.
      this.change({ imageUpload, imageUrl: URL.createObjectURL(imageUpload), fileName: null });
    } else {
      // Also takes the refused picture off the page: `change` makes a new cover object, so
      // `ownPicture` is derived anew even when `imageUrl` was null before.
      this.change({ imageUpload: null, imageUrl: null, fileName: null });
      this.errorsService.notifyGenericError(this.tellLimits('ImagesMustBeSmallerThan'));
    }
  }

  /**
   * Fills the limits into the translated text: 354 for the width, 222 for the height, 10 for the
   * megabytes. Each `replace` changes the first occurrence only, so a translation should name a
   * marker once.
   */
  private tellLimits(key: string): string {
    return this.languageService
      .translate(key)
      .replace('#MIN_WIDTH#', String(MIN_WIDTH))
      .replace('#MIN_HEIGHT#', String(MIN_HEIGHT))
      .replace('#Number_Of_MB#', String(MAX_SIZE / AppConstants.dividerMb));
  }

  /**
   * Joins the parts as they are, so the slashes between them must come from `cdnUrl` and
   * `genericCoverPath`.
   */
  private addressOf(fileName: string): string {
    return `${this.cdnUrl}${genericCoverPath}${fileName}`;
  }
}
