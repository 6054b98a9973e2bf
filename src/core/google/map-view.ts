import { signal } from '@angular/core';

/** A point of the earth, in degrees. */
export interface MapPoint {
  lat: number;
  lng: number;
}

/** What a map shows, in degrees. Its west lies beyond its east where it crosses the date line. */
export interface MapArea {
  north: number;
  east: number;
  south: number;
  west: number;
}

export interface MapViewOptions {
  center: MapPoint;
  zoom: number;
  minZoom: number;
  maxZoom: number;
}

/** Room for the pins, whose tips stand on the points. */
const FRAME = { top: 64, bottom: 24, left: 36, right: 36 };
/** In degrees: what is shown around a single point. */
const SURROUNDINGS = 0.01;

/** A map of the maps library, which has to be loaded, with a layer for elements that move along with it. */
export class MapView {
  private readonly map: google.maps.Map;
  private readonly overlay: google.maps.OverlayView;
  /** The library changes the projection in place. */
  private readonly projection = signal<google.maps.MapCanvasProjection | null>(null, { equal: () => false });
  private readonly lastRest = signal<{ area: MapArea; zoom: number } | null>(null);

  /** What was on show when the map last came to rest. */
  readonly rest = this.lastRest.asReadonly();

  constructor(ground: HTMLElement, layer: HTMLElement, options: MapViewOptions) {
    this.map = new google.maps.Map(ground, { ...options, disableDefaultUI: true, clickableIcons: false });
    this.map.addListener('idle', () => {
      const area = this.map.getBounds()?.toJSON();
      if (area) {
        this.lastRest.set({ area, zoom: this.map.getZoom() ?? options.zoom });
      }
    });
    // Browsers scroll to what takes the focus, which would shift the map within its frame.
    ground.addEventListener('scroll', ({ target }) => (target as Element).scrollTo(0, 0), { capture: true });
    this.overlay = new google.maps.OverlayView();
    this.overlay.onAdd = () => this.overlay.getPanes()?.overlayMouseTarget.append(layer);
    this.overlay.onRemove = () => layer.remove();
    this.overlay.draw = () => this.projection.set(this.overlay.getProjection());
    this.overlay.setMap(this.map);
    google.maps.OverlayView.preventMapHitsFrom(layer);
  }

  /** Where a point lies on the layer, in pixels. */
  toPixel(point: MapPoint): { x: number; y: number } | null {
    return this.projection()?.fromLatLngToDivPixel(new google.maps.LatLng(point)) ?? null;
  }

  center(point: MapPoint): void {
    this.map.panTo(point);
  }

  /** Comes as close to the points as it can with all of them on show. */
  frame(points: readonly MapPoint[]): void {
    const bounds = new google.maps.LatLngBounds();
    points.forEach((point) => bounds.extend(point));
    if (bounds.getNorthEast().equals(bounds.getSouthWest())) {
      const { lat, lng } = bounds.getCenter().toJSON();
      bounds.extend({ lat: lat + SURROUNDINGS, lng: lng + SURROUNDINGS });
      bounds.extend({ lat: lat - SURROUNDINGS, lng: lng - SURROUNDINGS });
    }
    this.map.fitBounds(bounds, FRAME);
  }

  zoomBy(steps: number): void {
    this.map.setZoom((this.map.getZoom() ?? 0) + steps);
  }

  remove(): void {
    this.overlay.setMap(null);
    google.maps.event.clearInstanceListeners(this.map);
  }
}
