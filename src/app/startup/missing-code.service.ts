import { DOCUMENT } from '@angular/common';
import { inject, Injector, Service } from '@angular/core';
import { filter, timer } from 'rxjs';
import { openSnackBar } from '../../core/feedback/open-snack-bar';
import { ReloadService } from '../../core/navigation/reload.service';
import { UnsavedChangesService } from '../../core/navigation/unsaved-changes.service';
import { DialogErrorsService } from '../errors/dialog-errors.service';
import { type ErrorText, missingCodeText, offlineText, reloadText } from '../errors/error-texts';
import { UncaughtErrors } from './reports/uncaught-errors';

/** How the browsers, and the framework for its deferred blocks, say that a part of the client could not be fetched. */
const MISSING_CODE = /dynamically imported module|importing a module script|NG0750/i;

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
  private isSettled = false;

  /** The root page calls it once. */
  follow(): void {
    this.uncaughtErrors.pipe(filter(isMissingCode)).subscribe(() => void this.tell());
    // The notice itself must not be among what is missing.
    timer(PREPARATION_DELAY).subscribe(() => void import('@angular/material/snack-bar').catch(() => undefined));
  }

  /** Another page was asked for: nothing holds the member on this one, unless it has unsaved changes. */
  openAnew(url: string): void {
    if (!this.unsavedChanges.exist() && this.window?.navigator.onLine) {
      this.isSettled = true;
      this.window.location.assign(url);
    }
  }

  /** Without a connection the page on show is all there is: to load it anew would take it away. */
  private async tell(): Promise<void> {
    if (this.isSettled) {
      return;
    }
    this.isSettled = true;
    try {
      const textOf = (text: ErrorText) => this.dialogErrors.textOf(text);
      const notice = await (this.window?.navigator.onLine
        ? openSnackBar(this.injector, textOf(missingCodeText), textOf(reloadText), {})
        : openSnackBar(this.injector, textOf(offlineText), undefined, { duration: 5000 }));
      notice?.onAction().subscribe(() => this.reloadService.reload());
      notice?.afterDismissed().subscribe(() => (this.isSettled = false));
    } catch {
      this.isSettled = false;
    }
  }
}
