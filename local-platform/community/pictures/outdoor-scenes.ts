/*
 * Draws six outdoor scenes as SVG markup on an area of 640 by 400. Each scene picks a palette or
 * single colours from the random generator, works out positions and returns its layers joined from
 * the farthest to the nearest. Hills fill everything down to the lower edge, so whatever stands in
 * front of them has to come later in the list. Values used by several layers are drawn once
 * beforehand, and moving such a draw changes the later random values too.
 */
import { circle, coats, faces, figure, hills, path, round, sky, times, tree, type Scene } from './scene.ts';

/** Rowers on the college lake. */
export const lake: Scene = (random) => {
  const [top, glow, near, deep] = random.pick([
    ['#bfd9e6', '#f4ead6', '#9fbfc6', '#3f7482'],
    ['#f0b58a', '#fbe3bd', '#c9a58f', '#5b5a78'],
    ['#c8d4da', '#eef1ee', '#a9bcc0', '#4b6a72'],
  ] as const);
  const x = random.between(50, 200);
  const rowers = random.pick([1, 2, 4, 8]);
  const boat = random.pick(['#7a1f2b', '#2d5b8f', '#c79a4b', '#f4ece0']);
  // Each rower takes 36 units and bow and stern 92 together, so eight rowers need 380. As x is at
  // most 200, the boat ends by 580 and stays inside the picture.
  const length = rowers * 36 + 92;
  // The stops at .5 and .52 put a hard shoreline at y 200 to 208. The clip ends at 208 because the
  // hills would otherwise fill the water as well. The group that places the boat opens in one
  // string and closes at the end of the next, so boat and oars have to stay together and in this
  // order.
  return [
    `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="${top}"/><stop offset=".5" stop-color="${glow}"/><stop offset=".52" stop-color="${near}"/><stop offset="1" stop-color="${deep}"/></linearGradient><rect width="640" height="400" fill="url(#sky)"/>`,
    circle('#fff6df', random.between(320, 540), random.between(90, 150), 30),
    `<clipPath id="shore"><path d="M0 0h640v208H0z"/></clipPath><g clip-path="url(#shore)">${hills(random, '#9db9bd', 172, 70)}${hills(random, '#5f8a86', 196, 26)}</g>`,
    `<g stroke="#e9f1ee" stroke-opacity=".55" stroke-width="2" stroke-linecap="round">${times(26, () => `<path d="M${random.between(20, 560)} ${random.between(222, 380)}h${random.between(16, 70)}"/>`)}</g>`,
    `<g transform="translate(${x} ${random.between(255, 300)})">${path(boat, `M0 16h${length}l-18 12H26z`)}<g fill="#22323a">${times(rowers, (index) => `<circle cx="${60 + index * 36}" cy="-14" r="7"/><path d="M${50 + index * 36} 17c0-15 3-23 11-23s11 8 13 23z"/>`)}</g>`,
    `<g stroke="#f6efe2" stroke-width="3" stroke-linecap="round">${times(rowers, (index) => `<path d="M${68 + index * 36} 8l-30 ${index % 2 ? 34 : 30}"/>`)}</g></g>`,
  ].join('');
};

/** The college in the evening, with lanterns and guests on the lawn. */
export const dusk: Scene = (random) => {
  // Three rows of thirty windows, of which about 62 in 100 are lit. A dark one adds nothing to the
  // path but still uses up a random number.
  const windows = times(3, (row) =>
    times(30, (column) => (random.chance(0.62) ? `M${74 + column * 14.8} ${222 + row * 22}h6v12h-6z` : '')),
  );
  const lanterns = times(34, (index) => {
    const x = index * 19.4;
    // The chain hangs from points 330 units apart. The sine is 0 at each of them and 1 halfway, so
    // a lantern at x 165 hangs 13 lower, at y 265.
    const sag = Math.sin(((x % 330) / 330) * Math.PI) * 13;
    return circle('#ffe2a3', x, 252 + sag, 2.2 + random.next() * 1.2);
  });
  // The picked list is spread because sky takes each colour as an argument of its own. The guests
  // get no head colour, which makes them plain silhouettes.
  return [
    sky(
      ...random.pick([
        ['#2b3a66', '#8d6a8f', '#f0a978', '#f7d2a0'],
        ['#16233f', '#34466e', '#6d6a8f', '#c99a8a'],
        ['#3b3560', '#a05f7e', '#f39a6b', '#fbd48d'],
      ]),
    ),
    circle('#ffe9bd', random.between(440, 600), random.between(70, 236), 24, 0.85),
    hills(random, '#5f5379', 262, 46),
    path('#2a2b45', 'M60 300v-96h70v-34l30-34 30 34v34h100v-18h46v18h74v-22l26-22 26 22v22h60v96z'),
    path('#ffd98a', `${windows}M154 168h12v16h-12z`),
    path('#27403a', 'M0 300c160-16 420-16 640 0v100H0z'),
    lanterns,
    times(random.between(6, 18), () => figure(random.between(20, 620), random.between(335, 388), 1.3, '#141b22')),
  ].join('');
};

