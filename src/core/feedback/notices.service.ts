import { inject, Injector, Service } from '@angular/core';
import { LanguageService } from '../translations/language.service';
import type { TranslationKeyId } from '../translations/translation-key-id';
import { openSnackBar } from './open-snack-bar';

/** Says in a short notice what was done. One with a button, or of another duration, is opened by `openSnackBar`. */
@Service()
export class NoticesService {
  private readonly injector = inject(Injector);
  private readonly languageService = inject(LanguageService);

  /** Takes the key of a text, or a text that is put together already. */
  tell(keyOrText: string | TranslationKeyId): void {
    void openSnackBar(this.injector, this.languageService.translate(keyOrText));
  }
}
