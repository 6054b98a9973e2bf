/*
 * Draws one wide banner of 1368 by 271 units and returns it inside its frame. Buildings, trees and
 * people have fixed columns, while a generator with a fixed name supplies their heights, sizes and
 * colours, so each call gives the same picture. The sky is written out here because the shared
 * helper covers only 640 by 400.
 */
import { Random } from '../random.ts';
import { frame } from './draw.ts';
import { circle, coats, faces, figure, path, times, tree } from './scene.ts';

const leaves = ['#5f8a6d', '#79a07a', '#93b083', '#4c7765'];

/**
 * Path data for a grid of windows. Three columns from 634 with step 14 stand at 634, 648 and 662,
 * and three rows make nine windows.
 */
const windows = (columns: number, rows: readonly number[], x: number, step: number, height: number): string =>
  rows.map((y) => times(columns, (column) => `M${x + column * step} ${y}h8v${height}h-8z`)).join('');

/** The college on a summer morning, in the shape of the banner over the feed. */
export function panorama(): string {
  const random = new Random('panorama');
  // The wide gap between 352 and 1010 keeps the trunks clear of the buildings.
  const trees = [40, 96, 150, 226, 300, 352, 1010, 1062, 1130, 1206, 1270, 1330];
  // Nobody stands between 612 and 760, where the path comes down from the door.
  const people = [420, 446, 520, 548, 572, 612, 760, 806, 834, 870, 930, 960];
  // Trees draw from the generator before people do, so one more tree also changes everybody on the
  // lawn.
  return frame(
    [
      '<linearGradient id="sky" x2="0" y2="1"><stop stop-color="#bcd8e4"/><stop offset="1" stop-color="#fbead3"/></linearGradient><rect width="1368" height="271" fill="url(#sky)"/>',
      circle('#fff7e4', 1090, 74, 30),
      path(
        '#fff',
        'M180 70a16 16 0 0 1 30-8 20 20 0 0 1 36 4 12 12 0 0 1 4 24h-66a12 12 0 0 1-4-20zM860 48a12 12 0 0 1 23-6 15 15 0 0 1 27 3 9 9 0 0 1 3 18h-50a9 9 0 0 1-3-15z',
        'opacity=".7"',
      ),
      path('#b9cdbb', 'M0 186c140-50 260-40 400-22s280-46 460-22 330-30 508 6v123H0z'),
      path('#e3b79a', 'M470 214v-62h150v62zM748 214v-62h150v62z'),
      path('#d8a688', 'M380 214v-44h90v44zM898 214v-44h90v44z'),
      path('#ecc5a8', 'M620 214v-84h128v84zM662 104V50h44v54z'),
      path(
        '#7d5148',
        'M465 152l14-20h132l14 20zM743 152l14-20h132l14 20zM375 170l14-20h72l14 20zM893 170l14-20h72l14 20zM612 130l72-36 72 36zM656 50l28-34 28 34z',
      ),
      '<circle cx="684" cy="72" r="10" fill="#fff8ea"/><path d="M684 66v6l4 3" stroke="#7d5148" stroke-width="2" fill="none"/>',
      path(
        '#fff3da',
        windows(8, [166, 186], 486, 16, 12) +
          windows(8, [166, 186], 764, 16, 12) +
          windows(5, [182], 392, 16, 12) +
          windows(5, [182], 910, 16, 12) +
          windows(3, [144, 166, 188], 634, 14, 13) +
          windows(3, [144, 166, 188], 706, 14, 13) +
          'M676 214v-26a8 8 0 0 1 16 0v26z',
      ),
      path('#8fb283', 'M0 214c300-14 1000-14 1368 0v57H0z'),
      path('#7ba276', 'M0 232c360-20 900 4 1368-12v51H0z'),
      path('#f1dfc4', 'M676 212h16l40 59h-96z'),
      trees.map((x) => tree(x, random.between(222, 236), 0.85 + random.next() * 0.35, random.pick(leaves))).join(''),
      people.map((x) => figure(x, random.between(238, 262), 1, random.pick(coats), random.pick(faces))).join(''),
    ].join(''),
    1368,
    271,
    '0 0 1368 271',
  );
}