/** The college on a summer day. */
export const college: Scene = (random) => {
  // Returns path data, not an element, so that all windows can share one path and one colour.
  const window = (x: number, y: number): string => `M${x} ${y}h8v12h-8z`;
  // The first two colours of a season are for the lawns, the other four for the trees. A new
  // season needs the same order.
  const greens = random.pick([
    ['#8fb283', '#7ba276', '#5f8a6d', '#79a07a', '#93b083', '#4c7765'],
    ['#c9a765', '#b08c52', '#c2571a', '#d9a23b', '#a8502f', '#8f7415'],
    ['#e4eaea', '#d3dcdd', '#9fb0aa', '#b7c4bd', '#8ba096', '#c6d0cb'],
  ]);
  // Three trees on either side leave the middle free for the building.
  const trees = [30, 84, 132, 506, 560, 612];
  // For each index the callback gives four windows, two in each wing. Index 0 puts them at x 182
  // and 372, on the heights 228 and 250, and six indexes make 24 windows.
  return [
    sky('#bcd8e4', '#fbead3'),
    circle('#fff7e4', random.between(60, 580), random.between(50, 100), 28),
    hills(random, '#b9cdbb', 220, 60),
    path('#e3b79a', 'M170 276v-62h120v62zM350 276v-62h120v62z'),
    path('#7d5148', 'M165 214l14-20h102l14 20zM345 214l14-20h102l14 20z'),
    path('#ecc5a8', 'M276 276v-84h88v84zM298 166v-54h44v54z'),
    path('#7d5148', 'm268 192 52-36 52 36zM292 112l28-34 28 34z'),
    `<circle cx="320" cy="134" r="10" fill="#fff8ea"/><path d="M320 128v6l4 3" stroke="#7d5148" stroke-width="2" fill="none"/>`,
    path(
      '#fff3da',
      times(6, (index) => [228, 250].map((y) => window(182 + index * 16, y) + window(372 + index * 16, y)).join('')) +
        'M312 276v-26a8 8 0 0 1 16 0v26z',
    ),
    path(greens[0]!, 'M0 276c160-10 480-10 640 0v124H0z'),
    path(greens[1]!, 'M0 320c200-20 420 4 640-12v92H0z'),
    path('#f1dfc4', 'M312 275h16l60 125H252z'),
    times(trees.length, (index) =>
      tree(trees[index]!, random.between(286, 306), 0.9 + random.next() * 0.5, random.pick(greens.slice(2))),
    ),
    times(random.between(5, 12), () =>
      figure(random.between(30, 610), random.between(330, 385), 1.1, random.pick(coats), random.pick(faces)),
    ),
  ].join('');
};

