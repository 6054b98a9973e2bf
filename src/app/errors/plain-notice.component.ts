import { Component, computed, inject } from '@angular/core';
import { DialogErrorsService } from './dialog-errors.service';

/** Tells of a failure where the code of the real dialog could not be loaded: a failure is never silent. */
@Component({
  selector: 'plain-notice',
  template: `
    <p>{{ text() }}</p>
    <button type="button" (click)="dialogErrors.onDialogClose()">{{ close }}</button>
  `,
  styles: `
    :host {
      position: fixed;
      inset-block-end: var(--s-4);
      inset-inline: 0;
      z-index: var(--z-overlay);
      margin-inline: auto;
      inline-size: fit-content;
    }
  `,
  host: { class: 'snack', role: 'alert' },
})
export class PlainNoticeComponent {
  protected readonly dialogErrors = inject(DialogErrorsService);
  protected readonly close = this.dialogErrors.textOf(['close', 'Close']);
  protected readonly text = computed(() => this.dialogErrors.plainText());
}
