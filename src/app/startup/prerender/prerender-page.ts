import { DOCUMENT } from '@angular/common';
import { inject, REQUEST, REQUEST_CONTEXT } from '@angular/core';
import { Meta, Title, type MetaDefinition } from '@angular/platform-browser';
import { SETTINGS_ELEMENT_ID, type DeploymentSettings } from '../../../core/environment/deployment-settings';
import { writeStartAnswers } from '../../../core/gateway/start-answers';
import { ownLanguageOf, type OwnLanguage } from '../../../core/translations/own-texts/load-own-texts';
import { firstCodeAt, firstRequestsAt, type FirstCode } from '../first-pages';
import { PageHeadService } from '../page/page-head.service';
import { bodyScriptsId, carryTrackingCode, headScriptsId } from '../page/tracking-scripts';
import { greetingOf, type HomeGreeting, PrerenderedGreeting } from './home-greeting';
import { askPlatform } from './platform-answers';
import type { SeoData } from './seo-data';

type FirstFiles = Partial<Record<FirstCode | OwnLanguage, string[]>>;

/** What the serving process adds to a request. */
export interface PrerenderContext {
  settings: Partial<DeploymentSettings>;
  /** Where this server reaches the platform, if not under the address that browsers use. */
  platformUrl?: string;
  /** The script of the phone apps that leave it to the page to load it. */
  phoneBridgeUrl?: string;
  /** The files that the client's first pages are made of. */
  firstFiles?: FirstFiles;
}

/** How the browser within a phone app names itself. */
const WITHIN_APP = /; wv\)|\b(iPhone|iPad|iPod)\b(?!.*\bSafari\/)/;

/** Fills the page that the server sends: its settings, and the platform's colours, title, greeting and data. */
export async function prerenderPage(): Promise<void> {
  const document = inject(DOCUMENT);
  const head = inject(PageHeadService);
  const meta = inject(Meta);
  const title = inject(Title);
  const request = inject(REQUEST);
  const host = request?.headers.get('host')?.trim() ?? '';
  const greeting = inject(PrerenderedGreeting).greeting;
  const context = (inject(REQUEST_CONTEXT) as PrerenderContext | null) ?? { settings: {} };
  const { settings, platformUrl, phoneBridgeUrl, firstFiles = {} } = context;
  writeSettings(document, settings);
  if (phoneBridgeUrl && WITHIN_APP.test(request?.headers.get('user-agent') ?? '')) {
    loadPhoneBridge(document, phoneBridgeUrl);
  }
  if (settings.baseUrl?.startsWith('http')) {
    connectEarly(head, settings.baseUrl);
  }
  const answers = await askPlatform(host, platformUrl ?? settings.baseUrl ?? '');
  if (answers.start) {
    writeStartAnswers(document, answers.start);
    greeting.set(greetingOf(answers));
  }
  if (answers.language) {
    document.documentElement.lang = answers.language.culture;
    document.documentElement.setAttribute('data-language', String(answers.language.sharedLanguageId));
  }
  const { seo } = answers;
  if (seo) {
    writePlatform(document, seo, settings.cdnUrl ?? '', head, meta, title);
  }
  const path = new URL(request?.url ?? '/', 'http://here').pathname;
  if (settings.baseUrl && answers.identity && answers.languages) {
    const headers = { HorizontalId: answers.identity.id, HorizontalName: answers.identity.dbName };
    const languages = answers.languages.map(({ sharedLanguageId }) => sharedLanguageId);
    callHostPage(document, 'askEarly', settings.baseUrl, headers, languages, firstRequestsAt(path));
  }
  const ownTexts = firstFiles[ownLanguageOf(answers.language?.culture)] ?? [];
  loadEarly(document, path, firstFiles, ownTexts, greeting());
}

/** Its colours, icon, title and data. */
function writePlatform(
  document: Document,
  seo: SeoData,
  cdnUrl: string,
  head: PageHeadService,
  meta: Meta,
  title: Title,
): void {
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
  head.setFavicon(cdnUrl, seo.platformId);
}

/** The client reads them before anything else. */
function writeSettings(document: Document, settings: object): void {
  const element = document.createElement('script');
  element.id = SETTINGS_ELEMENT_ID;
  element.type = 'application/json';
  element.textContent = asJson(settings);
  document.head.appendChild(element);
}

/** The client waits for it, so browsers, which have no use for it, are spared. */
function loadPhoneBridge(document: Document, address: string): void {
  const script = document.createElement('script');
  script.src = address;
  document.head.appendChild(script);
}

/** The browser reaches the back end while it still loads the client, which then asks without delay. */
function connectEarly(head: PageHeadService, baseUrl: string): void {
  head.appendLinkToHeader('preconnect', baseUrl).setAttribute('crossorigin', '');
}

/**
 * Names the files of the first page, which the browser would otherwise find one by one, and the picture of its greeting.
 * Only the browser knows whether a member comes or a visitor: the host page's own script chooses.
 */
function loadEarly(
  document: Document,
  path: string,
  files: FirstFiles,
  ownTexts: readonly string[],
  greeting: HomeGreeting | null,
): void {
  const filesFor = (isMember: boolean) => [
    ...new Set([...ownTexts, ...firstCodeAt(path, isMember).flatMap((part) => files[part] ?? [])]),
  ];
  const pictures = path === '/' && greeting ? [greeting.widePicture, greeting.uprightPicture] : [];
  callHostPage(document, 'loadEarly', filesFor(true), filesFor(false), pictures);
}

/** Has the host page's own script do something while the rest of the page is still on its way. */
function callHostPage(document: Document, name: string, ...data: unknown[]): void {
  const script = document.createElement('script');
  script.textContent = `${name}(${asJson(data).slice(1, -1)})`;
  document.head.appendChild(script);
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

/** For a script element, which none of its texts may end. */
const asJson = (data: unknown): string => JSON.stringify(data).replaceAll('<', '\\u003c');
