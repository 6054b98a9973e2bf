import { Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogModule, MatDialogRef } from '@angular/material/dialog';
import { MatIcon } from '@angular/material/icon';
import { ImgDirective } from '../../directives/img.directive';
import { SafeHtmlPipe } from '../../pipes/safe-html.pipe';
import { TranslatePipe } from '../../pipes/translate.pipe';
import type { InfoDialogData } from './info-dialog-data';

/** A notice opened by the dialog service; it takes the whole screen of a phone or tablet. It closes with true, false, or nothing. */
@Component({
  selector: 'zn-info-dialog',
  imports: [ImgDirective, MatDialogModule, MatIcon, SafeHtmlPipe, TranslatePipe],
  templateUrl: './info-dialog.component.html',
  styleUrl: './centred-dialog.scss',
  host: { class: 'whole-phone' },
})
export class InfoDialogComponent {
  protected readonly data = inject<InfoDialogData | null>(MAT_DIALOG_DATA) ?? {};
  private readonly dialogRef = inject<MatDialogRef<InfoDialogComponent, boolean>>(MatDialogRef);

  constructor() {
    this.dialogRef.addPanelClass('whole-screen');
  }

  protected save(isApproved: boolean): void {
    this.dialogRef.close(isApproved);
  }
}
