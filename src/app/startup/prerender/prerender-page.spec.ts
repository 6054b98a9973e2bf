import { DOCUMENT } from '@angular/common';
import { REQUEST, REQUEST_CONTEXT } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { readDeploymentSettings } from '../../../core/environment/deployment-settings';
import { prerenderPage } from './prerender-page';
import type { SeoData } from './seo';

describe('prerenderPage', () => {
  const lookUp = vi.fn();
  const settings = { baseUrl: 'https://api.example', cdnUrl: 'https://content.example', poweredByName: '</script>' };

  /** The page that a request to this host gets. */
  const render = async (host: string, data: SeoData | null = null) => {
    const page = document.implementation.createHTMLDocument();
    page.head.innerHTML = '<link id="favicon" rel="icon" href="favicon.ico">';
    lookUp.mockReset().mockResolvedValue(Response.json({ content: { isSuccess: true, data } }));
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        { provide: DOCUMENT, useValue: page },
        { provide: REQUEST, useValue: { headers: new Headers({ host }) } },
        { provide: REQUEST_CONTEXT, useValue: { settings } },
      ],
    });
    await TestBed.runInInjectionContext(prerenderPage);
    return page;
  };
  const metaOf = (page: Document) =>
    [...page.head.querySelectorAll('meta[content]')].map((meta) =>
      meta.getAttributeNames().map((name) => meta.getAttribute(name)),
    );

  beforeEach(() => vi.stubGlobal('fetch', lookUp));
  afterEach(() => vi.unstubAllGlobals());

  it.each([
    ['alumni.example.org', true],
    ['10.0.0.7:4000', true],
    ['10.0.0.7', false],
    ['', false],
    ['alumni.example.org/../admin?x=', false],
  ])('looks up the host "%s": %s', async (host, isKnown) => {
    await render(host);
    expect(lookUp.mock.calls.map(([address]) => address as string)).toEqual(
      isKnown ? [`https://api.example/seo?hostUrl=${host}`] : [],
    );
  });

  it('hands over its settings and leaves the page as it is when the platform is not known', async () => {
    const page = await render('alumni.example.org');
    expect(readDeploymentSettings(page)).toMatchObject(settings);
    expect(page.head.querySelector('style')).toBeNull();
    expect(page.getElementById('favicon')).not.toBeNull();
  });

  it('gives the page the platform’s colours, icon, title and data', async () => {
    const page = await render('alumni.example.org', {
      platformId: 7,
      title: 'Alumni',
      platformLayout: { primaryColor: '#1a2b3c' },
      manifestUrl: '/manifest.json',
      nativeAppIcon: '/icon.png',
      metaTags: [{ name: 'description', property: 'og:description', content: 'Come back' }],
    });
    expect(page.title).toBe('Alumni');
    expect(page.head.querySelector('style')?.textContent).toContain('--zn-primary: #1a2b3c;');
    expect([...page.head.querySelectorAll('link')].map((link) => [link.rel, link.getAttribute('href')])).toEqual([
      ['preconnect', 'https://api.example'],
      ['manifest', '/manifest.json'],
      ['apple-touch-icon', '/icon.png'],
      ['icon', 'https://content.example/platform/7/assets/favicon.ico'],
    ]);
    expect(metaOf(page)).toEqual([
      ['apple-mobile-web-app-title', 'Alumni'],
      ['apple-mobile-web-app-status-bar-style', '#1a2b3c'],
      ['msapplication-TileColor', '#1a2b3c'],
      ['theme-color', '#1a2b3c'],
      ['msapplication-TileImage', '/icon.png'],
      ['description', 'Come back'],
    ]);
  });
});
