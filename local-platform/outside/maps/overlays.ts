/*
 * Lets a page's own subclass draw on a map. `setMap` registers the overlay with the map, whose
 * repaints then call `draw`, and brackets its stay with `onAdd` and `onRemove`. Which map an
 * overlay is on stands in a WeakMap outside the object, so the methods still work once copied to
 * another class.
 */
import { copyable, MVCObject } from './events.ts';
import type { Map, Panes } from './map.ts';
import type { LatLng, Point, Position } from './values.ts';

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
      // Lets the caller's code finish before `onAdd` runs; the check skips an overlay that is on
      // another map, or none, by then.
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
    // Both kinds of pixel are the same here, as the panes start in the frame's corner.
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
