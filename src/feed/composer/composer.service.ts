import { inject, Service } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { MobileService } from '../../core/device/mobile.service';
import { ZnLoadingService } from '../../core/feedback/zn-loading.service';
import type { PostDialogData } from './post-dialog.component';

/** Opens the window in which members write, whose code comes on demand. */
@Service()
export class ComposerService {
  private readonly dialog = inject(MatDialog);
  private readonly loadingService = inject(ZnLoadingService);
  private readonly isMobileModeOn = inject(MobileService).isMobileModeOn;

  async open(data: PostDialogData): Promise<void> {
    this.loadingService.start();
    const { PostDialogComponent } = await import('./post-dialog.component').finally(() => this.loadingService.stop());
    // Asked twice while that takes its time, it opens once.
    if (this.dialog.openDialogs.length === 0) {
      this.dialog.open(PostDialogComponent, {
        // Wide enough for all tools, and the same with and without attachments.
        ...(this.isMobileModeOn() ? { width: '100vw', height: '100%', maxWidth: 'none' } : { width: '550px' }),
        ariaLabelledBy: 'composer-title',
        autoFocus: false,
        panelClass: 'align-panel-to-center',
        data,
      });
    }
  }
}
