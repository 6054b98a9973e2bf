import { ApplicationRef, type Injector } from '@angular/core';
import type { MatSnackBarConfig, MatSnackBarRef } from '@angular/material/snack-bar';

/**
 * Shows a short notice, also when the page that asked for it has gone meanwhile; there is none once the application has
 * ended. Snack bars are loaded for the first one: the first page has no room for them.
 */
export async function openSnackBar(
  injector: Injector,
  message: string,
  action?: string,
  settings: MatSnackBarConfig = { duration: 2000 },
): Promise<MatSnackBarRef<unknown> | undefined> {
  const application = injector.get(ApplicationRef);
  const { MatSnackBar } = await import('@angular/material/snack-bar');
  return application.destroyed ? undefined : application.injector.get(MatSnackBar).open(message, action, settings);
}
