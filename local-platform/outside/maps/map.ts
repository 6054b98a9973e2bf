/*
 * Shows a map in a given element and keeps its centre and zoom. Setters, buttons, wheel and drag
 * all end in `move`, which limits the zoom, stores the view, repaints and then fires the change
 * events. `redraw` paints the paper, lets the overlays draw themselves and starts the timer for
 * the settling events. `toPixel` and `toPosition` undo each other and read the stored view, so
 * whatever draws with them must run after the view has been stored.
 */
import { event, MVCObject } from './events.ts';
import { drawPaper } from './paper.ts';
import { LatLng, LatLngBounds, Point, toLatLng, type Position } from './values.ts';

export interface MapOptions {
  center?: Position | null;
  zoom?: number | null;
  minZoom?: number | null;
  maxZoom?: number | null;
  draggable?: boolean | null;
  gestureHandling?: string | null;
  disableDefaultUI?: boolean | null;
  zoomControl?: boolean | null;
  fullscreenControl?: boolean | null;
  mapTypeId?: string | null;
}

/** The world as a square of 256 points, as the service's own maps have it. */
export const projection = {
  // Mercator arithmetic: x grows evenly with longitude, and y grows downwards, so the north has
  // the smaller y. Position 0, 0 lands on 128, 128, and longitude 90 on x 192.
  fromLatLngToPoint(position: Position): Point {
    const { lat, lng } = toLatLng(position).toJSON();
    // At a pole the sine is ±1 and the logarithm below would be infinite, so latitudes beyond
    // about 89.2 share one y.
    const sine = Math.max(-0.9999, Math.min(0.9999, Math.sin((lat * Math.PI) / 180)));
    return new Point(128 + (lng * 256) / 360, 128 - (Math.log((1 + sine) / (1 - sine)) * 256) / (4 * Math.PI));
  },
  // Undoes the function above: y 128 gives latitude 0, and y 0 gives about 85.05 degrees north.
  fromPointToLatLng({ x, y }: Point): LatLng {
    const angle = Math.atan(Math.sinh(((128 - y) * 2 * Math.PI) / 256));
    return new LatLng((angle * 180) / Math.PI, ((x - 128) * 360) / 256);
  },
};

/**
 * The order is the stacking order: the constructor appends the panes one by one above the canvas,
 * so a later name covers an earlier one.
 */
const paneNames = ['mapPane', 'overlayLayer', 'markerLayer', 'overlayMouseTarget', 'floatPane'] as const;
export type Panes = Record<(typeof paneNames)[number], HTMLElement>;

/** A map on plain paper: towns, roads between them, and everything that pages put on it. */
export class Map extends MVCObject {
  readonly panes = {} as Panes;
  readonly overlays = new Set<{ draw(): void }>();
  /**
   * The callback makes a fresh list for each index from 0 to 14; one shared array would mix up the
   * positions.
   */
  readonly controls = Array.from({ length: 15 }, () => [] as HTMLElement[]);

  private readonly frame: HTMLElement;
  private readonly canvas = document.createElement('canvas');
  private readonly buttons = document.createElement('div');
  private options: MapOptions = {};
  private center = new LatLng(0, 0);
  private zoom = 2;
  /**
   * Timer of the settling events, replaced by each `redraw`.
   */
  private settling?: ReturnType<typeof setTimeout>;

  constructor(frame: HTMLElement, options: MapOptions = {}) {
    super();
    this.frame = frame;
    // Without `touchAction: 'none'` the browser would take a finger's move for scrolling and
    // cancel the pointer that drags the map.
    Object.assign(frame.style, { position: 'relative', overflow: 'hidden', touchAction: 'none', userSelect: 'none' });
    Object.assign(this.canvas.style, { position: 'absolute', inset: '0', inlineSize: '100%', blockSize: '100%' });
    frame.append(this.canvas);
    for (const name of paneNames) {
      this.panes[name] = document.createElement('div');
      // A pane starts in the top left corner and is given no size, so its children can be placed
      // by the pixels of `toPixel`, while empty ground leaves the pointer to the canvas.
      Object.assign(this.panes[name].style, { position: 'absolute', insetBlockStart: '0', left: '0' });
      frame.append(this.panes[name]);
    }
    // Must come before `setOptions`, which takes the buttons out of their container to show or
    // hide them.
    this.addButtons();
    this.followPointer();
    this.setOptions(options);
    // Also covers a frame that has no size yet when the map is made: it is painted as soon as it
    // gains one.
    new ResizeObserver(() => this.redraw()).observe(frame);
  }

  getDiv(): HTMLElement {
    return this.frame;
  }

  getCenter(): LatLng {
    return this.center;
  }

  getZoom(): number {
    return this.zoom;
  }

  getMapTypeId(): string {
    return this.options.mapTypeId ?? 'roadmap';
  }

  getProjection(): typeof projection {
    return projection;
  }

  getMapCapabilities(): { isAdvancedMarkersAvailable: boolean } {
    return { isAdvancedMarkersAvailable: false };
  }

