import { inject, Injector, Service, signal } from '@angular/core';
import type { MatSnackBarConfig } from '@angular/material/snack-bar';
import { LanguageService } from '../translations/language.service';
import { openSnackBar } from './open-snack-bar';

/** The page's loading flag, which the header shows, and the short notice that ends a long operation. */
@Service()
export class ZnLoadingService {
  private readonly injector = inject(Injector);

  readonly isPageLoading = signal(false);
  readonly isWaitingResponse = signal(false);

  start(): void {
    this.isPageLoading.set(true);
  }

  stop(messageKey?: string, action?: string, settings: MatSnackBarConfig = { duration: 2000 }): void {
    this.isPageLoading.set(false);
    if (messageKey && typeof messageKey === 'string') {
      void openSnackBar(this.injector, this.injector.get(LanguageService).translate(messageKey), action, settings);
    }
  }
}
