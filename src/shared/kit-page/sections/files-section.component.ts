import { Component, signal } from '@angular/core';
import { FileDropComponent } from '../../files/file-drop.component';
import { FileUploadInputComponent } from '../../files/file-upload-input.component';
import { ImageSelectAndCropComponent } from '../../files/image-select-and-crop.component';
import { KitStateComponent } from '../kit-state.component';

/** Files and pictures. */
@Component({
  selector: 'kit-files-section',
  imports: [FileDropComponent, FileUploadInputComponent, ImageSelectAndCropComponent, KitStateComponent],
  template: `
    <kit-state name="Files">
      <zn-file-upload-input
        accept=".pdf,.doc"
        testIdValue="kit"
        [maxSize]="1"
        (onFileChange)="fileName.set($event?.name ?? '')"
      />
      <zn-file-drop hint="CSV, up to 30 MB" [types]="tables" (chosen)="fileName.set($event[0]?.name ?? '')" />
      <output class="small">{{ fileName() }}</output>
    </kit-state>
    <kit-state name="Pictures">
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
    </kit-state>
  `,
  host: { class: 'stack' },
})
export class FilesSectionComponent {
  protected readonly tables = new Set(['text/csv']);
  protected readonly fileName = signal('');
}