  /**
   * Undefined while the frame has no width or height; `redraw` uses that to hold back its events.
   * Otherwise the lower left and upper right pixels give the two corners.
   */
  getBounds(): LatLngBounds | undefined {
    const { clientWidth, clientHeight } = this.frame;
    return clientWidth && clientHeight
      ? new LatLngBounds()
          .extend(this.toPosition(new Point(0, clientHeight)))
          .extend(this.toPosition(new Point(clientWidth, 0)))
      : undefined;
  }

  /**
   * Options that are left out keep their former values. Centre and zoom are split off because they
   * live in fields of their own, and null for either means no change.
   */
  setOptions({ center, zoom, ...options }: MapOptions): void {
    this.options = { ...this.options, ...options };
    const { disableDefaultUI, zoomControl, fullscreenControl } = this.options;
    const [zoomIn, zoomOut, fullScreen] = this.buttons.children as unknown as HTMLElement[];
    // A control's own option wins over the general one: with `disableDefaultUI` and `zoomControl`
    // both true, the zoom buttons show and the fullscreen button does not.
    zoomIn!.hidden = zoomOut!.hidden = !(zoomControl ?? !disableDefaultUI);
    fullScreen!.hidden = !(fullscreenControl ?? !disableDefaultUI);
    // Goes through `move` even without a new centre or zoom, so that a changed `minZoom` or
    // `maxZoom` acts on the current zoom at once.
    this.move(center ? toLatLng(center) : this.center, zoom ?? this.zoom);
  }

  setCenter(center: Position): void {
    this.move(toLatLng(center), this.zoom);
  }

  setZoom(zoom: number): void {
    this.move(this.center, zoom);
  }

  /**
   * Only remembered for `getMapTypeId`; no repaint is needed, as the paper does not depend on it.
   */
  setMapTypeId(mapTypeId: string): void {
    this.options = { ...this.options, mapTypeId };
  }

  panTo(center: Position): void {
    this.setCenter(center);
  }

  /**
   * Takes the position that lies x, y pixels from the middle of the frame as the new centre, so a
   * positive x moves the view east.
   */
  panBy(x: number, y: number): void {
    const { clientWidth, clientHeight } = this.frame;
    this.setCenter(this.toPosition(new Point(clientWidth / 2 + x, clientHeight / 2 + y)));
  }

  /**
   * Stays put while the middle of the bounds is in view, even if their edges are not. A frame
   * without size has no bounds and therefore moves.
   */
  panToBounds(bounds: LatLngBounds): void {
    if (!this.getBounds()?.contains(bounds.getCenter())) {
      this.setCenter(bounds.getCenter());
    }
  }

  fitBounds(
    area: LatLngBounds | ReturnType<LatLngBounds['toJSON']>,
    padding: number | Record<string, number> = 45,
  ): void {
    const bounds = new LatLngBounds(area);
    // Different paddings per side are reduced to the largest, which then counts on both sides.
    const space = typeof padding === 'number' ? padding : Math.max(0, ...Object.values(padding));
    const corner = projection.fromLatLngToPoint(bounds.getSouthWest());
    const opposite = projection.fromLatLngToPoint(bounds.getNorthEast());
    // A span of s points is s * 2 ** zoom pixels wide, so the logarithm gives the zoom that fills
    // the free space: 602 pixels less twice 45 leave 512, and a span of 2 points gives log2(256) =
    // 8. The two lower limits keep a tiny frame or a single position from producing an endless or
    // invalid zoom.
    const fit = (size: number, span: number): number => Math.log2(Math.max(1, size - 2 * space) / Math.max(span, 1e-6));
    const zoom = Math.min(
      fit(this.frame.clientWidth, opposite.x - corner.x),
      fit(this.frame.clientHeight, corner.y - opposite.y),
    );
    // The middle is taken on the square, not in degrees, because Mercator stretches latitudes
    // towards the poles and their mean would lie off centre.
    const middle = new Point((corner.x + opposite.x) / 2, (corner.y + opposite.y) / 2);
    // Rounding up would push the edges out of the frame. `move` still applies the zoom limits,
    // which matters for a single position.
    this.move(projection.fromPointToLatLng(middle), Math.floor(zoom));
  }

  /** Where a position lies in the frame. */
  toPixel(position: Position): Point {
    // At zoom 2, with centre 0, 0 and a frame 400 pixels wide, longitude 90 gives (192 − 128) * 4
    // + 200 = 456, just outside on the right.
    const scale = 2 ** this.zoom;
    const point = projection.fromLatLngToPoint(position);
    const center = projection.fromLatLngToPoint(this.center);
    const { clientWidth, clientHeight } = this.frame;
    return new Point((point.x - center.x) * scale + clientWidth / 2, (point.y - center.y) * scale + clientHeight / 2);
  }

  /**
   * A pixel beyond longitude 180 comes back folded into the world, since `LatLng` wraps it.
   */
  toPosition({ x, y }: Point): LatLng {
    const scale = 2 ** this.zoom;
    const center = projection.fromLatLngToPoint(this.center);
    const { clientWidth, clientHeight } = this.frame;
    return projection.fromPointToLatLng(
      new Point(center.x + (x - clientWidth / 2) / scale, center.y + (y - clientHeight / 2) / scale),
    );
  }

