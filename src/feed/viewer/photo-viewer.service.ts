import { inject, Service } from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import { LanguageService } from '../../core/translations/language.service';
import type { PhotoSource } from './photo-source';

/** What the viewer is opened with. */
export interface PhotoViewerData {
  source: PhotoSource;
  /** Position of the first photo on show among all of the source. */
  index: number;
}

/** Shows photos on the whole screen. The viewer's code comes with the first photo. */
@Service()
export class PhotoViewerService {
  private readonly dialog = inject(MatDialog);
  private readonly languageService = inject(LanguageService);

  async open(source: PhotoSource, index: number): Promise<void> {
    const { DialogImagesComponent } = await import('./dialog-images.component');
    // A double click opens it once.
    if (this.dialog.openDialogs.length === 0) {
      this.dialog.open<unknown, PhotoViewerData>(DialogImagesComponent, {
        ariaLabel: this.languageService.translate('photo'),
        data: { source, index },
        panelClass: 'photo-viewer',
        width: '100vw',
        maxWidth: 'none',
        height: '100dvh',
        // Late, the focus would leave a comment that was begun at once.
        delayFocusTrap: false,
      });
    }
  }
}