/** Hikers on a ridge. */
export const ridge: Scene = (random) => {
  const [top, low, far, middle, near, people] = random.pick([
    ['#f6d9b8', '#e9a98a', '#c98a83', '#8d5f6d', '#4a3b52', '#241f2e'],
    ['#bcd8e4', '#f4ead6', '#9db9bd', '#5f8a86', '#2f5b5e', '#1b3236'],
    ['#dfe3ee', '#f4e3d7', '#b3b9d1', '#7d84a8', '#454a6d', '#262942'],
  ] as const);
  // Nine points, 80 apart, reach from edge to edge. Odd ones are summits between y 120 and 200,
  // even ones are dips between 215 and 265, so neighbours always alternate.
  const peaks = Array.from(
    { length: 9 },
    (_, index) => `${index * 80} ${index % 2 ? random.between(120, 200) : random.between(215, 265)}`,
  );
  const start = random.between(120, 380);
  return [
    sky(top, low),
    circle('#fff3dc', random.between(100, 540), random.between(70, 150), 36),
    path(far, `M0 250L${peaks.join('L')}V400H0z`),
    hills(random, middle, 285, 70),
    path(near, 'M0 330c140-50 240-30 330-38s200-30 310-4v112H0z'),
    times(random.between(2, 6), (index) => figure(start + index * 32, 302 - index * 1.5, 1.2, people)),
  ].join('');
};

/** A city between morning and evening. */
export const city: Scene = (random) => {
  const [top, low, far, near, light, ground] = random.pick([
    ['#a9cfe0', '#fbe9cf', '#7fa0b3', '#33526a', '#ffe7b3', '#5d8a7a'],
    ['#1b2a49', '#7a5c86', '#2e3d63', '#14203a', '#ffd98a', '#0f1a2e'],
    ['#f3c9a5', '#fbe9cf', '#c79a8f', '#6f4b5a', '#fff0cf', '#8a6a5d'],
  ] as const);
  // Both strings collect path data, so all front houses become one element and all lit windows
  // another.
  let lit = '';
  let near$ = '';
  // The step of 74 to 110 is independent of the width of up to 78, so two houses may overlap by a
  // few units or leave a gap.
  for (let x = random.between(0, 30); x < 600; x += random.between(74, 110)) {
    const width = random.between(46, 78);
    // The y of the roof, not the colour named top. A smaller value gives a taller house, since all
    // of them stand on 340.
    const top$ = random.between(90, 220);
    near$ += `M${x} 340V${top$}h${width}v${340 - top$}z`;
    // Windows begin 12 below the roof and stop above 320. A roof at 100 gives eleven rows, from
    // 112 to 312.
    for (let y = top$ + 12; y < 320; y += 20) {
      // The last column starts at least 9 before the right wall, so a window 6 wide stays within
      // the house.
      for (let column = x + 8; column < x + width - 8; column += 13) {
        lit += random.chance(0.55) ? `M${column} ${y}h6v9h-6z` : '';
      }
    }
  }
  // The far blocks drop by a fixed 210 whatever their height, so a block 80 high runs down to 460.
  // The ground comes last and hides these ends and the feet of the front houses.
  return [
    sky(top, low),
    path(
      far,
      times(14, (index) => `M${index * 47} 330v-${random.between(80, 210)}h42v210z`),
      'opacity=".6"',
    ),
    path(near, near$),
    path(light, lit),
    path(ground, 'M0 332c160-24 480-24 640 0v68H0z'),
  ].join('');
};

/** A picnic on the meadow. */
export const meadow: Scene = (random) => {
  const blanket = random.pick(['#b4493a', '#2d6b8f', '#d9a23b', '#7b5aa0']);
  // The left end of the blanket's upper edge. Stripes and people are placed from it, so they move
  // along with it.
  const x = random.between(200, 340);
  return [
    sky('#c7e0ea', '#f7efdd'),
    circle('#fff7e4', random.between(80, 560), 80, 30),
    hills(random, '#b9cdbb', 200, 60),
    hills(random, '#8fb283', 245, 30),
    times(7, (index) =>
      tree(
        30 + index * 95 + random.between(-20, 20),
        random.between(250, 275),
        0.9 + random.next() * 0.5,
        random.pick(['#5f8a6d', '#79a07a', '#4c7765']),
      ),
    ),
    path('#7ba276', 'M0 300c200-20 420 4 640-12v112H0z'),
    path(blanket, `M${x} 350h190l40 34h-270z`),
    path('#fff', `M${x + 60} 350h16l-4 34h-22zM${x + 130} 350h16l14 34h-22z`, 'opacity=".35"'),
    times(random.between(3, 6), (index) =>
      figure(round(x - 10 + index * 42), 352 - (index % 2) * 6, 1.7, random.pick(coats), random.pick(faces)),
    ),
  ].join('');
};
