import { DOCUMENT } from '@angular/common';
import { inject, Injector, Service } from '@angular/core';
import { filter, timer } from 'rxjs';
import { openSnackBar } from '../../core/feedback/open-snack-bar';
import { ZnErrorsService } from '../../core/feedback/zn-errors.service';
import { ReloadService } from '../../core/navigation/reload.service';
import { UnsavedChangesService } from '../../core/navigation/unsaved-changes.service';
import { DialogErrorsService } from '../errors/dialog-errors.service';
import { type ErrorText, missingCodeText, offlineText, reloadText } from '../errors/error-texts';
import { UncaughtErrors } from './reports/uncaught-errors';

/** How the browsers, and the framework for its deferred blocks, say that a part of the client could not be fetched. */
const MISSING_CODE = /dynamically imported module|importing a module script|NG0750/i;
/** A deferred block asks for its code only once: what it was to show is missing until the page is loaded anew. */
const NEVER_ASKED_AGAIN = /NG0750/;

/** By then the first page is complete. */
const PREPARATION_DELAY = 10_000;

export const isMissingCode = (error: unknown): boolean => MISSING_CODE.test(String(error));

/**
 * A new version takes the code of the old one away, so a page that was open meanwhile cannot load what it had not needed
 * until then. It stays as it is, with all that was typed in it, until its member chooses to load it anew.
 */
@Service()
export class MissingCodeService {
  private readonly injector = inject(Injector);
  private readonly window = inject(DOCUMENT).defaultView;
  private readonly uncaughtErrors = inject(UncaughtErrors);
  private readonly unsavedChanges = inject(UnsavedChangesService);
  private readonly reloadService = inject(ReloadService);
  private readonly dialogErrors = inject(DialogErrorsService);
  private readonly errors = inject(ZnErrorsService);
  /** What the notice on show says. */
  private told?: ErrorText;

  /** The root page calls it once. */
  follow(): void {
    this.uncaughtErrors.pipe(filter(isMissingCode)).subscribe((error) => void this.tell(error));
    // The notice itself must not be among what is missing.
    timer(PREPARATION_DELAY).subscribe(() => void import('@angular/material/snack-bar').catch(() => undefined));
  }

  /** Another page was asked for: nothing holds the member on this one, unless it has unsaved changes. */
  openAnew(url: string): void {
    if (!this.unsavedChanges.exist() && this.window?.navigator.onLine) {
      this.told = missingCodeText;
      this.window.location.assign(url);
    }
  }

  /** Without a connection the page on show is all there is: to load it anew would take it away. */
  private async tell(error: unknown): Promise<void> {
    const isOnline = this.window?.navigator.onLine;
    if (!isOnline && NEVER_ASKED_AGAIN.test(String(error))) {
      this.window?.addEventListener('online', () => void this.tell(error), { once: true });
    }
    const text = isOnline ? missingCodeText : offlineText;
    if (this.told === text) {
      return;
    }
    this.told = text;
    const message = this.dialogErrors.textOf(text);
    // The dialog may still say that there is no connection, and would hide what helps by now.
    if (isOnline && this.dialogErrors.plainText() === this.dialogErrors.textOf(offlineText)) {
      this.dialogErrors.onDialogClose();
    }
    try {
      const notice = await (isOnline
        ? openSnackBar(this.injector, message, this.dialogErrors.textOf(reloadText), {})
        : openSnackBar(this.injector, message, undefined, { duration: 5000 }));
      notice?.onAction().subscribe(() => this.reloadService.reload());
      notice?.afterDismissed().subscribe(() => {
        // The offer to reload may have taken the place of the notice that there is no connection.
        if (this.told === text) {
          this.told = undefined;
        }
      });
    } catch {
      this.errors.notifyGenericError(message);
      this.told = undefined;
    }
  }
}
