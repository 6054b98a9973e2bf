import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import type { CroppedImage, CroppedImageBlob } from '../../shared/files/cropped-image';
import { ImageSelectAndCropComponent } from '../../shared/files/image-select-and-crop.component';
import { ValueAccessor } from '../../shared/form-field/value-accessor';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { type BusinessCover, stockNameOf, stockNames } from './business-cover';

/** Chooses the picture across a business: an upload, or one of the stock. */
@Component({
  selector: 'zn-image-input',
  imports: [ImageSelectAndCropComponent, TranslatePipe],
  templateUrl: './image-input.component.html',
  styleUrl: './image-input.component.scss',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: ImageInputComponent, multi: true }],
  host: { class: 'stack' },
})
export class ImageInputComponent extends ValueAccessor<BusinessCover> {
  /** The picture that the business has. */
  readonly imageUrl = input<string | null>();
  readonly limitInfo = input('');

  protected readonly stockNames = stockNames;
  protected readonly folder = `${inject(ZnEnvironment).cdnUrl}/global/business-hub`;
  private readonly servedStockName = computed(() => stockNameOf(this.imageUrl()));
  protected readonly ownImageUrl = computed(() => (this.servedStockName() ? null : this.imageUrl()));
  protected readonly isUpload = linkedSignal(() => !this.servedStockName());
  protected readonly stockName = linkedSignal(() => this.servedStockName() ?? stockNames[0]!);
  private readonly picture = signal<CroppedImageBlob | null>(null);

  writeValue(): void {
    // The picture on show comes from `imageUrl`.
  }

  protected chooseKind(isUpload: boolean): void {
    this.isUpload.set(isUpload);
    this.tell();
  }

  protected chooseStock(name: string): void {
    this.stockName.set(name);
    this.tell();
  }

  protected take(picture: CroppedImage | null): void {
    this.picture.set(picture as CroppedImageBlob | null);
    this.tell();
  }

  /** A picture that was uploaded waits while the member looks at the stock. */
  private tell(): void {
    this.report(
      this.isUpload() ? { stockName: null, picture: this.picture() } : { stockName: this.stockName(), picture: null },
    );
  }
}
