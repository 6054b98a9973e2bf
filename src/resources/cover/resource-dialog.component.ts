/*
 * Shows one picture in a dialog, with a close button over its corner. The static open hands the
 * address to MatDialog as data, and the new component takes it back through MAT_DIALOG_DATA.
 */
import { Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, type MatDialog, MatDialogModule } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';

/** One picture, as large as the window allows. */
@Component({
  selector: 'resource-dialog',
  imports: [MatDialogModule, MatIcon, TranslatePipe],
  template: `
    <img alt="" [src]="imageSrc" />
    <button type="button" class="icon-btn" mat-dialog-close [aria-label]="'close' | translate">
      <mat-icon class="i">close</mat-icon>
    </button>
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
    }

    img {
      min-inline-size: min(354px, 100%);
      min-block-size: 222px;
      max-inline-size: 100%;
      max-block-size: min(800px, 85vh);
      object-fit: contain;
    }

    button {
      position: absolute;
      inset-block-start: var(--s-2);
      inset-inline-end: var(--s-2);
      background: var(--surface);
      box-shadow: var(--shadow-1);
    }
  `,
})
export class ResourceDialogComponent {
  protected readonly imageSrc = inject<string>(MAT_DIALOG_DATA);

  /**
   * Callers pass their own MatDialog because this runs from click handlers, outside an injection
   * context, where inject would throw.
   */
  static open(dialog: MatDialog, imageSrc: string): void {
    // The smaller bound wins: a window 1000px wide allows 800px, one 600px wide allows 570px.
    dialog.open(ResourceDialogComponent, { data: imageSrc, maxWidth: 'min(800px, 95vw)' });
  }
}
