import { DOCUMENT, Pipe, type PipeTransform, inject } from '@angular/core';
import { DomSanitizer, type SafeResourceUrl } from '@angular/platform-browser';
import { parseUrl } from '../../core/helpers/parse-url';

const LOCAL_HOST = /^(localhost|127\.0\.0\.1|\[::1\])$/;

/** Lets a frame show an address over https or from this site; any other address is left out. */
@Pipe({ name: 'znSafeResourceUrl' })
export class SafeResourceUrlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);
  private readonly page = inject(DOCUMENT).location;

  transform(address: string | null | undefined): SafeResourceUrl {
    return this.sanitizer.bypassSecurityTrustResourceUrl(address && this.isSafe(address) ? address : '');
  }

  private isSafe(address: string): boolean {
    const url = parseUrl(address, this.page.href);
    return (
      url?.protocol === 'https:' ||
      (url?.protocol === 'http:' && (url.host === this.page.host || LOCAL_HOST.test(url.hostname)))
    );
  }
}
