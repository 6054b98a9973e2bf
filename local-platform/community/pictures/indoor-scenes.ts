/*
 * Draws five indoor scenes as SVG markup on an area of 640 by 400. Each scene takes a random
 * generator, draws its colours, sizes and positions from it and joins the pieces into one string.
 * Later pieces cover earlier ones, so the order in the returned list is the order of depth. The
 * order of the calls on the generator matters as well: one more draw shifts the values of those
 * after it and changes the picture that belongs to a name.
 */
import { circle, coats, faces, figure, path, round, sky, times, type Scene } from './scene.ts';

const bindings = '#c79a4b #a8502f #5d7350 #8a5a78 #e3b98f #43362f #2f5b5e #d8c9a8 #3d4f73 #7a3b2e'.split(' ');

/** Shelves in the old library. */
export const books: Scene = (random) => {
  // Books stand on the line y = bottom and are at most 90 high. On the shelf at 206 the tallest
  // therefore reaches up to 116, just below the board that fills 96 to 110.
  const shelf = (bottom: number): string => {
    let row = '';
    // The header has no step because x moves on by the width of the book just drawn. The last book
    // may run slightly past the right edge at 640.
    for (let x = 8; x < 618;) {
      const width = random.between(11, 25);
      const height = random.between(62, 90);
      row += path(random.pick(bindings), `M${x} ${bottom - height}h${width}v${height}h-${width}z`);
      row += path('#fff', `M${x} ${bottom - height + 10}h${width}v3h-${width}z`, 'opacity=".28"');
      // About one book in seventeen is followed by a wide gap; the others stand almost edge to
      // edge.
      x += width + (random.chance(0.06) ? 18 : 1.5);
    }
    return row;
  };
  // The boards come after the books and cover their lower edge. The lamp gradient comes last so
  // that it tints everything beneath it.
  return [
    '<rect width="640" height="400" fill="#4a3427"/>',
    shelf(96),
    shelf(206),
    shelf(316),
    path('#6d4c37', 'M0 96h640v14H0zM0 206h640v14H0zM0 316h640v14H0z'),
    path('#33231a', 'M0 330h640v70H0z'),
    `<radialGradient id="lamp" cx="${random.pick([0.3, 0.5, 0.7])}" cy=".2" r="1"><stop stop-color="#ffd99a" stop-opacity=".55"/><stop offset="1" stop-color="#1a0f08" stop-opacity=".45"/></radialGradient><rect width="640" height="400" fill="url(#lamp)"/>`,
  ].join('');
};

/** A long table with candles. */
export const supper: Scene = (random) => {
  const lights = random.pick([
    ['#ffe6b0', '#e8744f', '#ff9f5a', '#ffcf7a'],
    ['#bfe3ff', '#7fb6d9', '#c7a8ff', '#ffe6b0'],
  ]);
  // Five rows of the table from the far end to the near one. Row 0 has scale 0.5, y 236 and plates
  // 92 from the middle; row 4 has scale 1.38, y 380 and plates 228 from it.
  const places = times(5, (index) => {
    const size = 0.5 + index * 0.22;
    // The square widens the steps between rows from 9 to 63 units, which gives the table its
    // depth.
    const y = 236 + index * index * 9;
    const offset = 92 + index * 34;
    const plate = (x: number): string =>
      `<g transform="translate(${x} ${y}) scale(${round(size)})"><ellipse rx="26" ry="10" fill="#fff"/><ellipse rx="17" ry="6" fill="#e7ddcf"/></g>`;
    return `${plate(320 - offset)}${plate(320 + offset)}<g transform="translate(320 ${y}) scale(${round(size)})"><rect x="-5" y="-34" width="10" height="32" rx="3" fill="#fff7e6"/><path fill="#ffc35a" d="M0-52c6 8 6 14 0 17-6-3-6-9 0-17z"/><circle cy="-42" r="26" fill="#ffd98a" opacity=".25"/></g>`;
  });
  // The blurred lights must come before the table and the places, because their circles can reach
  // below its far edge at 216.
  return [
    sky('#2a1a1e', '#6b3a26'),
    times(44, () =>
      circle(
        random.pick(lights),
        random.between(0, 640),
        random.between(0, 210),
        random.between(6, 26),
        random.between(1, 5) / 10,
      ),
    ),
    path('#f3e3cd', 'M180 216h280l190 190H-10z'),
    path('#e3cba9', 'M300 216h40l60 190H240z'),
    places,
  ].join('');
};

