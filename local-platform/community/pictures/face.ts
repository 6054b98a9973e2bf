/*
 * Invents a portrait from a name and a few traits, and draws it as an SVG string. inventFace makes
 * its choices with a generator seeded by the name and returns them as a plain Face; drawFace adds
 * no chance of its own and only turns such a Face into markup. The hair style links the two, as
 * the key into the tables of shapes behind and before the head. Skin, background and clothes have
 * to be in six-digit notation, since mix reads them two digits at a time.
 */
import { Random } from '../random.ts';

/**
 * A style may stand in one shape table, in both or, like bald, in neither; what is absent is not
 * drawn.
 */
type HairStyle = 'short' | 'crop' | 'curls' | 'afro' | 'bob' | 'long' | 'bun' | 'scarf' | 'bald';

export interface Face {
  background: string;
  skin: string;
  hair: string;
  style: HairStyle;
  clothes: string;
  beard?: boolean;
  glasses?: boolean;
  earrings?: boolean;
}

/** From light to dark; an origin in `community/origins.ts` names a range of these. */
const skins = ['#f6dcc6', '#f2cfb3', '#e3b08c', '#d09a72', '#c68a62', '#9a6544', '#7d5138', '#6d4630'];
const clothes =
  '#4a63a3 #50705a #d9a23b #b4493a #7b5aa0 #2c5b8a #a13d56 #8c8f98 #2f6d62 #c2571a #3f5d7d #8a3b4b #e0e0dc'.split(' ');
const backgrounds =
  '#f4e3d7 #cfe3dd #d5e0ea #f3dcd0 #e2e6dc #e6e0ee #d3dccd #dbe8ef #f0e4cd #dce3f0 #e5e9ec #f1dfc4 #dfe9e4 #e9dfcf'.split(
    ' ',
  );
const scarves = '#35606e #8a5a78 #a8502f #50705a #c79a4b'.split(' ');
const lightHair = '#c79a58 #dcc07c #b5512a #7a5232 #6b4a2c #3a2418'.split(' ');
const darkHair = '#1b1a1c #231815 #241a17 #3a2418 #17100e'.split(' ');
const greyHair = '#c9c6c2 #a9a49d #dedbd6'.split(' ');

export interface Looks {
  /** Range of skin tones. */
  skin: readonly [number, number];
  woman: boolean;
  age: number;
  /** Whether a headscarf is likely. */
  scarf?: boolean;
}

export function inventFace(name: string, looks: Looks): Face {
  // The choices share this one generator, so their order counts: a draw added, dropped or moved
  // can change the faces of people whose names stayed the same.
  const random = new Random(`face ${name}`);
  // An index into skins, so the range has to stay within 0 and 7.
  const tone = random.between(...looks.skin);
  // Nobody is grey up to 52; after that the chance grows with age, from 8/30 at 53 through 15/30
  // at 60 to 1 at 75.
  const isGrey = looks.age > 52 && random.chance((looks.age - 45) / 30);
  const womenStyles: HairStyle[] =
    tone > 4 ? ['curls', 'afro', 'bun', 'crop', 'long'] : ['bob', 'long', 'bun', 'curls', 'short'];
  // A style listed twice has twice the chance.
  const menStyles: HairStyle[] =
    tone > 4 ? ['crop', 'crop', 'afro', 'bald'] : ['short', 'short', 'crop', 'curls', 'bald'];
  const style =
    looks.scarf && looks.woman && random.chance(0.45) ? 'scarf' : random.pick(looks.woman ? womenStyles : menStyles);
  // The draws run in the order of the properties. With a scarf, hair holds the colour of the
  // cloth, because drawFace fills the shapes of either table with it.
  return {
    background: random.pick(backgrounds),
    skin: skins[tone]!,
    hair: style === 'scarf' ? random.pick(scarves) : random.pick(isGrey ? greyHair : tone > 2 ? darkHair : lightHair),
    style,
    clothes: random.pick(clothes),
    beard: !looks.woman && random.chance(0.35),
    glasses: random.chance(looks.age > 45 ? 0.4 : 0.2),
    earrings: looks.woman && style !== 'scarf' && random.chance(0.3),
  };
}

/** What is seen of the hair behind the face. */
const behind: Partial<Record<HairStyle, string>> = {
  curls:
    'M34 25a7 7 0 1 1-14 0a7 7 0 1 1 14 0zM38.5 17a7.5 7.5 0 1 1-15 0a7.5 7.5 0 1 1 15 0zM48 13.5a8 8 0 1 1-16 0a8 8 0 1 1 16 0zM56.5 17a7.5 7.5 0 1 1-15 0a7.5 7.5 0 1 1 15 0zM60 25a7 7 0 1 1-14 0a7 7 0 1 1 14 0zM30.5 33a5 5 0 1 1-10 0a5 5 0 1 1 10 0zM59.5 33a5 5 0 1 1-10 0a5 5 0 1 1 10 0z',
  afro: 'M60 28a20 20 0 1 1-40 0a20 20 0 1 1 40 0z',
  bob: 'M22.5 53c-2-22 2-41 17.5-41s19.5 19 17.5 41c-10 3-25 3-35 0z',
  long: 'M20 70c1.5-9 .5-24 2.5-38C24.5 18 31 11.5 40 11.5S55.5 18 57.5 32c2 14 1 29 2.5 38z',
  bun: 'M46.5 11.5a6.5 6.5 0 1 1-13 0a6.5 6.5 0 1 1 13 0z',
  scarf: 'M18 74c2-12 3-20 3.5-34C22 22 29 11 40 11s18 11 18.5 29c.5 14 1.5 22 3.5 34z',
};

