import type { MapPoint } from '../../core/google/map-view';

/** Something that a map shows: a person, a business, an event, or how many there are of them at an address. */
export interface MapPlace extends MapPoint {
  name: string;
  /** A face or a logo; without one the pin shows the icon. */
  photoUrl?: string | null;
  /** The name of a Material icon; a place mark if there is none. */
  icon?: string;
  /** How many members the place stands for. */
  count?: number;
  /** Where the name above its card leads. */
  link?: { id: string; address: string };
}
