/**
 * Builds pictures as finished SVG strings. Two outlines, a shield and a bird, are written once and
 * shared by the community's own marks, while the other pictures draw shapes of their own. The
 * fixed ones are built when the module loads; only companyLogo works on demand, deriving letters
 * and colour from a name.
 */
const INK = '#307ab3';
const crest = 'M5 4h44v30c0 12-9 19-22 24C14 53 5 46 5 34z';
const lark =
  'M12 22c8-2 13 0 16 4l4-9c1-3 4-5 7-4l4 2-4 1c-1 9-4 17-13 20l-4 8-2-7c-5-1-8-3-9-6 4 1 8 1 10-1-4-1-7-4-9-8z';
const svg = (width: number, height: number, viewBox: string, markup: string): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${viewBox}">${markup}</svg>`;

export const logo = svg(
  456,
  120,
  '0 0 228 60',
  `<g fill="${INK}"><path opacity=".1" d="${crest}"/><path fill="none" stroke="${INK}" stroke-width="2" d="${crest}"/><path d="${lark}"/>
  <g font-family="Georgia, 'Liberation Serif', serif"><text x="62" y="30" font-size="23" font-weight="700">Larkmoor</text><text x="62" y="48" font-size="13.5">College community</text></g></g>`,
);

/** The lark on the community's colour, with room for the round and square cuts of app icons. */
export const icon = svg(
  512,
  512,
  '0 0 96 96',
  `<rect width="96" height="96" fill="#0050a0"/><g transform="translate(21 18)"><path fill="#fff" d="${crest}"/><path fill="#0050a0" d="${lark}"/></g>`,
);

/**
 * The shield spans 5 to 49 across and 4 to 58 down, so this viewBox leaves 3 units free on each
 * side.
 */
export const favicon = svg(64, 64, '2 1 50 60', `<path fill="#0050a0" d="${crest}"/><path fill="#fff" d="${lark}"/>`);

export const nobody = svg(
  400,
  400,
  '0 0 80 80',
  '<rect width="80" height="80" fill="#e9e4da"/><circle cx="40" cy="32" r="13" fill="#a9a192"/><path fill="#a9a192" d="M14 80c1-18 11-27 26-27s25 9 26 27z"/>',
);

/** The upper part of a written page: what a document looks like before it is opened. */
export const page = svg(
  640,
  400,
  '0 0 320 200',
  '<rect width="320" height="200" fill="#fffdf8"/><path d="M40 42h120" stroke="#6f665b" stroke-width="10"/><path d="M40 74h236M40 94h220M40 114h240M40 134h150M40 168h228M40 188h236" stroke="#cfc6ba" stroke-width="6"/>',
);

/** A company's mark: its initials on a colour of its own. */
export function companyLogo(name: string): string {
  // Words without a letter drop out, and two are kept at most: "The Salt & Rope Works" gives SR.
  const initials = name
    .replace(/^The /, '')
    .split(/[\s-]+/)
    .filter((word) => /\p{L}/u.test(word))
    .slice(0, 2)
    .map((word) => word[0]!.toUpperCase())
    .join('');
  // The same name gives the same hue each time: "AB" sums to (65 + 66) * 7 = 917, and 917 % 360 =
  // 197. The order of the letters plays no part.
  const hue = [...name].reduce((sum, letter) => sum + letter.charCodeAt(0) * 7, 0) % 360;
  return svg(
    240,
    240,
    '0 0 80 80',
    `<rect width="80" height="80" fill="hsl(${hue} 45% 92%)"/><circle cx="64" cy="14" r="30" fill="hsl(${hue} 50% 84%)"/>
    <text x="40" y="51" text-anchor="middle" font-family="Georgia, 'Liberation Serif', serif" font-weight="700" font-size="31" fill="hsl(${hue} 55% 30%)">${initials}</text>`,
  );
}
