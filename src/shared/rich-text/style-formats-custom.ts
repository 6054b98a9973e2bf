import type { StyleFormatsCustomEnum } from './style-formats-custom-enum';

/** Chooses the style box of the rich-text editor and the list it offers. */
export interface StyleFormatsCustom {
  /** Offer styles instead of block formats. */
  isStyleFormatsCustom?: boolean;
  styleFormatsCustomEnum?: StyleFormatsCustomEnum;
}
