import { Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, type MatDialog } from '@angular/material/dialog';
import type { Observable } from 'rxjs';
import { BadgeComponent } from '../../shared/badges/badge.component';
import { DialogMediumComponent } from '../../shared/dialogs/ready-made/dialog-medium.component';
import type { MediumDialogData } from '../../shared/dialogs/ready-made/medium-dialog-data';
import type { BadgePicture } from './form/badge-picture';

type BadgeNotice = MediumDialogData & { picture: BadgePicture };

/** Says something with a large badge in the middle. Closes with 1 or 2, the chosen button, or nothing. */
@Component({
  selector: 'badge-notice',
  imports: [BadgeComponent, DialogMediumComponent],
  template: `
    <zn-dialog-medium>
      <zn-badge aria-hidden="true" [color]="picture.color" [iconName]="picture.iconName" [size]="100" />
    </zn-dialog-medium>
  `,
  styles: `
    zn-badge {
      box-sizing: content-box;
      padding: var(--s-6);
      border-radius: var(--r-full);
      background: var(--sunken);
    }
  `,
})
export class BadgeNoticeComponent {
  protected readonly picture = inject<BadgeNotice>(MAT_DIALOG_DATA).picture;

  static open(dialog: MatDialog, data: BadgeNotice): Observable<1 | 2 | undefined> {
    return dialog.open<BadgeNoticeComponent, BadgeNotice, 1 | 2>(BadgeNoticeComponent, { data }).afterClosed();
  }
}