/** A talk in the lecture hall. */
export const stage: Scene = (random) => {
  // Each bar starts at its top and falls to the common base line at 192, so only the height
  // varies. The pieces are path data and share one path element.
  const bars = times(5, (index) => {
    const height = random.between(12, 46);
    return `M${208 + index * 30} ${192 - height}h22v${height}h-22z`;
  });
  // Heads are 52 apart. The second row starts at 26, half a step, so its heads show between those
  // of the first.
  const row = (y: number, start: number): string =>
    times(
      14,
      (index) =>
        `<circle cx="${start + index * 52}" cy="${y}" r="15"/><path d="M${start + index * 52 - 24} ${y + 50}c0-24 8-34 24-34s24 10 24 34z"/>`,
    );
  const [dark, light, ink] = random.pick([
    ['#10233b', '#1d3d5c', '#2d6b8f'],
    ['#2b1b33', '#53365c', '#7b5aa0'],
    ['#16302b', '#2c5a4f', '#2f6d62'],
  ] as const);
  // The listeners are painted last because they sit nearest and may cover the speaker and the
  // floor.
  return [
    sky(dark, light),
    path('#7fb6d9', 'M320-20 120 280h400z', 'opacity=".16"'),
    '<rect x="180" y="60" width="280" height="150" rx="6" fill="#eaf3f7"/>',
    path(
      ink,
      `M204 84h${random.between(80, 150)}v16H204zM204 112h${random.between(120, 190)}v8H204zM204 128h${random.between(90, 160)}v8H204z`,
    ),
    path('#e08a4a', bars),
    `<circle cx="410" cy="${random.between(150, 166)}" r="26" fill="none" stroke="${ink}" stroke-width="11" stroke-dasharray="${random.between(60, 130)} 60"/>`,
    path('#0c1a2c', 'M0 262h640v138H0z'),
    path(light, 'M120 240h400l60 30H60z'),
    figure(random.pick([110, 520]), 246, 2.4, random.pick(coats), random.pick(faces)),
    `<g fill="#050c16">${row(310, 0)}${row(344, 26)}</g>`,
  ].join('');
};

/** Somebody's desk, seen from above. */
export const desk: Scene = (random) => {
  const wood = random.pick(['#d9b48f', '#e9dfcf', '#3f4f5c', '#a97f5e']);
  // Used as the callback of times without its index: each call draws a new place and angle.
  const sheet = (): string =>
    `<g transform="translate(${random.between(40, 500)} ${random.between(30, 260)}) rotate(${random.between(-20, 20)})"><rect width="104" height="136" rx="3" fill="#fffdf8"/><path d="M14 22h60M14 38h76M14 54h70M14 70h76M14 86h40" stroke="#b9afa3" stroke-width="4" stroke-linecap="round"/></g>`;
  // The sheets lie under the laptop, the cup and the plant because they are painted earlier. The
  // seven leaves are turned by 51 degrees each, which comes to 357 and so nearly closes the
  // circle.
  return [
    `<rect width="640" height="400" fill="${wood}"/>`,
    path(
      '#000',
      times(6, (index) => `M0 ${60 + index * 66}h640v2H0z`),
      'opacity=".08"',
    ),
    times(random.between(2, 4), sheet),
    `<g transform="translate(${random.between(160, 300)} ${random.between(90, 150)}) rotate(${random.between(-8, 8)})"><rect width="230" height="150" rx="10" fill="#2b2f38"/><rect x="10" y="10" width="210" height="122" rx="4" fill="${random.pick(['#9fd0c4', '#f2c37a', '#a9c3ea'])}"/><path d="M26 34h90M26 54h130M26 74h70" stroke="#fff" stroke-width="8" stroke-linecap="round" opacity=".8"/></g>`,
    `<g transform="translate(${random.between(480, 570)} ${random.between(60, 320)})"><circle r="38" fill="#f4ece0"/><circle r="29" fill="#5a3a28"/><path d="M36-8a14 14 0 0 1 0 20" stroke="#f4ece0" stroke-width="8" fill="none"/></g>`,
    `<g transform="translate(${random.between(50, 110)} ${random.between(270, 340)})">${times(7, (index) => `<ellipse rx="9" ry="30" cy="-26" fill="${index % 2 ? '#5f8a6d' : '#79a07a'}" transform="rotate(${index * 51})"/>`)}<circle r="16" fill="#a8502f"/></g>`,
  ].join('');
};

/** The choir in the chapel. */
export const choir: Scene = (random) => {
  // Twelve panes in three columns and four rows, with x as the left edge. Pane 7 falls in column 1
  // and row 2, at x + 22 and y 122. The arched frame is painted over them.
  const glass = (x: number): string =>
    `<g>${times(12, (index) => path(random.pick(['#e0a43a', '#a13d56', '#2d6b8f', '#5d8a6d', '#7b5aa0', '#d9703a']), `M${x + (index % 3) * 22} ${54 + Math.floor(index / 3) * 34}h20v32h-20z`))}${path('none', `M${x - 4} 192V70c0-30 16-48 37-48s37 18 37 48v122z`, 'stroke="#cdbfae" stroke-width="6"')}</g>`;
  // Picked once, so the whole choir wears one colour, while faces are picked for each singer.
  const gown = random.pick(['#7a1f2b', '#24457a', '#2f5b46']);
  return [
    sky('#5b4a45', '#8f7a6b'),
    glass(90),
    glass(286),
    glass(482),
    path('#4a3a35', 'M0 330h640v70H0z'),
    times(2, (row) =>
      times(9 + row, (index) => {
        // The back row has nine singers from 70 to 566, the front row ten from 42 to 600. The
        // shift of 28 places the front heads between those behind.
        const x = 70 - row * 28 + index * 62;
        return (
          figure(x, 330 + row * 42, 2.5, gown, random.pick(faces)) +
          path('#fff', `M${x - 9} ${288 + row * 42}h18v12h-18z`)
        );
      }),
    ),
  ].join('');
};
