import { Component, input } from '@angular/core';
import { DialogComponent } from '../../shared/dialogs/dialog.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** Lies over the page while photos are on their way, and tells how far they have come. */
@Component({
  selector: 'upload-progress',
  imports: [DialogComponent, TranslatePipe],
  template: `
    <zn-dialog
      [hasControlsSection]="false"
      [mayClose]="stay"
      [shouldShow]="percent() !== null"
      [size]="400"
      [title]="'photosAreUploading' | translate"
    >
      <!-- Whole while the dialog fades. -->
      @let sent = percent() ?? 100;
      <p class="small soft">{{ sent }} %</p>
      <div
        class="progress"
        role="progressbar"
        [attr.aria-label]="'photosAreUploading' | translate"
        [attr.aria-valuenow]="sent"
        [class.busy]="sent === 100"
      >
        <i [style.inline-size.%]="sent === 100 ? null : sent"></i>
      </div>
    </zn-dialog>
  `,
})
export class UploadProgressComponent {
  /** Null while nothing is on its way. */
  readonly percent = input.required<number | null>();

  protected readonly stay = () => Promise.resolve(false);
}
