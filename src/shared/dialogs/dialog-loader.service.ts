import type { ComponentType } from '@angular/cdk/portal';
import { inject, Service } from '@angular/core';
import { MatDialog, type MatDialogConfig } from '@angular/material/dialog';
import { firstValueFrom } from 'rxjs';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import { injectNextPageAddress, pathOf } from '../../core/navigation/page-address';

/** Opens dialogs whose code comes on demand. */
@Service()
export class DialogLoader {
  private readonly dialog = inject(MatDialog);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly pageAddress = injectNextPageAddress();
  private lastRequest = 0;

  /**
   * Answers what the dialog was closed with. While the code is on its way the member may press again, or go to another
   * page: only the last request opens its dialog, and only on the page that it came from.
   */
  async open<Data, Result = unknown>(
    load: () => Promise<ComponentType<unknown>>,
    config: MatDialogConfig<Data>,
  ): Promise<Result | undefined> {
    const request = ++this.lastRequest;
    const page = pathOf(this.pageAddress());
    this.loadingService.start();
    const component = await load().finally(() => this.loadingService.stop());
    return request === this.lastRequest && page === pathOf(this.pageAddress())
      ? firstValueFrom(this.dialog.open<unknown, Data, Result>(component, config).afterClosed())
      : undefined;
  }
}
