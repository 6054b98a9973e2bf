import { FeedFormatType, type FeedRootElement } from '../../../src/feed-import/model/import-feed.ts';
import { inDays, wallClock } from '../../community/time.ts';
import { Failure } from '../../server/answers.ts';
import { escapeHtml } from '../../server/page.ts';
import { settings } from '../../server/settings.ts';

export type Entry = Record<string, string>;

interface OutsideFeed {
  format: FeedFormatType;
  /** Entries by the name of the element that holds one. */
  elements: Record<string, Entry[]>;
}

const day = (days: number, hour: number): string => wallClock(inDays(days, hour));

const openings: Entry[] = [
  {
    title: 'Lighthouse keeper, weekends',
    description: 'The lamp does the work. You keep the stairs dry and the visitors kind.',
    company: 'Riverkeepers Trust',
    location: 'Holmwick',
    link: 'https://careers.riverkeepers.example/lighthouse',
  },
  {
    title: 'Junior cartographer',
    description: 'Draw paths that people really walk.',
    company: 'Tidewater Maps',
    location: 'Bristol',
    link: 'https://tidewater.example/jobs/17',
  },
  // Without an employer it cannot be imported.
  { title: 'Somebody for everything', description: 'We will tell you when you are here.', location: 'Larkmoor' },
];

const dates: Entry[] = [
  {
    headline: 'Open rehearsal of the town orchestra',
    body: 'Come in, sit between the cellos, and stay for tea.',
    begins: day(12, 18),
    ends: day(12, 20),
    town: 'Larkmoor',
    web: 'https://orchestra.example/open-rehearsal',
  },
  {
    headline: 'Night walk along the old canal',
    body: 'Bring a torch and shoes that may get wet.',
    begins: day(19, 20),
    ends: day(19, 23),
    town: 'Holmwick',
    web: '',
  },
];

/** What other sites offer, for an administrator to import. */
const feeds: Record<string, OutsideFeed> = {
  'jobs.rss': { format: FeedFormatType.rss, elements: { item: openings } },
  'jobs.json': { format: FeedFormatType.json, elements: { models: openings } },
  'events.json': {
    format: FeedFormatType.json,
    elements: { dates, halls: [{ name: 'Corn Exchange', town: 'Larkmoor' }] },
  },
  'events.xml': { format: FeedFormatType.xml, elements: { date: dates } },
  // A site that has moved and answers with half a page.
  'broken.rss': { format: FeedFormatType.rss, elements: {} },
};

/** The entries that a feed gives now. Every customer of Symplicity has the same openings. */
export function readFeed(address: string, format: FeedFormatType): OutsideFeed['elements'] {
  const url = URL.parse(/^https?:/.test(address) ? address : `http://${address}`);
  const name = url?.hostname.endsWith('-csm.symplicity.com') ? 'jobs.json' : url?.pathname.split('/').at(-1);
  const feed = feeds[name ?? ''];
  if (!feed || !Object.keys(feed.elements).length) {
    const known = Object.keys(feeds).map((known) => `${settings.url}/outside/feeds/${known}`);
    throw new Failure(400, `There is no feed at this address. The local platform can read ${known.join(', ')}.`);
  }
  if (feed.format !== format) {
    throw new Failure(400, `This feed is not in the format ${FeedFormatType[format].toUpperCase()}.`);
  }
  return feed.elements;
}

export const rootElementsOf = (elements: OutsideFeed['elements']): FeedRootElement[] =>
  Object.entries(elements).map(([key, entries]) => ({
    key,
    values: [...new Set(entries.flatMap((entry) => Object.keys(entry)))],
  }));

/** The feed as its site sends it. */
export function feedFile(name: string): { text: string; type: string } {
  const feed = feeds[name];
  if (!feed) {
    throw new Failure(404, 'There is no such feed.');
  }
  if (feed.format === FeedFormatType.json) {
    return { text: JSON.stringify(feed.elements), type: 'application/json' };
  }
  const element = (key: string, text: string) => `<${key}>${text}</${key}>`;
  const entries = Object.entries(feed.elements).flatMap(([key, all]) =>
    all.map((entry) =>
      element(
        key,
        Object.entries(entry)
          .map(([field, value]) => element(field, escapeHtml(value)))
          .join(''),
      ),
    ),
  );
  return { text: `<feed>${entries.join('')}${entries.length ? '</feed>' : ''}`, type: 'application/xml' };
}
