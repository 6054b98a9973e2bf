import { stripHtml } from './strip-html';

/** A placeholder of a text and what takes its place. */
export interface Replacement {
  replace: string;
  with?: string | number | null;
}

/** What pages do with texts. Everything takes a missing text. */
export class StringHelper {
  static readonly stripHtml = stripHtml;

  /** Takes the markup of mentions away and leaves their names. */
  static removeHtmlTag(text: string | null | undefined): string {
    return (text ?? '').replace(/<a href=.*?><b>|<\/b><\/a>/gs, '');
  }

  /** Cuts at the end of the word that reaches over the limit, or right at the limit. */
  static truncateByLength(text: string | null | undefined, maxLength = 200, suffix = '...', toWordEnd = true): string {
    const trimmed = text?.trim() ?? '';
    const end = toWordEnd ? trimmed.indexOf(' ', maxLength) : maxLength;
    return trimmed.length > maxLength && end >= 0 ? trimmed.slice(0, end) + suffix : (text ?? '');
  }

  /** Fills placeholders such as "#SiteName#", whatever their letter case. */
  static replaceAll(text: string, replacements?: readonly Replacement[] | null): string;
  static replaceAll(text: string | undefined, replacements?: readonly Replacement[] | null): string | undefined;
  static replaceAll(text: string | undefined, replacements?: readonly Replacement[] | null): string | undefined {
    return (replacements ?? []).reduce(
      (filled, { replace, with: value }) =>
        replace ? filled?.replace(new RegExp(this.escapeRegExp(replace), 'gi'), () => `${value ?? ''}`) : filled,
      text,
    );
  }

  static escapeRegExp(text: string): string {
    return text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
  }
}
