import { inject } from '@angular/core';
import { RedirectCommand, type ResolveFn, Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { LanguageService } from '../../core/translations/language.service';
import { TranslationKeyId } from '../../core/translations/translation-key-id';

const TERMS = 'TermOfUseRichText';
const TERMS_PARTS = ['TermsOfUseHtmlPart1', 'TermsOfUseHtmlPart2'] as const;

/** The text of a legal page. It is long and rarely read, so the language's table may come without it. */
export const legalPageResolver: ResolveFn<string> = async (route) => {
  const languageService = inject(LanguageService);
  const router = inject(Router);
  const key = route.data['contentTranslationKey'] as keyof typeof TranslationKeyId;
  const text = languageService.translate(key);
  if (text !== key) {
    return text;
  }
  const keys = key === TERMS ? [key, ...TERMS_PARTS] : [key];
  const ids = keys.map((name) => TranslationKeyId[name]);
  const isLoaded = await firstValueFrom(languageService.initTranslation(languageService.currentLanguage(), ids), {
    defaultValue: false,
  });
  if (!isLoaded) {
    return new RedirectCommand(router.parseUrl(router.url));
  }
  const loaded = languageService.translate(key);
  return loaded === TERMS ? TERMS_PARTS.map((part) => languageService.translate(part)).join('') : loaded;
};
