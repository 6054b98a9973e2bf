import { Component, input, output } from '@angular/core';
import { FormControl, NG_VALUE_ACCESSOR, ReactiveFormsModule } from '@angular/forms';
import { ValueAccessor } from '../form-field/value-accessor';
import type { LocalMessages } from '../messages/local-message';
import { LocalMessageWithTitleComponent } from '../messages/local-message-with-title.component';
import type { CroppedImage, CroppedImageData } from './cropped-image';
import { ImageSelectAndCropComponent } from './image-select-and-crop.component';

/** A message in every language and the picture above it. */
export interface ImageWithTexts {
  editor: LocalMessages;
  image: CroppedImageData | null;
}

/** A banner picture above a subject and text in every language, as one form control. */
@Component({
  selector: 'zn-image-title-editor',
  imports: [ImageSelectAndCropComponent, LocalMessageWithTitleComponent, ReactiveFormsModule],
  template: `
    <zn-image-select-and-crop
      outputDataType="base64"
      [imageSrc]="imgSrc()"
      [ratio]="ratio()"
      [height]="height()"
      [width]="width()"
      [shouldShowRemoveImageButton]="shouldShowRemoveImageButton()"
      (changed)="changeImage($event)"
      (removeImage)="removeImage.emit()"
    />
    <zn-local-message-with-title
      [id]="id()"
      [formControl]="texts"
      (onEditorChanged)="changeTexts()"
      (onChangeIsValid)="onValidationError.emit($event)"
      (onLanguageChanged)="onLanguageChanged.emit($event)"
    />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--s-6);
    }
  `,
  host: { '[attr.id]': 'null' },
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: ImageTitleEditorComponent, multi: true }],
})
export class ImageTitleEditorComponent extends ValueAccessor<ImageWithTexts> {
  readonly id = input<string>();
  readonly imgSrc = input<string | null>();
  readonly ratio = input(800 / 238);
  readonly height = input(238);
  readonly width = input(800);
  readonly shouldShowRemoveImageButton = input(false);

  readonly onTextChange = output<ImageWithTexts>();
  readonly onImageChange = output<ImageWithTexts>();
  /** True when the texts are valid. */
  readonly onValidationError = output<boolean>();
  readonly onLanguageChanged = output<number>();
  readonly removeImage = output();

  protected readonly texts = new FormControl<LocalMessages>({}, { nonNullable: true });
  private image: CroppedImageData | null = null;

  /** Takes the texts alone. */
  writeValue(texts: LocalMessages | null): void {
    this.texts.setValue(texts ?? {});
    this.report(this.value());
  }

  protected changeTexts(): void {
    this.onTextChange.emit(this.value());
    this.report(this.value());
  }

  protected changeImage(image: CroppedImage | null): void {
    this.image = image as CroppedImageData | null;
    this.onImageChange.emit(this.value());
    this.report(this.value());
  }

  private value(): ImageWithTexts {
    return { editor: this.texts.value, image: this.image };
  }
}
