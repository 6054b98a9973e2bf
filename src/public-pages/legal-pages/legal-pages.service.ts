import { inject, Service } from '@angular/core';
import { map, type Observable, of } from 'rxjs';
import { LanguageService } from '../../core/translations/language.service';
import { TranslationKeyId } from '../../core/translations/translation-key-id';

export interface LegalPage {
  content: string;
}

const TERMS = 'TermOfUseRichText';
const TERMS_PARTS = ['TermsOfUseHtmlPart1', 'TermsOfUseHtmlPart2'] as const;

/** The legal texts. They are long and rarely read, so the language's table may come without them. */
@Service()
export class LegalPagesService {
  private readonly languageService = inject(LanguageService);

  /** Answers nothing when the text could not be loaded. */
  getLegalPageForView(key: keyof typeof TranslationKeyId): Observable<LegalPage | null> {
    const content = this.languageService.translate(key);
    if (content !== key) {
      return of({ content });
    }
    const ids = [key, ...(key === TERMS ? TERMS_PARTS : [])].map((name) => TranslationKeyId[name]);
    return this.languageService
      .initTranslation(this.languageService.currentLanguage(), ids)
      .pipe(map((isLoaded) => (isLoaded ? { content: this.translateLoaded(key) } : null)));
  }

  /** Some platforms keep their terms in two parts. */
  private translateLoaded(key: string): string {
    const content = this.languageService.translate(key);
    return content === TERMS ? TERMS_PARTS.map((part) => this.languageService.translate(part)).join('') : content;
  }
}
