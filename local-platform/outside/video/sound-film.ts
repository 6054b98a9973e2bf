import { Random } from '../../community/random.ts';
import type { Colour, Film } from './h264.ts';
import { toMp4 } from './mp4.ts';

const COLUMNS = 40;
const ROWS = 22;
const FRAMES_PER_SECOND = 10;
const SECONDS = 16;

const night: Colour = [36, 138, 126];
const amber: Colour = [170, 70, 160];
const teal: Colour = [130, 140, 95];

/** Bars that follow the sound of a room: wild at first, calm once the panels hang. */
export function soundFilm(): Buffer {
  const random = new Random('sound film');
  let heights = Array.from({ length: COLUMNS }, () => 0);
  const frames: Film['frames'] = Array.from({ length: FRAMES_PER_SECOND * SECONDS }, (_, frame) => {
    const isCalm = frame >= (FRAMES_PER_SECOND * SECONDS) / 2;
    const before = heights;
    heights = before.map((height, column) => {
      const wave = 1 + Math.sin(frame / 3 + column / 4);
      return column % 2 ? 0 : Math.round(isCalm ? 1 + wave : 2 + wave * 4 + random.next() * 6 + height / 6);
    });
    const changed = new Map<number, Colour>();
    for (let square = 0; square < COLUMNS * ROWS; square++) {
      const column = square % COLUMNS;
      const level = ROWS - 2 - Math.floor(square / COLUMNS);
      const isLit = level >= 0 && level < heights[column]!;
      const wasLit = level >= 0 && level < before[column]!;
      const changesTone = frame === (FRAMES_PER_SECOND * SECONDS) / 2 && isLit;
      if (frame === 0 || isLit !== wasLit || changesTone) {
        changed.set(square, isLit ? (isCalm ? teal : amber) : night);
      }
    }
    return changed;
  });
  return toMp4({ columns: COLUMNS, rows: ROWS, frames }, FRAMES_PER_SECOND);
}
