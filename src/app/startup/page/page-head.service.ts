import { DOCUMENT } from '@angular/common';
import { inject, Service } from '@angular/core';
import type { PlatformLayout } from '../../../core/settings/platform-layout';
import { platformStyle } from './platform-style';

const LAYOUT_STYLE_ID = 'platform-layout';

/** Gives the page the platform's colours, font and icon: on the server, or in the browser where no server did. */
@Service()
export class PageHeadService {
  private readonly document = inject(DOCUMENT);

  hasPlatformLayout(): boolean {
    return this.document.getElementById(LAYOUT_STYLE_ID) !== null;
  }

  setPlatformLayout(layout: PlatformLayout | null | undefined): void {
    if (layout?.fontPath) {
      this.appendLinkToHeader('stylesheet', layout.fontPath);
    }
    const style = this.document.getElementById(LAYOUT_STYLE_ID) ?? this.document.createElement('style');
    style.id = LAYOUT_STYLE_ID;
    style.textContent = platformStyle(layout);
    this.document.head.appendChild(style);
  }

  /** The page's own icon stays in use where the platform has none. */
  setFavicon(cdnUrl: string, platformId: number | undefined): void {
    this.document.getElementById('favicon')?.remove();
    const link = this.appendLinkToHeader('icon', `${cdnUrl}/platform/${platformId}/assets/favicon.ico`);
    link.type = 'image/x-icon';
    link.addEventListener('error', () => (link.href = 'favicon.ico'), { once: true });
  }

  appendLinkToHeader(rel: string, href: string): HTMLLinkElement {
    const link = this.document.createElement('link');
    link.rel = rel;
    link.href = href;
    this.document.head.appendChild(link);
    return link;
  }
}
