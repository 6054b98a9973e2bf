import type { Injector } from '@angular/core';
import type { MatSnackBarConfig } from '@angular/material/snack-bar';

/** Shows a short notice. Snack bars are loaded for the first one: the first page has no room for them. */
export async function openSnackBar(
  injector: Injector,
  message: string,
  action?: string,
  settings: MatSnackBarConfig = { duration: 2000 },
): Promise<void> {
  const { MatSnackBar } = await import('@angular/material/snack-bar');
  injector.get(MatSnackBar).open(message, action, settings);
}
