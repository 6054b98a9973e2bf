import { Injectable, Pipe, type PipeTransform, inject } from '@angular/core';
import { StringHelper, type Replacement } from '../../core/helpers/string-helper';
import { LanguageService } from '../../core/translations/language.service';

/** A letter case for a place on the screen. */
export type TranslateMode = 'title' | 'capitalize_first_letter' | 'menu' | 'tabs' | '';

/**
 * The text of a translation key in the current language. Not pure, because texts that are on the screen follow
 * the language table, which grows when a member's own language arrives.
 */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'translate', pure: false })
export class TranslatePipe implements PipeTransform {
  private readonly languageService = inject(LanguageService);

  transform(
    key: string | number | null | undefined,
    mode?: TranslateMode | null,
    replacements?: readonly Replacement[] | null,
  ): string {
    return StringHelper.replaceAll(inLetterCase(this.languageService.translate(key ?? ''), mode), replacements);
  }
}

function inLetterCase(text: string, mode?: TranslateMode | null): string {
  switch (mode) {
    case 'title':
      return capitalise(text.toLowerCase());
    case 'capitalize_first_letter':
      return capitalise(text);
    case 'menu':
      return text
        .replace(/[\p{L}\p{N}][\p{L}\p{M}\p{N}'’]*/gu, (word) => capitalise(word.toLowerCase()))
        .replace(' A ', ' a ')
        .replace(' An ', ' an ')
        .replace(' Of ', ' of ');
    case 'tabs':
      return text.toUpperCase();
    default:
      return text;
  }
}

const capitalise = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);
