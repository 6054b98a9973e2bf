import { inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { firstValueFrom, NEVER, type Observable } from 'rxjs';
import type { ApproveDialogData } from './approve-dialog-data';
import { ApproveDialogComponent } from './approve-dialog.component';

/**
 * Asks a question and answers with true when it was approved, with false for the other button, and with nothing when the
 * dialog was just closed, or `settled$` has made the question needless.
 */
export function injectAsk(): (
  question: ApproveDialogData,
  settled$?: Observable<unknown>,
) => Promise<boolean | undefined> {
  const dialog = inject(MatDialog);
  return (data, settled$ = NEVER) => {
    const dialogRef = dialog.open<ApproveDialogComponent, ApproveDialogData, boolean>(ApproveDialogComponent, {
      data,
      width: '400px',
    });
    const settled = settled$.subscribe(() => dialogRef.close());
    return firstValueFrom(dialogRef.afterClosed()).finally(() => settled.unsubscribe());
  };
}
