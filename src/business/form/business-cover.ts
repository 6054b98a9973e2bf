import type { CroppedImageBlob } from '../../shared/files/cropped-image';
import { UrlHelper } from '../../core/helpers/url-helper';

/** The picture across a business: one of the stock, or one of the member's own. Without both the old one stays. */
export interface BusinessCover {
  stockName: string | null;
  picture: CroppedImageBlob | null;
}

export const stockNames: readonly string[] = Array.from({ length: 8 }, (_, index) => `business${index}.jpg`);

/** The stock picture at an address, if it is one. */
export const stockNameOf = (address: string | null | undefined): string | null =>
  stockNames.find((name) => name === UrlHelper.getFileName(address)) ?? null;
