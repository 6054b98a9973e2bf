import { DOCUMENT, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatDialog } from '@angular/material/dialog';

/**
 * A dialog gives the focus back to what had it. An entry of a menu is gone by then, so the menu's button gets it. For the
 * frame of all pages.
 */
export function returnFocusToMenuButtons(): void {
  const document = inject(DOCUMENT);
  inject(MatDialog)
    .afterOpened.pipe(takeUntilDestroyed())
    .subscribe((dialogRef) => {
      const menu = document.activeElement?.closest('[role="menu"]');
      const button = menu && document.querySelector<HTMLElement>(`[aria-controls="${menu.id}"]`);
      if (button) {
        dialogRef.afterClosed().subscribe(() => {
          if (document.activeElement === document.body) {
            button.focus();
          }
        });
      }
    });
}
