import { DOCUMENT, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatDialog } from '@angular/material/dialog';
import { map, mergeMap } from 'rxjs';

/** Calls a dialog without a title by its text, such as a short question. For the frame of all pages. */
export function nameDialogs(): void {
  const document = inject(DOCUMENT);
  inject(MatDialog)
    .afterOpened.pipe(
      mergeMap((dialogRef) => dialogRef.afterOpened().pipe(map(() => document.getElementById(dialogRef.id)))),
      takeUntilDestroyed(),
    )
    .subscribe((dialog) => {
      const text = dialog?.querySelector('mat-dialog-content');
      if (text && !dialog!.matches('[aria-label], [aria-labelledby]')) {
        text.id ||= `${dialog!.id}-text`;
        dialog!.setAttribute('aria-labelledby', text.id);
      }
    });
}
