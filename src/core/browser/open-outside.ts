import { UrlHelper } from '../helpers/url-helper';

/**
 * Opens an address that somebody typed in a new window, which gets no hold on this one. Answers false for anything but
 * a web page.
 */
export function openOutside(address: string): boolean {
  const url = UrlHelper.getFormattedUrl(address.trim(), true);
  const isWebPage = /^https?:\/\//i.test(url);
  if (isWebPage) {
    window.open(url, '_blank', 'noopener');
  }
  return isWebPage;
}
