import { copyable, event, MVCObject } from './events.ts';
import type { Map, Panes } from './map.ts';
import { Point, toLatLng, type LatLng, type Position, type Size } from './values.ts';

const mapsOf = new WeakMap<OverlayView, Map>();

/** Something that a page draws on the map by itself. Libraries copy these methods, so nothing here has fields. */
export class OverlayView extends MVCObject {
  /** Clicks reach the map only on its own ground here. */
  static preventMapHitsFrom(): void {}

  onAdd(): void {}
  draw(): void {}
  onRemove(): void {}

  getMap(): Map | null {
    return mapsOf.get(this) ?? null;
  }

  setMap(map: Map | null): void {
    const former = mapsOf.get(this);
    if (former === (map ?? undefined)) {
      return;
    }
    if (former) {
      former.overlays.delete(this);
      mapsOf.delete(this);
      this.onRemove();
    }
    if (map) {
      mapsOf.set(this, map);
      map.overlays.add(this);
      setTimeout(() => {
        if (mapsOf.get(this) === map) {
          this.onAdd();
          this.draw();
        }
      });
    }
  }

  getPanes(): Panes | null {
    return this.getMap()?.panes ?? null;
  }

  getProjection(): Record<string, (value: never) => Point | LatLng | null> {
    const toPixel = (position: Position): Point | null => this.getMap()?.toPixel(position) ?? null;
    const toPosition = (point: Point): LatLng | null => this.getMap()?.toPosition(point) ?? null;
    return {
      fromLatLngToDivPixel: toPixel,
      fromLatLngToContainerPixel: toPixel,
      fromDivPixelToLatLng: toPosition,
      fromContainerPixelToLatLng: toPosition,
    };
  }
}
copyable(MVCObject);
copyable(OverlayView);

interface Icon {
  url: string;
  size?: Size;
  scaledSize?: Size;
  anchor?: Point;
}

interface Label {
  text: string;
  color?: string;
  fontSize?: string;
  fontWeight?: string;
  className?: string;
}

export interface MarkerOptions {
  position?: Position | null;
  map?: Map | null;
  title?: string | null;
  icon?: string | Icon | null;
  label?: string | Label | null;
  zIndex?: number | null;
  visible?: boolean | null;
  clickable?: boolean | null;
  opacity?: number | null;
}

const pin: Icon = {
  url: `data:image/svg+xml,${encodeURIComponent(
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 27 43"><path d="M13.5 0C6 0 0 6 0 13.5 0 24 11 28 13.5 43 16 28 27 24 27 13.5 27 6 21 0 13.5 0Z" fill="#d93025"/><circle cx="13.5" cy="13.5" r="5" fill="#8c1c13"/></svg>',
  )}`,
  scaledSize: { width: 27, height: 43 },
};

export class Marker extends OverlayView {
  static readonly MAX_ZINDEX = 1_000_000;

  private readonly element = document.createElement('div');
  private options: MarkerOptions = {};

  constructor(options: MarkerOptions = {}) {
    super();
    this.element.style.cssText = 'position:absolute;display:grid;place-items:center;cursor:pointer';
    for (const name of ['click', 'dblclick', 'mouseover', 'mouseout', 'mousedown', 'mouseup']) {
      this.element.addEventListener(name, (domEvent) =>
        event.trigger(this, name, { latLng: this.getPosition(), domEvent }),
      );
    }
    this.element.addEventListener('keydown', (key) => key.key === 'Enter' && this.element.click());
    this.setOptions(options);
  }

  setOptions({ map, ...options }: MarkerOptions): void {
    this.options = { ...this.options, ...options };
    this.paint();
    if (map !== undefined) {
      this.setMap(map);
    }
  }

  getPosition(): LatLng | null {
    return this.options.position ? toLatLng(this.options.position) : null;
  }

  setPosition(position: Position | null): void {
    this.setOptions({ position });
    event.trigger(this, 'position_changed');
  }

  getTitle = (): string | null | undefined => this.options.title;
  setTitle = (title: string | null): void => this.setOptions({ title });
  getIcon = (): string | Icon | null | undefined => this.options.icon;
  setIcon = (icon: string | Icon | null): void => this.setOptions({ icon });
  getLabel = (): string | Label | null | undefined => this.options.label;
  setLabel = (label: string | Label | null): void => this.setOptions({ label });
  getVisible = (): boolean => this.options.visible !== false;
  setVisible = (visible: boolean): void => this.setOptions({ visible });
  getZIndex = (): number | null | undefined => this.options.zIndex;
  setZIndex = (zIndex: number | null): void => this.setOptions({ zIndex });
  getClickable = (): boolean => this.options.clickable !== false;
  setClickable = (clickable: boolean): void => this.setOptions({ clickable });
  setOpacity = (opacity: number | null): void => this.setOptions({ opacity });
  setAnimation = (): void => undefined;
  setCursor = (): void => undefined;
  setDraggable = (): void => undefined;
  setShape = (): void => undefined;
  /** Where an info window points. */
  getElement = (): HTMLElement => this.element;

  override onAdd(): void {
    this.getPanes()?.markerLayer.append(this.element);
  }

  override onRemove(): void {
    this.element.remove();
  }

