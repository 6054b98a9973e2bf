import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { ImageCropperComponent as Cropper, type ImageCroppedEvent, type ImageTransform } from 'ngx-image-cropper';
import { FileHelper } from '../../core/files/file-helper';
import { ValueAccessor } from '../form-field/value-accessor';
import type { CropOutputType } from './cropped-image';
import type { CropperSettings } from './cropper-settings';

type CroppedPart = Blob | string | HTMLCanvasElement | null;

/** Pixels by which an arrow key moves the picture. The vertical ones move the frame over it instead. */
const steps: Readonly<Record<string, [x: number, y: number]>> = {
  ArrowLeft: [-2, 0],
  ArrowRight: [2, 0],
  ArrowUp: [0, 2],
  ArrowDown: [0, -2],
};

/** Lets the member frame a part of a picture; its value is that part. */
@Component({
  selector: 'zn-image-cropper',
  imports: [Cropper],
  template: `
    @defer (when isFetched()) {
      @if (picture()) {
        <image-cropper
          output="base64"
          imageAltText=""
          [imageURL]="picture()"
          [format]="format()"
          [backgroundColor]="format() === 'jpeg' ? 'white' : undefined"
          [maintainAspectRatio]="!!options().aspectRatio"
          [aspectRatio]="options().aspectRatio || 1"
          [roundCropper]="isCircle()"
          [allowMoveImage]="!options().viewMode"
          [(transform)]="transform"
          (cropperReady)="setReady()"
          (imageCropped)="push($event)"
          (loadImageFailed)="failed.emit()"
        />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      min-block-size: 200px;
      border-radius: var(--r-m);
      background: var(--sunken);
      overflow: hidden;
    }

    image-cropper {
      --cropper-overlay-color: var(--sunken);
      --cropper-outline-color: rgb(255 255 255 / 0.6);
      max-block-size: 50vh;
      direction: ltr;
    }
  `,
  host: { '[attr.id]': 'null' },
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: ImageCropperComponent, multi: true }],
})
export class ImageCropperComponent extends ValueAccessor<CroppedPart> {
  readonly settings = input<CropperSettings>();
  readonly defaultSettings = input<CropperSettings>({ viewMode: 0, aspectRatio: 1 });
  readonly isCircle = input(false);
  readonly imgUrl = input<string | null>('');
  readonly outputDataType = input<CropOutputType>('blob');
  /** Format of the data address. */
  readonly type = input('image/jpeg');

  readonly change = output<CroppedPart>();
  readonly changeBase64 = output<string>();
  readonly ready = output();
  readonly readyForEnableButton = output();
  /** The address holds no picture. */
  readonly failed = output();

  protected readonly picture = linkedSignal(() => this.imgUrl() ?? '');
  /** Each picture starts where it lies. */
  protected readonly transform = linkedSignal<string, ImageTransform>({
    source: this.picture,
    computation: () => ({ translateUnit: 'px' }),
  });
  protected readonly options = computed<CropperSettings>(() => ({
    ...this.defaultSettings(),
    ...(this.isCircle() && { aspectRatio: 1 }),
    ...this.settings(),
  }));
  protected readonly format = computed(() =>
    this.outputDataType() === 'blob' || !/jpe?g$/.test(this.type()) ? 'png' : 'jpeg',
  );

  protected readonly isFetched = signal(false);
  private isReady = false;

  constructor() {
    super();
    effect(() => {
      if (this.picture()) {
        void this.fetchCropper();
      }
    });
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Ahead of the cropper, whose own arrow keys move the frame.
    afterNextRender(() => element.addEventListener('keydown', (event) => this.movePicture(event), true));
  }

  writeValue(value: CroppedPart): void {
    if (value) {
      this.emit(value);
    }
  }

  protected setReady(): void {
    this.isReady = true;
    this.ready.emit();
  }

  protected async push({ base64 }: ImageCroppedEvent): Promise<void> {
    const dataUrl = base64!;
    this.changeBase64.emit(dataUrl);
    const type = this.outputDataType();
    this.emit(type === 'base64' ? dataUrl : type === 'blob' ? FileHelper.dataUrlToBlob(dataUrl) : await draw(dataUrl));
    this.readyForEnableButton.emit();
  }

  private emit(value: CroppedPart): void {
    this.change.emit(value);
    this.report(value);
  }

  /** A deferred block asks for its code only once. This one waits until it is there, and each picture asks for it. */
  private async fetchCropper(): Promise<void> {
    try {
      await import('ngx-image-cropper');
      this.isFetched.set(true);
    } catch (error) {
      this.readyForEnableButton.emit();
      throw error;
    }
  }

  private movePicture(event: KeyboardEvent): void {
    const step = steps[event.key];
    // With Shift the cropper itself resizes its frame.
    if (!step || event.shiftKey || !this.isReady) {
      return;
    }
    event.preventDefault();
    event.stopPropagation();
    this.transform.update(({ translateH = 0, translateV = 0, ...rest }) => ({
      ...rest,
      translateH: translateH + step[0],
      translateV: translateV + step[1],
    }));
  }
}

async function draw(dataUrl: string): Promise<HTMLCanvasElement> {
  const image = new Image();
  image.src = dataUrl;
  await image.decode();
  const canvas = Object.assign(document.createElement('canvas'), { width: image.width, height: image.height });
  canvas.getContext('2d')!.drawImage(image, 0, 0);
  return canvas;
}
