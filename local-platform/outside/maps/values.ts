/** Where a value of the map is given as a point or as a plain record. */
export type Position = LatLng | { lat: number; lng: number };

/**
 * A position that has no method to change it. Whatever form it is made from, finite numbers end up
 * with a latitude within ±90 and a longitude within ±180.
 */
export class LatLng {
  private readonly latitude: number;
  private readonly longitude: number;

  constructor(lat: number | Position, lng = 0) {
    const position = typeof lat === 'number' ? { lat, lng } : toRecord(lat);
    // Latitude is cut off at the poles, so 95 becomes 90, while longitude goes round: 190 becomes
    // −170. The second remainder below is for values under −180: −190 gives −10, then 350, then
    // 170.
    this.latitude = Math.max(-90, Math.min(90, position.lat));
    // Pages compare positions exactly, so only what lies outside the world is worked out anew.
    this.longitude = Math.abs(position.lng) <= 180 ? position.lng : ((((position.lng + 180) % 360) + 360) % 360) - 180;
  }

  lat(): number {
    return this.latitude;
  }

  lng(): number {
    return this.longitude;
  }

  /**
   * Compares exactly, without tolerance, so 180 and −180 count as different.
   */
  equals(other: LatLng | null): boolean {
    return other !== null && this.latitude === other.lat() && this.longitude === other.lng();
  }

  toJSON(): { lat: number; lng: number } {
    return { lat: this.latitude, lng: this.longitude };
  }

  toString(): string {
    return `(${this.latitude}, ${this.longitude})`;
  }
}

/**
 * Tells the forms apart by whether `lat` is a method, not by class. A plain record passes through
 * as it is, without the limits that `LatLng` applies.
 */
export const toRecord = (position: Position): { lat: number; lng: number } =>
  typeof position.lat === 'function' ? (position as LatLng).toJSON() : (position as { lat: number; lng: number });

/**
 * May hand back the very same object, which is harmless to share because it does not change.
 */
export const toLatLng = (position: Position): LatLng => (position instanceof LatLng ? position : new LatLng(position));

export interface Box {
  north: number;
  south: number;
  east: number;
  west: number;
}

/**
 * A box that grows by `extend` and `union`, which change it in place and return it for chaining.
 * An undefined `box` means that it holds no position yet.
 */
export class LatLngBounds {
  private box: Box | undefined;

  constructor(southWest?: Position | Box | LatLngBounds | null, northEast?: Position | null) {
    if (southWest instanceof LatLngBounds) {
      this.box = southWest.isEmpty() ? undefined : southWest.toJSON();
    } else if (southWest && 'north' in southWest) {
      this.box = { ...southWest };
    } else {
      // Corners can come in either order, since `extend` sorts out the edges; missing ones are
      // skipped.
      [southWest, northEast].forEach((corner) => corner && this.extend(corner));
    }
  }

  /**
   * The first position makes a box without area, and later ones only push its edges outwards: 10,
   * 20 and then 12, 15 give north 12, south 10, east 20, west 15.
   */
  extend(position: Position): this {
    const { lat, lng } = toRecord(position);
    const { north, south, east, west } = this.box ?? { north: lat, south: lat, east: lng, west: lng };
    // A new object each time, because bounds copied from this one hold the same `box` and must not
    // grow along with it.
    this.box = {
      north: Math.max(north, lat),
      south: Math.min(south, lat),
      east: Math.max(east, lng),
      west: Math.min(west, lng),
    };
    return this;
  }

  union(other: LatLngBounds): this {
    // Empty bounds must be skipped, as the corners they report would widen this box.
    return other.isEmpty() ? this : this.extend(other.getSouthWest()).extend(other.getNorthEast());
  }

  contains(position: Position): boolean {
    const { lat, lng } = toRecord(position);
    const { north, south, east, west } = this.toJSON();
    return !this.isEmpty() && lat <= north && lat >= south && lng <= east && lng >= west;
  }

  /**
   * Edges that only touch count as meeting.
   */
  intersects(other: LatLngBounds): boolean {
    const [a, b] = [this.toJSON(), other.toJSON()];
    return a.south <= b.north && b.south <= a.north && a.west <= b.east && b.west <= a.east;
  }

  equals(other: LatLngBounds | null): boolean {
    return other !== null && JSON.stringify(this) === JSON.stringify(other);
  }

  isEmpty(): boolean {
    return this.box === undefined;
  }

  getCenter(): LatLng {
    const { north, south, east, west } = this.toJSON();
    return new LatLng((north + south) / 2, (east + west) / 2);
  }

  getNorthEast(): LatLng {
    return new LatLng(this.toJSON().north, this.toJSON().east);
  }

  getSouthWest(): LatLng {
    return new LatLng(this.toJSON().south, this.toJSON().west);
  }

  toSpan(): LatLng {
    const { north, south, east, west } = this.toJSON();
    return new LatLng(north - south, east - west);
  }

  /**
   * Empty bounds are reported inside out, with south above north and west beyond east; their
   * centre comes out as 0, 0. Otherwise the inner box itself is returned, not a copy.
   */
  toJSON(): Box {
    return this.box ?? { north: -1, south: 1, east: -180, west: 180 };
  }
}

/**
 * Serves both for pixels in the frame and for points on the square of 256, so a caller must know
 * which of the two it holds.
 */
export class Point {
  x: number;
  y: number;

  constructor(x: number, y: number) {
    this.x = x;
    this.y = y;
  }
}