  override draw(): void {
    const { position, icon } = this.options;
    const at = position && this.getMap()?.toPixel(position);
    if (at) {
      const { width, height } = this.element.getBoundingClientRect();
      const anchor = (typeof icon === 'object' && icon?.anchor) || new Point(width / 2, height);
      Object.assign(this.element.style, { left: `${at.x - anchor.x}px`, top: `${at.y - anchor.y}px` });
    }
  }

  private paint(): void {
    const { icon, label, title, visible, zIndex, opacity, clickable } = this.options;
    const { url, scaledSize, size } = typeof icon === 'string' ? ({ url: icon } as Icon) : (icon ?? pin);
    const picture = new Image();
    picture.src = url;
    picture.alt = '';
    picture.style.cssText = 'grid-area:1/1;max-width:none';
    const { width, height } = scaledSize ?? size ?? {};
    Object.assign(picture.style, width && height ? { width: `${width}px`, height: `${height}px` } : {});
    picture.onload = () => this.draw();
    this.element.replaceChildren(picture);
    if (label) {
      const { text, color, fontSize, fontWeight, className } =
        typeof label === 'string' ? ({ text: label } as Label) : label;
      const element = document.createElement('span');
      element.textContent = text;
      element.className = className ?? '';
      element.style.cssText = 'grid-area:1/1;font-family:sans-serif';
      Object.assign(element.style, {
        color: color ?? '#000',
        fontSize: fontSize ?? '14px',
        fontWeight: fontWeight ?? '400',
      });
      this.element.append(element);
    }
    this.element.title = title ?? '';
    this.element.hidden = visible === false;
    this.element.style.display = visible === false ? 'none' : 'grid';
    this.element.style.zIndex = String(zIndex ?? 0);
    this.element.style.opacity = String(opacity ?? 1);
    if (clickable !== false) {
      this.element.role = 'button';
      this.element.tabIndex = 0;
      this.element.ariaLabel = title ?? 'Marker';
    }
    this.draw();
  }
}

interface InfoWindowOptions {
  content?: string | Element | Text | null;
  position?: Position | null;
  maxWidth?: number | null;
  pixelOffset?: Size | null;
  ariaLabel?: string | null;
}

interface OpenOptions {
  map?: Map | null;
  anchor?: Marker | null;
  shouldFocus?: boolean;
}

export class InfoWindow extends OverlayView {
  private readonly element = document.createElement('div');
  private readonly body = document.createElement('div');
  private options: InfoWindowOptions = {};
  private anchor?: Marker | null;

  constructor(options: InfoWindowOptions = {}) {
    super();
    this.element.style.cssText =
      'position:absolute;translate:-50% -100%;width:max-content;padding:12px;border-radius:8px;background:#fff;box-shadow:0 2px 7px 1px #0004';
    this.element.role = 'dialog';
    const close = document.createElement('button');
    close.type = 'button';
    close.ariaLabel = 'Close';
    close.textContent = '×';
    close.style.cssText = 'display:block;width:28px;height:28px;margin:-8px -8px 0 auto;font:22px/1 sans-serif';
    close.addEventListener('click', () => {
      this.close();
      event.trigger(this, 'closeclick');
    });
    this.element.append(close, this.body);
    this.setOptions(options);
  }

  setOptions(options: InfoWindowOptions): void {
    this.options = { ...this.options, ...options };
    const { content, maxWidth, ariaLabel } = this.options;
    if (typeof content === 'string') {
      this.body.innerHTML = content;
    } else {
      this.body.replaceChildren(...(content ? [content] : []));
    }
    this.element.style.maxWidth = `${maxWidth ?? 320}px`;
    this.element.ariaLabel = ariaLabel ?? 'Details';
    this.draw();
  }

  getContent = (): InfoWindowOptions['content'] => this.options.content;
  setContent = (content: InfoWindowOptions['content']): void => this.setOptions({ content });
  getPosition = (): LatLng | null => (this.options.position ? toLatLng(this.options.position) : null);
  setPosition = (position: Position | null): void => this.setOptions({ position });
  getZIndex = (): number => 0;
  setZIndex = (): void => undefined;
  focus = (): void => this.element.querySelector('button')?.focus();

  open(mapOrOptions?: Map | OpenOptions | null, marker?: Marker | null): void {
    const isMap = mapOrOptions && 'getDiv' in mapOrOptions;
    const { map, anchor, shouldFocus } = isMap
      ? ({ map: mapOrOptions, anchor: marker } as OpenOptions)
      : (mapOrOptions ?? {});
    this.anchor = anchor;
    this.setMap(map ?? anchor?.getMap() ?? null);
    this.draw();
    setTimeout(() => {
      event.trigger(this, 'domready');
      if (shouldFocus) {
        this.focus();
      }
    });
  }

  close(): void {
    this.setMap(null);
  }

  override onAdd(): void {
    this.getPanes()?.floatPane.append(this.element);
  }

  override onRemove(): void {
    this.element.remove();
  }

  override draw(): void {
    const position = this.anchor?.getPosition?.() ?? this.getPosition();
    const at = position && this.getMap()?.toPixel(position);
    if (at) {
      const above = this.anchor?.getElement?.().offsetHeight ?? 0;
      const { width = 0, height = 0 } = this.options.pixelOffset ?? {};
      Object.assign(this.element.style, { left: `${at.x + width}px`, top: `${at.y - above - 6 + height}px` });
    }
  }
}
