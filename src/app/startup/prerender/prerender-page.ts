import { DOCUMENT } from '@angular/common';
import { inject, REQUEST, REQUEST_CONTEXT } from '@angular/core';
import { Meta, Title, type MetaDefinition } from '@angular/platform-browser';
import { SETTINGS_ELEMENT_ID, type DeploymentSettings } from '../../../core/environment/deployment-settings';
import { PageHeadService } from '../page/page-head.service';
import { bodyScriptsId, carryTrackingCode, headScriptsId } from '../page/tracking-scripts';
import { getSeo, type SeoData } from './seo';

/** Fills the head of the page that the server sends: its settings, and the platform's colours, title and data. */
export async function prerenderPage(): Promise<void> {
  const document = inject(DOCUMENT);
  const head = inject(PageHeadService);
  const meta = inject(Meta);
  const title = inject(Title);
  const host = inject(REQUEST)?.headers.get('host')?.trim() ?? '';
  const { settings } = (inject(REQUEST_CONTEXT) as { settings: Partial<DeploymentSettings> } | null) ?? {
    settings: {},
  };
  writeSettings(document, settings);
  if (settings.baseUrl) {
    connectEarly(head, settings.baseUrl);
  }
  const seo = await getSeo(host, settings.baseUrl ?? '');
  if (!seo) {
    return;
  }
  head.setPlatformLayout(seo.platformLayout);
  if (seo.manifestUrl) {
    writeAppData(seo, head, meta);
  }
  if (seo.metaTags) {
    title.setTitle(seo.title ?? title.getTitle());
    meta.addTags(
      seo.metaTags.map(({ name, property = '', content }): MetaDefinition =>
        name ? { name, content } : { property, content },
      ),
    );
  }
  carryTrackingCode(document, headScriptsId, seo.headTagScriptsCode);
  carryTrackingCode(document, bodyScriptsId, seo.bodyTagScriptsCode);
  head.setFavicon(settings.cdnUrl ?? '', seo.platformId);
}

/** The client reads them before anything else. */
function writeSettings(document: Document, settings: object): void {
  const element = document.createElement('script');
  element.id = SETTINGS_ELEMENT_ID;
  element.type = 'application/json';
  element.textContent = JSON.stringify(settings).replaceAll('<', '\\u003c');
  document.head.appendChild(element);
}

/** The browser reaches the back end while it still loads the client, which then asks without delay. */
function connectEarly(head: PageHeadService, baseUrl: string): void {
  head.appendLinkToHeader('preconnect', baseUrl).setAttribute('crossorigin', '');
}

/** What a browser needs to install the platform's web app. */
function writeAppData(
  { manifestUrl, nativeAppIcon, title, platformLayout }: SeoData,
  head: PageHeadService,
  meta: Meta,
) {
  const icon = nativeAppIcon ?? '';
  const colour = platformLayout?.primaryColor ?? '';
  head.appendLinkToHeader('manifest', manifestUrl!);
  head.appendLinkToHeader('apple-touch-icon', icon);
  meta.addTag({ name: 'apple-mobile-web-app-title', content: title ?? '' });
  if (platformLayout) {
    meta.addTags(
      ['apple-mobile-web-app-status-bar-style', 'msapplication-TileColor', 'theme-color'].map((name) => ({
        name,
        content: colour,
      })),
    );
  }
  meta.addTag({ name: 'msapplication-TileImage', content: icon });
}
