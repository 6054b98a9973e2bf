import { Component, computed, DestroyRef, inject, input, model, output, signal, viewChild } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { MatIcon } from '@angular/material/icon';
import { AppConstants } from '../../core/environment/app-constants';
import { UrlHelper } from '../../core/helpers/url-helper';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { YesNoDialogComponent } from '../dialogs/yes-no-dialog.component';
import { FocusDirective } from '../directives/focus.directive';
import { ValueAccessor } from '../form-field/value-accessor';
import { TranslatePipe } from '../pipes/translate.pipe';
import type { CroppedImage, CropOutputType } from './cropped-image';
import type { CropperSettings } from './cropper-settings';
import { FileUploadInputComponent } from './file-upload-input.component';
import { ImageCropperComponent } from './image-cropper.component';

/** Picture field with a dialog in which a chosen picture is cropped. */
@Component({
  selector: 'zn-image-select-and-crop',
  imports: [
    FileUploadInputComponent,
    FocusDirective,
    ImageCropperComponent,
    MatIcon,
    TranslatePipe,
    YesNoDialogComponent,
  ],
  templateUrl: './image-select-and-crop.component.html',
  styleUrl: './image-select-and-crop.component.scss',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: ImageSelectAndCropComponent, multi: true }],
})
export class ImageSelectAndCropComponent extends ValueAccessor<CroppedImage | null> {
  private readonly loading = inject(ZnLoadingService);
  private readonly upload = viewChild.required(FileUploadInputComponent);

  /** Title of the crop dialog. */
  readonly title = input<string | null>();
  readonly limitInfo = input<string | null>();
  /** The picture on show. */
  readonly imageSrc = model<string | null>();
  readonly disabled = input(false);
  readonly outputDataType = input<CropOutputType>('blob');
  /** Width divided by height; free without it. */
  readonly ratio = input<number | null>();
  readonly settings = input<CropperSettings>({});
  readonly isCircle = input(false);
  /** Icon of the camera button; none hides the button. */
  readonly icon = input<string | null>('photo_camera');
  /** Of the area, in pixels, until a new picture has been cropped; 0 for none. */
  readonly height = input<number | null>(260);
  readonly width = input<number | null>();
  readonly defaultText = input<string | null>();
  readonly shouldShowRemoveImageButton = input(false);
  readonly shouldShowRemoveImageIcon = input(false);
  readonly testIdValue = input('');
  /** Among the picture fields of the page, from 0: their buttons need ids of their own. */
  readonly position = input(0);
  /** In megabytes. */
  readonly maxSize = input<number | string>(10);
  readonly preventCompressImage = input(false);

  /** Shows the crop dialog. */
  readonly showCropperDialog = model(false);

  readonly changed = output<CroppedImage | null>();
  readonly removeImage = output();

  protected readonly accept = AppConstants.supportedImageTypeExtensions;
  protected readonly opened = toObservable(this.showCropperDialog);
  protected readonly fileData = signal<File | null>(null);
  protected readonly fileUrl = signal('');
  /** The framed part: as the cropper hands it over, and as an address. */
  protected readonly imageData = signal<Blob | string | HTMLCanvasElement | null>(null);
  protected readonly base64 = signal('');
  protected readonly hasNewCrop = signal(false);
  protected readonly cropperSettings = computed(() => ({ ...this.settings(), aspectRatio: this.ratio() ?? undefined }));

  /** A round area has a width even if none is given. */
  private readonly fixedWidth = computed(() => this.width() ?? (this.isCircle() ? this.height() : null));
  /** The area takes the form of a new crop, unless it is round. */
  protected readonly keepsOwnSize = computed(() => this.hasNewCrop() && !!this.imageSrc() && !this.isCircle());
  protected readonly areaWidth = computed(() => (this.keepsOwnSize() ? null : this.fixedWidth()));

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => this.fileUrl() && this.takeFile(null));
  }

  writeValue(): void {
    // The picture on show comes from `imageSrc`.
  }

  protected takeFile(file: File | null): void {
    URL.revokeObjectURL(this.fileUrl());
    this.imageData.set(null);
    this.fileData.set(file);
    this.fileUrl.set(file ? URL.createObjectURL(file) : '');
    if (file) {
      this.loading.start();
    } else {
      this.loading.stop();
    }
  }

  protected refuseFile(): void {
    this.upload().refuse();
  }

  protected stopLoading(): void {
    this.loading.stop();
  }

  protected apply(): void {
    const image = this.result();
    this.imageSrc.set(this.base64());
    this.hasNewCrop.set(true);
    if (image) {
      this.report(image);
      this.changed.emit(image);
    }
  }

  protected remove(): void {
    this.imageSrc.set(null);
    this.hasNewCrop.set(false);
    this.removeImage.emit();
  }

  private result(): CroppedImage | null {
    const { name: fileName, type: mimeType } = this.fileData()!;
    const image = this.imageData();
    if (image instanceof Blob) {
      return Object.assign(image, { fileName });
    }
    return typeof image === 'string'
      ? { base64: UrlHelper.getBase64Data(image), dataUrl: image, fileName, mimeType }
      : null;
  }
}
