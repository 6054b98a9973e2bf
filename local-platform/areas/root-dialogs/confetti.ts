/*
 * Builds a Lottie animation as a plain object: forty small rectangles that fall and turn over 60
 * of the 120 frames. Each piece draws its own start, place, spin and colour, then becomes one
 * layer made of fixed and moving properties.
 */
import { Random } from '../../community/random.ts';

const SIZE = 400;
const FRAMES = 120;
const colours = [
  [0.0, 0.31, 0.63],
  [0.87, 0.34, 0.16],
  [0.95, 0.71, 0.2],
  [0.18, 0.5, 0.43],
  [0.54, 0.35, 0.62],
];

const fixed = (value: unknown) => ({ a: 0, k: value });
/**
 * The two easing handles lie at (0,0) and (1,1), which makes the way from start to end linear.
 */
const moving = (from: number, to: number, start: number[], end: number[]) => ({
  a: 1,
  k: [
    { t: from, s: start, i: { x: [1], y: [1] }, o: { x: [0], y: [0] } },
    { t: to, s: end },
  ],
});

/** An animation file of falling confetti. It stays lying in the picture, unless it is to fall again and again. */
export function confetti(isRepeated = false): object {
  const random = new Random('confetti');
  const layers = Array.from({ length: 40 }, (_, index) => {
    const start = random.between(0, FRAMES / 2);
    // A piece starts at frame 60 at the latest, so its fall ends by frame 120, within the
    // animation.
    const end = start + FRAMES / 2;
    const x = random.between(0, SIZE);
    const turn = random.between(180, 720);
    // Repeated pieces end at 410, below the edge at 400, and are gone before the next round. The
    // others stop between 100 and 380 and stay visible up to the last frame.
    const bottom = isRepeated ? SIZE + 10 : random.between(SIZE / 4, SIZE - 20);
    return {
      ind: index + 1,
      ty: 4,
      ip: start,
      op: isRepeated ? end : FRAMES,
      st: 0,
      ks: {
        o: fixed(100),
        r: moving(start, end, [0], [random.chance(0.5) ? turn : -turn]),
        p: moving(start, end, [x, -10, 0], [x + random.between(-60, 60), bottom, 0]),
        a: fixed([0, 0, 0]),
        s: fixed([100, 100, 100]),
      },
      shapes: [
        {
          ty: 'gr',
          it: [
            { ty: 'rc', d: 1, s: fixed([random.between(8, 14), random.between(5, 8)]), p: fixed([0, 0]), r: fixed(1) },
            { ty: 'fl', c: fixed([...random.pick(colours), 1]), o: fixed(100), r: 1 },
            { ty: 'tr', p: fixed([0, 0]), a: fixed([0, 0]), s: fixed([100, 100]), r: fixed(0), o: fixed(100) },
          ],
        },
      ],
    };
  });
  return { v: '5.7.0', fr: 30, ip: 0, op: FRAMES, w: SIZE, h: SIZE, nm: 'Confetti', ddd: 0, assets: [], layers };
}
