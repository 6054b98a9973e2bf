import { select } from 'd3-selection';
import { type D3ZoomEvent, zoom, zoomIdentity, type ZoomTransform } from 'd3-zoom';
import { worldSize } from './world-outlines';

/**
 * Lets the reader come closer to the drawn world and drag it, never beyond its edges. `show` is told what comes into
 * view. Answers how to end that, which brings the whole world back.
 */
export function zoomWorld(drawing: SVGSVGElement, show: (view: ZoomTransform) => void): () => void {
  const world: [[number, number], [number, number]] = [[0, 0], [...worldSize]];
  const behaviour = zoom<SVGSVGElement, unknown>()
    .extent(world)
    .translateExtent(world)
    .scaleExtent([1, Infinity])
    .filter(isForMap)
    // A notch of the wheel doubles it.
    .wheelDelta(({ deltaY }: WheelEvent) => -deltaY / 100)
    .duration(0)
    .on('zoom', ({ transform }: D3ZoomEvent<SVGSVGElement, unknown>) => show(transform));
  const area = select(drawing)
    .call(behaviour)
    // Once the whole world is there, the browser would go on with the page.
    .on('wheel', (event: WheelEvent) => isForMap(event) && event.preventDefault());
  return () => void area.call(behaviour.transform, zoomIdentity).on('.zoom wheel', null);
}

/** The wheel alone and a single finger scroll the page, as on our other maps. */
function isForMap(event: MouseEvent | TouchEvent): boolean {
  if ('touches' in event) {
    return event.touches.length > 1;
  }
  return event.type === 'wheel' ? event.ctrlKey || event.metaKey : !event.ctrlKey && event.button === 0;
}
