import { inject } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { firstValueFrom } from 'rxjs';
import type { EmailPreviewDialogData } from './email-preview-dialog-data';
import { EmailPreviewDialogComponent } from './email-preview-dialog.component';

/** Shows a mail as its readers will see it. Answers with true when the member goes on with it. */
export function injectPreviewEmail(): (data: EmailPreviewDialogData) => Promise<boolean | undefined> {
  const dialog = inject(MatDialog);
  return (data) =>
    firstValueFrom(
      dialog
        .open<EmailPreviewDialogComponent, EmailPreviewDialogData, boolean>(EmailPreviewDialogComponent, {
          data,
          maxWidth: '100vw',
          panelClass: 'whole-screen',
        })
        .afterClosed(),
    );
}
