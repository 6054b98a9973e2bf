import { inject, Service } from '@angular/core';
import { MobileService } from '../../core/device/mobile.service';
import { DialogLoader } from '../../shared/dialogs/dialog-loader.service';
import type { PostDialogData } from './post-dialog.component';

/** Opens the window in which members write. */
@Service()
export class ComposerService {
  private readonly dialogLoader = inject(DialogLoader);
  private readonly isMobileModeOn = inject(MobileService).isMobileModeOn;

  open(data: PostDialogData): Promise<unknown> {
    return this.dialogLoader.open(async () => (await import('./post-dialog.component')).PostDialogComponent, {
      // Wide enough for all tools, and the same with and without attachments.
      ...(this.isMobileModeOn() ? { width: '100vw', height: '100%', maxWidth: 'none' } : { width: '550px' }),
      ariaLabelledBy: 'composer-title',
      autoFocus: false,
      panelClass: 'align-panel-to-center',
      data,
    });
  }
}