  private move(center: LatLng, wantedZoom: number): void {
    const { minZoom, maxZoom } = this.options;
    // Without options the zoom stays within 0 and 21; if the two limits contradict each other, the
    // minimum wins.
    const zoom = Math.max(minZoom ?? 0, Math.min(maxZoom ?? 21, wantedZoom));
    const isZoomed = zoom !== this.zoom;
    const isMoved = !center.equals(this.center);
    // Stored before the repaint and the events, so that handlers already read the new view. A
    // handler that sets the same centre again finds nothing moved and does not set off another
    // event.
    [this.center, this.zoom] = [center, zoom];
    this.redraw();
    if (isMoved) {
      event.trigger(this, 'center_changed');
    }
    if (isZoomed) {
      event.trigger(this, 'zoom_changed');
    }
  }

  private redraw(): void {
    drawPaper(this.canvas, this);
    this.overlays.forEach((overlay) => overlay.draw());
    clearTimeout(this.settling);
    // Restarted by each repaint, so a long drag fires these three events once, 100 ms after its
    // last step.
    this.settling = setTimeout(() => {
      if (this.getBounds()) {
        ['bounds_changed', 'tilesloaded', 'idle'].forEach((name) => event.trigger(this, name));
      }
    }, 100);
  }

  private addButtons(): void {
    // `setOptions` finds the buttons by this order: in, out, full screen.
    const act: [label: string, sign: string, action: () => void][] = [
      ['Zoom in', '+', () => this.setZoom(this.zoom + 1)],
      ['Zoom out', '−', () => this.setZoom(this.zoom - 1)],
      ['Toggle fullscreen view', '□', () => void this.toggleFullScreen()],
    ];
    Object.assign(this.buttons.style, {
      position: 'absolute',
      insetBlockEnd: '10px',
      insetInlineEnd: '10px',
      display: 'grid',
      gap: '2px',
    });
    for (const [label, sign, action] of act) {
      const button = document.createElement('button');
      button.type = 'button';
      button.ariaLabel = label;
      button.textContent = sign;
      button.style.cssText =
        'border:0;width:36px;height:36px;background:#fff;color:#444;font:22px/1 sans-serif;box-shadow:0 1px 4px #0005';
      button.addEventListener('click', action);
      this.buttons.append(button);
    }
    this.frame.append(this.buttons);
  }

  private async toggleFullScreen(): Promise<void> {
    await (document.fullscreenElement ? document.exitFullscreen() : this.frame.requestFullscreen());
  }

  /**
   * Makes drags and clicks out of pointer events. `from` is the last pointer dealt with and is
   * unset while nothing is pressed; `isDragged` decides on release between the two.
   */
  private followPointer(): void {
    let from: PointerEvent | undefined;
    let isDragged = false;
    const pixelOf = ({ clientX, clientY }: MouseEvent): Point => {
      const { left, top } = this.frame.getBoundingClientRect();
      return new Point(clientX - left, clientY - top);
    };
    this.canvas.addEventListener('pointerdown', (pointer) => {
      from = pointer;
      isDragged = false;
      // Keeps the moves and the release coming to the canvas when the pointer leaves it during a
      // drag.
      this.canvas.setPointerCapture(pointer.pointerId);
    });
    this.canvas.addEventListener('pointermove', (pointer) => {
      const { draggable, gestureHandling } = this.options;
      if (!from || draggable === false || gestureHandling === 'none') {
        return;
      }
      // A shaky click is no drag: 3 pixels across and 2 down make about 3.6. `from` stays where it
      // was, so slow small steps add up until they reach 4.
      if (!isDragged && Math.hypot(pointer.clientX - from.clientX, pointer.clientY - from.clientY) < 4) {
        return;
      }
      if (!isDragged) {
        isDragged = true;
        event.trigger(this, 'dragstart');
      }
      // Start less present place: a pointer moved 10 pixels to the right pans by −10, so the
      // ground follows the hand.
      this.panBy(from.clientX - pointer.clientX, from.clientY - pointer.clientY);
      from = pointer;
      event.trigger(this, 'drag');
    });
    this.canvas.addEventListener('pointerup', (pointer) => {
      from = undefined;
      if (isDragged) {
        event.trigger(this, 'dragend');
      } else {
        event.trigger(this, 'click', {
          latLng: this.toPosition(pixelOf(pointer)),
          domEvent: pointer,
          stop: () => undefined,
        });
      }
    });
    this.canvas.addEventListener('dblclick', (click) => this.move(this.toPosition(pixelOf(click)), this.zoom + 1));
    this.canvas.addEventListener('wheel', (wheel) => {
      if (this.options.gestureHandling !== 'none') {
        wheel.preventDefault();
        // Half a zoom step for each wheel event, whatever its size, so the zoom can be a fraction.
        this.setZoom(this.zoom - Math.sign(wheel.deltaY) / 2);
      }
    });
  }
}
