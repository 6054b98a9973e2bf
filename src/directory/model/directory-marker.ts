/** A point of the map, and how many members there are. */
export interface DirectoryMarker {
  coordinates: { lat: number; lng: number };
  count: number;
}
