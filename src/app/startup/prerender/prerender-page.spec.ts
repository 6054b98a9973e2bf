import { DOCUMENT } from '@angular/common';
import { REQUEST, REQUEST_CONTEXT } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { readDeploymentSettings } from '../../../core/environment/deployment-settings';
import { takeStartAnswers } from '../../../core/gateway/start-answers';
import { PrerenderedGreeting } from './home-greeting';
import { prerenderPage } from './prerender-page';
import type { SeoData } from './seo-data';

describe('prerenderPage', () => {
  const lookUp = vi.fn();
  const settings = { baseUrl: 'https://api.example', cdnUrl: 'https://content.example', poweredByName: '</script>' };

  /** The page that a request to this host gets. */
  const render = async (
    host: string,
    seo: SeoData | null = null,
    answers: Record<string, unknown> = {},
    browser = '',
  ) => {
    const page = document.implementation.createHTMLDocument();
    page.head.innerHTML = '<link id="favicon" rel="icon" href="favicon.ico">';
    lookUp.mockReset().mockImplementation((address: string) => {
      const path = address.replace('https://api.example', '').split('?')[0]!;
      const data = path === '/seo' ? seo : (answers[path] ?? null);
      return Promise.resolve(Response.json({ content: { isSuccess: data !== null, data } }));
    });
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        { provide: DOCUMENT, useValue: page },
        {
          provide: REQUEST,
          useValue: {
            headers: new Headers({ host, cookie: 'a=1', authorization: 'bearer mine', 'user-agent': browser }),
          },
        },
        { provide: REQUEST_CONTEXT, useValue: { settings, phoneBridgeUrl: '/bridge.js' } },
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
      isKnown
        ? [`https://api.example/seo?hostUrl=${host}`, `https://api.example/Horizontal/HorizontalId?url=${host}`]
        : [],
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

  it.each([
    [
      'an app for Android',
      'Mozilla/5.0 (Linux; Android 14; Pixel 8; wv) AppleWebKit/537.36 Chrome/120 Mobile Safari/537.36',
      true,
    ],
    [
      'an app for iPhones',
      'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15 Mobile/15E148',
      true,
    ],
    ['Chrome', 'Mozilla/5.0 (Linux; Android 14; Pixel 8) AppleWebKit/537.36 Chrome/120 Mobile Safari/537.36', false],
    ['Safari', 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) Version/17.0 Mobile/15E148 Safari/604.1', false],
  ])('loads the phone’s bridge in %s: %s', async (_, browser, isLoaded) => {
    const page = await render('alumni.example.org', null, {}, browser);
    expect(page.querySelector('script[src="/bridge.js"]') !== null).toBe(isLoaded);
  });

  it('hands the client what the platform answers to everybody, and greets in its default language', async () => {
    const page = await render('alumni.example.org', null, {
      '/Horizontal/HorizontalId': {
        id: 7,
        dbName: 'alumni',
        name: 'Larkmoor',
        websiteName: 'Larkmoor alumni',
        homeSliderImageUrls: ['/wide.jpg'],
        mobileCoverUrl: '/upright.jpg',
      },
      '/Horizontal/Languages': [
        { sharedLanguageId: 1, culture: 'en-GB', isDefault: false },
        { sharedLanguageId: 5, culture: 'he-IL', isDefault: true },
      ],
      '/Translation/v2/5': { homeSlider1: 'Back to #SchoolName#', joinTheSchoolAlumniCommunity: 'Join <b>now</b>' },
    });
    expect(TestBed.inject(PrerenderedGreeting).greeting()).toEqual({
      widePicture: '/wide.jpg',
      uprightPicture: '/upright.jpg',
      heading: 'Back to Larkmoor',
      lead: '',
      button: '',
    });
    expect([page.documentElement.lang, page.documentElement.dataset['language']]).toEqual(['he-IL', '5']);
    const headers = lookUp.mock.calls.map(([, request]) => (request as RequestInit).headers);
    expect(JSON.stringify(headers)).not.toMatch(/mine|a=1/);

    expect(takeStartAnswers(page.cloneNode(true) as Document, 'other.example.org')).toEqual([]);
    expect(takeStartAnswers(page, 'alumni.example.org').map(([path]) => path)).toEqual([
      '/Horizontal/HorizontalId?url=alumni.example.org',
      '/Horizontal/Languages?isShown=true',
      '/Translation/v2/5',
    ]);
  });
});
