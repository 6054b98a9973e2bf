import { Component, signal } from '@angular/core';
import { FileUploadInputComponent } from '../../files/file-upload-input.component';
import { ImageSelectAndCropComponent } from '../../files/image-select-and-crop.component';
import { ImageTitleEditorComponent } from '../../files/image-title-editor.component';

/** Files and pictures. */
@Component({
  selector: 'zn-files-section',
  imports: [FileUploadInputComponent, ImageSelectAndCropComponent, ImageTitleEditorComponent],
  template: `
    <section class="card stack">
      <h2>Files</h2>
      <zn-file-upload-input
        accept=".pdf,.doc"
        testIdValue="kit"
        [maxSize]="1"
        (onFileChange)="fileName.set($event?.name ?? '')"
      />
      <output class="small">{{ fileName() }}</output>
    </section>
    <section class="card stack">
      <h2>Pictures</h2>
      <div class="line">
        <zn-image-select-and-crop
          title="Profile photo"
          outputDataType="base64"
          defaultText="Add a photo"
          testIdValue="kit-photo"
          [isCircle]="true"
          [ratio]="1"
          [width]="140"
          [height]="140"
          [shouldShowRemoveImageIcon]="true"
        />
        <zn-image-select-and-crop title="Photo" [disabled]="true" [width]="140" [height]="140" />
      </div>
      <zn-image-title-editor id="kit-banner" [shouldShowRemoveImageButton]="true" />
    </section>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class FilesSectionComponent {
  protected readonly fileName = signal('');
}
