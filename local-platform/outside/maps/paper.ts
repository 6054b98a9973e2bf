/*
 * Paints the ground of a map: a net of streets, then roads, then towns with their names, each over
 * the former. The towns are fetched and the roads worked out once, while the module loads, so
 * importers wait for that answer. Each painting asks the map's `toPixel` for its places and so
 * follows the centre and zoom of that moment.
 */
import type { Map } from './map.ts';
import type { Point } from './values.ts';

interface Town {
  name: string;
  lat: number;
  lng: number;
}

const towns: Town[] = (await (await fetch(new URL('../towns', import.meta.url))).json()) as Town[];

/**
 * Counted in plain degrees, so it serves to rank neighbours and is no real length.
 */
const distance = (a: Town, b: Town): number => Math.hypot(a.lat - b.lat, a.lng - b.lng);

/** Each town has a road to its two nearest neighbours. */
const roads = towns.flatMap((town) =>
  towns
    .filter((other) => other !== town)
    .sort((a, b) => distance(town, a) - distance(town, b))
    .slice(0, 2)
    .map((other) => [town, other] as const),
);

/** Paints the part of the world that a map shows. */
export function drawPaper(canvas: HTMLCanvasElement, map: Map): void {
  const { clientWidth: width, clientHeight: height } = map.getDiv();
  const context = canvas.getContext('2d');
  if (!context || !width || !height) {
    return;
  }
  // Setting the size also clears the canvas and resets its scale; otherwise the scaling below
  // would add up from one painting to the next.
  canvas.width = width * devicePixelRatio;
  canvas.height = height * devicePixelRatio;
  context.scale(devicePixelRatio, devicePixelRatio);
  context.fillStyle = '#eef1ea';
  context.fillRect(0, 0, width, height);
  drawStreets(context, map, width, height);
  drawRoads(context, map);
  drawTowns(context, map, width, height);
}

/** A net that becomes finer with each step nearer. */
function drawStreets(context: CanvasRenderingContext2D, map: Map, width: number, height: number): void {
  // The fraction of the zoom widens the net from 90 towards 180 pixels, and the next whole zoom
  // starts at 90 again: zoom 9.5 gives about 127.
  const step = 90 * 2 ** (map.getZoom() % 1);
  const { x, y } = map.toPixel({ lat: 0, lng: 0 });
  context.lineWidth = map.getZoom() > 9 ? 4 : 1;
  context.strokeStyle = map.getZoom() > 9 ? '#fff' : '#dfe5dc';
  context.beginPath();
  // The double remainder brings a negative start into the frame: x −100 with step 90 gives −10,
  // then 80.
  for (let at = ((x % step) + step) % step; at < width; at += step) {
    context.moveTo(at, 0);
    context.lineTo(at, height);
  }
  for (let at = ((y % step) + step) % step; at < height; at += step) {
    context.moveTo(0, at);
    context.lineTo(width, at);
  }
  context.stroke();
}

function drawRoads(context: CanvasRenderingContext2D, map: Map): void {
  context.lineWidth = 3;
  context.strokeStyle = '#f3d9a4';
  context.beginPath();
  for (const [from, to] of roads) {
    const [start, end] = [map.toPixel(from), map.toPixel(to)];
    context.moveTo(start.x, start.y);
    context.lineTo(end.x, end.y);
  }
  context.stroke();
}

/** A name that would touch another one stays away. */
function drawTowns(context: CanvasRenderingContext2D, map: Map, width: number, height: number): void {
  const taken: Point[] = [];
  context.font = '12px sans-serif';
  context.textAlign = 'center';
  for (const { name, ...position } of towns) {
    const at = map.toPixel(position);
    const isInside = at.x > 0 && at.y > 0 && at.x < width && at.y < height;
    // Towns earlier in the list win. A name left out is not added to `taken`, so it blocks no
    // other.
    if (!isInside || taken.some(({ x, y }) => Math.abs(x - at.x) < 70 && Math.abs(y - at.y) < 24)) {
      continue;
    }
    taken.push(at);
    context.fillStyle = '#8d877b';
    context.fillRect(at.x - 2, at.y - 2, 4, 4);
    context.fillStyle = '#4b473f';
    context.fillText(name, at.x, at.y + 16);
  }
}
