import { find } from 'linkifyjs';
import { isEmail } from '../validators/email-rule';

/** A link that was found in a text. */
export interface TextLink {
  type: string;
  value: string;
  href: string;
}

const PLACEHOLDER = /^([#-])[a-z]{2,80}\1$/i;
const SCHEME = /^[a-z]{1,20}:(\/\/)?(?=.)/i;
// Browsers skip blanks and control characters in front of and inside a scheme.
const SCRIPT_SCHEME = /^(javascript|vbscript):/i;

/** Reads and writes addresses. */
export class UrlHelper {
  /** A typed address as a link (with a scheme) or as it is shown (without). Scripts are no addresses. */
  static getFormattedUrl(address: string | null | undefined, withScheme = false): string {
    if (!address || SCRIPT_SCHEME.test(address.replace(/[\u0000-\u0020\u007f-\u00a0]/g, ''))) {
      return '';
    }
    if (PLACEHOLDER.test(address)) {
      return address;
    }
    if (withScheme) {
      return SCHEME.test(address) ? address : `http://${address}`;
    }
    return address.replace(SCHEME, '');
  }

  /** MIME type of a data address. */
  static getMimeType(address: string): string {
    return /^data:([a-z\d]+\/[a-z\d.+-]+).*,/is.exec(address)?.[1] ?? '';
  }

  /** The content of a data address. */
  static getBase64Data(address: string | null | undefined): string {
    return (address ?? '').replace(/^data:.*;base64,/, '');
  }

  static getFileName(address: string | null | undefined): string {
    return (address ?? '').split('/').at(-1)!.toLowerCase().trim();
  }

  static getLinks(text: string | null | undefined): TextLink[] {
    return text ? find(text, { defaultProtocol: 'https' }) : [];
  }

  static getUrls(text: string | null | undefined, includeEmails = false): string[] {
    return this.getLinks(text)
      .map(({ href }) => href)
      .filter((href) => includeEmails || !isEmail(href));
  }

  static getFirstUrl(text: string | null | undefined, includeEmails = false): string {
    return this.getUrls(text, includeEmails)[0] ?? '';
  }
}
