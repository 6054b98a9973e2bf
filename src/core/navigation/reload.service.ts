import { DOCUMENT } from '@angular/common';
import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, map, merge, of, take, timer } from 'rxjs';
import { isNativeApp } from '../device/native-app';

/** How long somebody who signs out waits for the visitors' page, in milliseconds. */
const PATIENCE = 3000;

/** Starts the client anew. */
@Service()
export class ReloadService {
  private readonly document = inject(DOCUMENT);
  private readonly window = this.document.defaultView;
  private readonly router = inject(Router);

  reload(): void {
    if (isNativeApp()) {
      this.window?.restartApp?.();
    } else {
      this.window?.location.reload();
    }
  }

  /** Takes what the page shows away at once: the next one may be long in coming, or never come. */
  startAnew(address = '/'): void {
    this.document.body.replaceChildren();
    this.window?.location.replace(address);
  }

  /**
   * Once a session has ended. The phone app starts anew, though not where it was started: that may be a member's page,
   * which would send a visitor back here.
   */
  async moveToOrigin(address = '/'): Promise<unknown> {
    return isNativeApp() ? this.startAnew(address) : this.router.navigateByUrl(address);
  }

  /** For whoever signs out: nothing stays for the next person, even where the visitors' page cannot be fetched. */
  leaveNothing(): void {
    const isPageOnShow = this.router.navigated;
    merge(this.moveToOrigin(), timer(PATIENCE).pipe(map(() => false)))
      .pipe(
        take(1),
        catchError(() => of(false)),
      )
      .subscribe((hasMoved) => {
        if (isPageOnShow && hasMoved === false) {
          this.startAnew();
        }
      });
  }
}
