import { stripHtml } from './strip-html';

/** A placeholder of a text and what takes its place. */
export interface Replacement {
  replace: string;
  with?: string | number | null;
}

/** What pages do with texts. Everything takes a missing text. */
export class StringHelper {
  /** Starts a mention. */
  static readonly at = '@';
  static readonly space = ' ';
  /** Pattern of a text without markup. */
  static readonly htmlElement = '^[^<>]*$';

  static readonly stripHtml = stripHtml;

  static splitIntoWords(text: string | null | undefined): string[] {
    return text?.trim() ? text.trim().split(/\s+/) : [];
  }

  static splice(text: string, start: number, count: number, insert: string): string {
    return text.slice(0, start) + insert + text.slice(start + Math.abs(count));
  }

  /** Takes the markup of mentions away and leaves their names. */
  static removeHtmlTag(text: string | null | undefined): string {
    return (text ?? '').replace(/<a href=.*?><b>|<\/b><\/a>/gs, '');
  }

  static isPunctuation(text: string): boolean {
    return /^[.,:;!?]/.test(text);
  }

  static truncateByWords(text: string | null | undefined, maxWords = 40, suffix = '...'): string {
    const words = this.splitIntoWords(text);
    return words.length > maxWords ? words.slice(0, maxWords).join(' ') + suffix : (text ?? '');
  }

  /** Cuts at the end of the word that reaches over the limit, or right at the limit. */
  static truncateByLength(text: string | null | undefined, maxLength = 200, suffix = '...', toWordEnd = true): string {
    const trimmed = text?.trim() ?? '';
    const end = toWordEnd ? trimmed.indexOf(' ', maxLength) : maxLength;
    return trimmed.length > maxLength && end >= 0 ? trimmed.slice(0, end) + suffix : (text ?? '');
  }

  /** Takes bare blocks away; tags with attributes stay. */
  static decodeHtml(text: string | null | undefined): string {
    return (text ?? '').replace(/<\/?(div|p|span)>/g, '');
  }

  static isNullOrWhiteSpace(text: string | null | undefined): boolean {
    return !text?.trim();
  }

  static isNullOrEmpty(text: string | null | undefined): boolean {
    return !text?.trim();
  }

  static isFirstCharacterSpace(text: string | null | undefined): boolean {
    return text?.startsWith(' ') ?? false;
  }

  static removeWhitespace(text: string | null | undefined): string {
    return (text ?? '').replace(/\s+/g, '');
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

  static validateEqualNames(a: string, b: string): boolean {
    return a.toLocaleLowerCase() === b.toLocaleLowerCase();
  }
}
