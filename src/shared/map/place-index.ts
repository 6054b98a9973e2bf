import Supercluster from 'supercluster';
import type { MapArea, MapPoint } from '../../core/google/map-view';
import { ArrayHelper } from '../../core/helpers/array-helper';
import type { MapPlace } from './map-place';

/** What stands at one spot of a map. */
export interface Pin<T extends MapPlace> extends MapPoint {
  id: string;
  places: readonly T[];
  count: number;
  /** Whether its places lie at several addresses, which a closer look tells apart. */
  isCluster: boolean;
  isInSight: boolean;
}

/** In pixels: pins that are closer to each other become one. */
const REACH = 50;

/** Finds the pins for a part of the map. */
export class PlaceIndex<T extends MapPlace> {
  private readonly index: Supercluster<{ places: T[] }>;
  private readonly addresses: ReadonlyMap<string, T[]>;

  /** From this zoom on, every address has a pin of its own. */
  constructor(places: readonly T[], maxZoom: number) {
    this.addresses = new Map(ArrayHelper.groupBy(places, idOf).map((group) => [idOf(group[0]!), group]));
    this.index = new Supercluster<{ places: T[] }>({ radius: REACH, extent: 256, maxZoom: maxZoom - 1 });
    this.index.load(
      [...this.addresses.values()].map((places) => ({
        type: 'Feature',
        geometry: { type: 'Point', coordinates: [places[0]!.lng, places[0]!.lat] },
        properties: { places },
      })),
    );
  }

  /** Includes what lies just outside, so that a short move of the map uncovers no empty ground. */
  pinsIn({ north, east, south, west }: MapArea, zoom: number): Pin<T>[] {
    const width = (east - west + 360) % 360 || 360;
    const [beside, above] = [width / 4, (north - south) / 4];
    const [from, to] = width + 2 * beside < 360 ? [west - beside, east + beside] : [-180, 180];
    return this.index
      .getClusters([from, Math.max(-90, south - above), to, Math.min(90, north + above)], Math.floor(zoom))
      .map(({ geometry, properties }) => {
        const [lng, lat] = geometry.coordinates as [number, number];
        const isInSight = lat >= south && lat <= north && (lng - west + 360) % 360 <= width;
        if (!('cluster_id' in properties)) {
          return { ...toPin(properties.places), isInSight };
        }
        const id = properties.cluster_id;
        const places = this.index.getLeaves(id, Infinity).flatMap((address) => address.properties.places);
        return { ...toPin(places), id: `cluster ${id}`, lat, lng, isCluster: true, isInSight };
      });
  }

  /** The pin of an address, if something is still there. */
  pinAt(id: string | null): Pin<T> | null {
    const places = id === null ? undefined : this.addresses.get(id);
    return places ? toPin(places) : null;
  }
}

export const idOf = ({ lat, lng }: MapPoint): string => `${lat},${lng}`;

function toPin<T extends MapPlace>(places: readonly T[]): Pin<T> {
  const { lat, lng } = places[0]!;
  const count = places.reduce((sum, place) => sum + (place.count ?? 1), 0);
  return { id: idOf(places[0]!), lat, lng, places, count, isCluster: false, isInSight: true };
}
