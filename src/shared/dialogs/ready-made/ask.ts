import { inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { firstValueFrom } from 'rxjs';
import type { ApproveDialogData } from './approve-dialog-data';
import { ApproveDialogComponent } from './approve-dialog.component';

/**
 * Asks a question and answers with true when it was approved, with false for the other button, and with nothing when the
 * dialog was just closed.
 */
export function injectAsk(): (question: ApproveDialogData) => Promise<boolean | undefined> {
  const dialog = inject(MatDialog);
  return (data) =>
    firstValueFrom(
      dialog
        .open<ApproveDialogComponent, ApproveDialogData, boolean>(ApproveDialogComponent, { data, width: '400px' })
        .afterClosed(),
    );
}