/** What falls over the forehead. */
const before: Partial<Record<HairStyle, string>> = {
  short:
    'M25.8 35c-3-15 5-22.5 14.7-22.5S56.5 20 54.2 35c-1-5.5-3-8.5-5.7-10.5-6 2.2-13 2-17.5.5-3 2.5-4.5 5.5-5.2 10z',
  crop: 'M26.2 33c-1-12 5-17.8 13.8-17.8S54.8 21 53.8 33c-.8-4-2-6.6-3.6-8.4-6-2.4-14.4-2.4-20.4 0-1.6 1.8-2.8 4.4-3.6 8.4z',
  curls: 'M27 31c1-8 6-12 13-12s12 4 13 12c-4-4-8-5.5-13-5.5S31 27 27 31z',
  afro: 'M27 31c1-8 6-12 13-12s12 4 13 12c-4-4-8-5.5-13-5.5S31 27 27 31z',
  bob: 'M26.5 36c-1-12 4.5-19.5 13.5-19.5S54.5 24 53.5 36c-2-4-4.5-7.5-8-10-5 4-12 6.5-19 10z',
  long: 'M26.5 36c-1-12 5-20 13.5-20s14.5 8 13.5 20c-3-2-7-6.5-8.5-12.5C41 30 33 33 26.5 36z',
  bun: 'M25.8 35c-2.5-14 4.2-21 14.2-21s16.7 7 14.2 21c-2-7-6-11.5-14.2-12.5C31.8 23.5 27.8 28 25.8 35z',
  scarf:
    'M40 12c12 0 17 10 17 24 0 12-6 22-17 22S23 48 23 36c0-14 5-24 17-24zm0 9c-8 0-11.8 6-11.8 14.5C28.2 44.5 33 50.5 40 50.5s11.8-6 11.8-15C51.8 27 48 21 40 21z',
};

export function drawFace(face: Face): string {
  const { skin, hair, style } = face;
  const shade = mix(skin, '#5a2b12', 0.16);
  // Gives nothing for a shape that the style lacks. Attributes in more must end with a space, as d
  // follows directly.
  const path = (d: string | undefined, fill: string, more = ''): string =>
    d ? `<path fill="${fill}" ${more}d="${d}"/>` : '';
  // Later shapes cover earlier ones: back hair, clothes and neck lie under the head, the front
  // hair lies over it, and glasses come last. For the front hair evenodd leaves the inner outline
  // of the scarf open, so that the face shows.
  return [
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80" width="400" height="400">',
    `<rect width="80" height="80" fill="${face.background}"/>`,
    `<circle cx="58" cy="18" r="46" fill="${mix(face.background, face.clothes, 0.3)}" opacity=".45"/>`,
    path(behind[style], hair),
    path('M9 82c1-15 13-22 31-22s30 7 31 22z', face.clothes),
    path('M33.5 46h13v13c0 3.5-3 5.5-6.5 5.5S33.5 62.5 33.5 59z', shade),
    style === 'scarf'
      ? ''
      : `<g fill="${shade}"><circle cx="26.5" cy="36.5" r="3"/><circle cx="53.5" cy="36.5" r="3"/></g>`,
    path('M26.5 33c0-10 5-16 13.5-16s13.5 6 13.5 16c0 12-5.5 19.5-13.5 19.5S26.5 45 26.5 33z', skin),
    '<path d="M34.5 34.8v.01M45.5 34.8v.01" stroke="#2b1c16" stroke-width="2.6" stroke-linecap="round"/>',
    face.beard
      ? path(
          'M26.8 35c.2 12 5 18 13.2 18s13-6 13.2-18c-1.7 5-4 6.8-6.7 7-2-2-4-2.5-6.5-2.5s-4.5.5-6.5 2.5c-2.7-.2-5-2-6.7-7z',
          hair,
          'opacity=".88" ',
        ) +
        '<path d="M37 45.2c2 1 4 1 6 0" stroke="#fff" stroke-opacity=".75" stroke-width="1.3" fill="none" stroke-linecap="round"/>'
      : '<path d="M36 44c2.6 2 5.4 2 8 0" stroke="#7a2f22" stroke-opacity=".75" stroke-width="1.5" fill="none" stroke-linecap="round"/>',
    path(before[style], hair, 'fill-rule="evenodd" '),
    face.earrings ? '<g fill="#e2b84b"><circle cx="26" cy="41" r="1.3"/><circle cx="54" cy="41" r="1.3"/></g>' : '',
    face.glasses
      ? '<g fill="none" stroke="#3b2f2a" stroke-width="1"><circle cx="34.5" cy="35" r="4.4"/><circle cx="45.5" cy="35" r="4.4"/><path d="M38.9 34.5h2.2M30.1 34.2l-3-1M49.9 34.2l3-1"/></g>'
      : '',
    '</svg>',
  ].join('');
}

/** Of two colours in six-digit notation, `part` of the second in the first. */
export function mix(first: string, second: string, part: number): string {
  // Mixes one pair of digits. With 0.16 of #5a2b12 in #f6dcc6, red is 246 + (90 - 246) * 0.16 =
  // 221.04, which gives dd.
  const channel = (at: number): string => {
    const [a, b] = [first, second].map((colour) => parseInt(colour.slice(at, at + 2), 16)) as [number, number];
    // Without the padding a value below 16 would lose a digit and spoil the colour.
    return Math.round(a + (b - a) * part)
      .toString(16)
      .padStart(2, '0');
  };
  return `#${channel(1)}${channel(3)}${channel(5)}`;
}
