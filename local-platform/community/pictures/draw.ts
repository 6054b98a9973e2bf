import { Random } from '../random.ts';
import { books, choir, desk, stage, supper } from './indoor-scenes.ts';
import { city, college, dusk, lake, meadow, ridge } from './outdoor-scenes.ts';
import type { Scene } from './scene.ts';

export const scenes: Readonly<Record<string, Scene>> = {
  lake,
  dusk,
  college,
  ridge,
  city,
  meadow,
  books,
  supper,
  stage,
  desk,
  choir,
};

/** Pixels of the forms in which a scene can be asked for; the scene fills them and is cut at the edges. */
const forms: Record<string, [width: number, height: number]> = {
  wide: [1440, 900],
  banner: [1368, 271],
  phone: [780, 1688],
  square: [600, 600],
  small: [320, 200],
};

/** "lake", "lake/wide", "lake/12" or "lake/12/square"; the same name gives the same picture. */
export function drawScene(name: string): string | undefined {
  const [scene = '', ...rest] = name.split('/');
  const draw = scenes[scene];
  const [width, height] = forms[rest.at(-1) ?? ''] ?? [1280, 800];
  return draw && frame(draw(new Random(`${scene} ${rest.find((part) => /^\d+$/.test(part)) ?? ''}`)), width, height);
}

export function frame(markup: string, width: number, height: number, viewBox = '0 0 640 400'): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${viewBox}" preserveAspectRatio="xMidYMid slice">${markup}</svg>`;
}
