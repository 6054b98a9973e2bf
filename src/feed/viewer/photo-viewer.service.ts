import { inject, Service } from '@angular/core';
import { LanguageService } from '../../core/translations/language.service';
import { DialogLoader } from '../../shared/dialogs/dialog-loader.service';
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
  private readonly dialogLoader = inject(DialogLoader);
  private readonly languageService = inject(LanguageService);

  open(source: PhotoSource, index: number): Promise<unknown> {
    return this.dialogLoader.open<PhotoViewerData>(
      async () => (await import('./dialog-images.component')).DialogImagesComponent,
      {
        ariaLabel: this.languageService.translate('photo'),
        data: { source, index },
        panelClass: 'photo-viewer',
        width: '100vw',
        maxWidth: 'none',
        height: '100dvh',
        // Late, the focus would leave a comment that was begun at once.
        delayFocusTrap: false,
      },
    );
  }
}
