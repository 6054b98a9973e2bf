/*
 * Registers the public addresses from which pictures and uploaded files are served. A picture
 * route turns its address into a name or number, gets SVG markup from a table or a drawing
 * function and hands it to one helper, which answers with the markup or with a 404. The fixed
 * tables are filled once when the module loads, while faces, company logos and scenes named in an
 * address are drawn per request. Uploads skip that helper and go out with their stored type.
 */
import { personById } from '../people.ts';
import { layout, platform } from '../../areas/platform-settings/platform.ts';
import { bare, Failure, type Bare } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { storedFile } from '../../server/uploads.ts';
import { picture } from './addresses.ts';
import { drawScene, scenes } from './draw.ts';
import { companyLogo, favicon, icon, logo, nobody, page } from './emblem.ts';
import { drawFace } from './face.ts';
import { panorama } from './panorama.ts';

const emblems: Record<string, string> = { logo, icon, favicon, nobody, page, panorama: panorama() };

/** What the client finds on the content server by a fixed name. */
const fixed: Record<string, string | undefined> = {
  'user_icon.png': nobody,
  'user-icon.svg': nobody,
  'edit_image.jpg': drawScene('desk/3'),
  'profile-update.svg': drawScene('desk/2'),
  'group-icon.jpg': drawScene('college/1/square'),
  'groups/premium-groups-limit.svg': drawScene('stage/2'),
  'error-page-bg.png': drawScene('lake/7/wide'),
  'error-page-bg-mobile.png': drawScene('ridge/27/phone'),
};

/** Scenes for the products of which the administration tells. */
const offers: Record<string, string> = {
  quorix: 'stage/4',
  corvel: 'supper/2',
  nimbrel: 'books/5',
  businessdirectory: 'city/3',
};

/** The content server: pictures are drawn when they are asked for, uploads come back as they were. */
export default {
  routes({ open }) {
    open.get('/pictures/people/:id.svg', ({ id }) => drawing(drawFace(personById(id()).face)));
    open.get('/pictures/companies/:name.svg', ({ params }) => drawing(companyLogo(params['name']!)));
    open.get('/pictures/*name', ({ params }) => {
      // The wildcard may give one string or a list of segments, and flat() brings both to one
      // list. For desk/3.svg the segments desk and 3.svg become the name desk/3.
      const name = [params['name']!]
        .flat()
        .join('/')
        .replace(/\.svg$/, '');
      // Emblems come first, and a name that is not among them is taken as a scene.
      return drawing(emblems[name] ?? drawScene(name));
    });
    open.get('/global/event_default_image_:number.jpg', ({ id }) => drawing(eventPicture(id('number'))));
    open.get(['/global/landing-page-:name.svg', '/global/product/landing-page-:name.svg'], ({ params }) =>
      drawing(drawScene(`${offers[params['name']!]}/wide`)),
    );
    open.get('/global/*name', ({ params }) => drawing(fixed[[params['name']!].flat().join('/')]));
    open.get('/images/user_icon.png', () => drawing(nobody));
    open.get('/favicon.ico', () => drawing(favicon));
    open.get('/platform/:id/assets/favicon.ico', () => drawing(favicon));
    open.get('/platform/:id/manifest.json', () => bare(manifest(), 'application/manifest+json'));
    open.get('/uploads/:id', ({ params }) => {
      const file = storedFile(params['id']!);
      if (!file) {
        throw new Failure(404, 'This file is gone.');
      }
      return bare(file.bytes, file.type);
    });
  },
} satisfies Feature;

/**
 * Takes undefined so that callers can pass a failed lookup straight on; an empty string ends in
 * the same 404.
 */
function drawing(svg: string | undefined): Bare {
  if (!svg) {
    throw new Failure(404, 'There is no such picture.');
  }
  return bare(svg, 'image/svg+xml');
}

function eventPicture(number: number): string | undefined {
  const names = Object.keys(scenes);
  // The remainder keeps the index inside the list, however large the number is. With eight names,
  // number 11 would take index 3 and ask for that name followed by /11.
  return drawScene(`${names[number % names.length]}/${number}`);
}

/**
 * Name and colour are read at each call, not once at load. Both icon sizes point to the same
 * address, since an SVG scales to either.
 */
function manifest(): string {
  return JSON.stringify({
    name: platform.websiteName,
    short_name: 'Larkmoor',
    start_url: '/',
    scope: '/',
    display: 'standalone',
    background_color: '#f5f2ed',
    theme_color: layout.primaryColor,
    icons: ['192x192', '512x512'].map((sizes) => ({
      src: picture('icon'),
      sizes,
      type: 'image/svg+xml',
      purpose: 'any maskable',
    })),
  });
}
