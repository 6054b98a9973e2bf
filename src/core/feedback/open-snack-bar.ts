import type { Injector } from '@angular/core';
import type { MatSnackBarConfig, MatSnackBarRef } from '@angular/material/snack-bar';

/** Shows a short notice. Snack bars are loaded for the first one: the first page has no room for them. */
export async function openSnackBar(
  injector: Injector,
  message: string,
  action?: string,
  settings: MatSnackBarConfig = { duration: 2000 },
): Promise<MatSnackBarRef<unknown>> {
  const { MatSnackBar } = await import('@angular/material/snack-bar');
  return injector.get(MatSnackBar).open(message, action, settings);
}
