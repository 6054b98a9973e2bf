/*
 * Small helpers that build the SVG pieces from which whole scenes are joined. They return plain
 * strings, either one element or several in painting order. Only the hills use the random
 * generator; the results of the others follow from their arguments alone.
 */
import type { Random } from '../random.ts';

/** A picture of 640 by 400 units: markup without the frame around it. */
export type Scene = (random: Random) => string;

export const path = (fill: string, d: string, more = ''): string =>
  `<path fill="${fill}" d="${d}"${more && ` ${more}`}/>`;

/**
 * The opacity is written only below 1, since 1 is the default of SVG.
 */
export const circle = (fill: string, x: number, y: number, r: number, opacity = 1): string =>
  `<circle fill="${fill}" cx="${round(x)}" cy="${round(y)}" r="${round(r)}"${opacity < 1 ? ` opacity="${opacity}"` : ''}/>`;

/** The whole picture in colours that run from top to bottom. */
export function sky(...colours: string[]): string {
  // Spreads the colours evenly: four of them lie at 0, 1/3, 2/3 and 1. At least two are needed, as
  // a single one would divide 0 by 0.
  const stops = colours.map(
    (colour, index) => `<stop offset="${index / (colours.length - 1)}" stop-color="${colour}"/>`,
  );
  return `<linearGradient id="sky" x2="0" y2="1">${stops.join('')}</linearGradient><rect width="640" height="400" fill="url(#sky)"/>`;
}

export const times = (count: number, draw: (index: number) => string): string =>
  Array.from({ length: count }, (_, index) => draw(index)).join('');

/** A soft line of hills from edge to edge, filled downwards. */
export function hills(random: Random, fill: string, height: number, steepness: number): string {
  // Six points from 0 to 640, each at most half the steepness above or below the height. Height
  // 172 with steepness 70 gives 137 to 207.
  const points = Array.from({ length: 6 }, (_, index) => [index * 128, height + (random.next() - 0.5) * steepness]);
  // After slice the index points to the previous point. Both control points lie 64 units inwards,
  // level with their ends, so the curves join without a kink.
  const curves = points
    .slice(1)
    .map(
      ([x, y], index) =>
        `C${points[index]![0]! + 64} ${round(points[index]![1]!)} ${x! - 64} ${round(y!)} ${x} ${round(y!)}`,
    );
  return path(fill, `M0 ${round(points[0]![1]!)}${curves.join('')}V400H0z`);
}

/** Somebody standing there, seen from afar; `x` and `y` are where the feet are. */
export function figure(x: number, y: number, size: number, coat: string, head = coat): string {
  // Turns an offset from the feet into a scaled position, so a figure grows upwards from where it
  // stands.
  const at = (dx: number, dy: number): string => `${round(x + dx * size)} ${round(y + dy * size)}`;
  return (
    circle(head, x, y - 27 * size, 4.5 * size) +
    path(coat, `M${at(-7, 0)}C${at(-7, -16)} ${at(-5, -21)} ${at(0, -21)}S${at(7, -16)} ${at(7, 0)}z`)
  );
}

/**
 * Here too x and y mark the foot, and the crown is centred 48 times the size above it.
 */
export function tree(x: number, y: number, size: number, leaves: string): string {
  return (
    path('#6b4b3a', `M${round(x - 3 * size)} ${y}h${round(6 * size)}v${round(-30 * size)}h${round(-6 * size)}z`) +
    `<ellipse cx="${x}" cy="${round(y - 48 * size)}" rx="${round(25 * size)}" ry="${round(31 * size)}" fill="${leaves}"/>` +
    `<ellipse cx="${round(x + 7 * size)}" cy="${round(y - 55 * size)}" rx="${round(13 * size)}" ry="${round(18 * size)}" fill="#fff" opacity=".12"/>`
  );
}

export const coats = ['#b4493a', '#2c5b8a', '#d9a23b', '#f4ece0', '#50705a', '#7b5aa0', '#a13d56'];
export const faces = ['#f2cfb3', '#c68a62', '#6d4630', '#e3b08c', '#9a6544'];

export const round = (value: number): number => Math.round(value * 10) / 10;
