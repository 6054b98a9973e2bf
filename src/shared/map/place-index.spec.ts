/*
 * Checks which pins the index returns for an area and a zoom, mostly on one shared index of four
 * places at three addresses. The `pinsIn` helper cuts each pin down to the fields that the tests
 * compare.
 */
import type { MapArea } from '../../core/google/map-view';
import { PlaceIndex } from './place-index';

const place = (name: string, lat: number, lng: number, count?: number) => ({ name, lat, lng, count });
const around = (lat: number, lng: number, reach: number): MapArea => ({
  north: lat + reach,
  south: lat - reach,
  east: lng + reach,
  west: lng - reach,
});

describe('PlaceIndex', () => {
  const index = new PlaceIndex(
    [place('Ann', 50, 10), place('Ben', 50, 10), place('Cleo', 50.001, 10, 5), place('Dov', 20, 179.9)],
    12,
  );
  const pinsIn = (area: MapArea, zoom: number) =>
    index.pinsIn(area, zoom).map(({ places, count, isCluster, isInSight }) => ({
      names: places.map(({ name }) => name).join(),
      count,
      isCluster,
      isInSight,
    }));

  it('joins what is too close to tell apart, but for addresses at the closest look', () => {
    expect(pinsIn(around(50, 10, 1), 9)).toEqual([
      { names: 'Ann,Ben,Cleo', count: 7, isCluster: true, isInSight: true },
    ]);
    // Cleo is still less than 5 pixels from the others here, far below the reach of 50, but the
    // index stops joining at its `maxZoom` of 12.
    expect(pinsIn(around(50, 10, 0.1), 12)).toEqual([
      { names: 'Ann,Ben', count: 2, isCluster: false, isInSight: true },
      { names: 'Cleo', count: 5, isCluster: false, isInSight: true },
    ]);
  });

  it('can tell every address apart from any distance', () => {
    const { length } = new PlaceIndex([place('Ann', 50, 10), place('Ben', 50.001, 10)], 0).pinsIn(around(50, 10, 9), 3);
    expect(length).toBe(2);
  });

  // The second area is 9 degrees wide and is searched 2.25 further on each side, from -181.25. Dov
  // at 179.9 equals -180.1, so he is found but not in sight.
  it.each<[string, MapArea, boolean[]]>([
    ['across the date line', { north: 30, south: 10, west: 170, east: -170 }, [true]],
    ['just outside', { north: 30, south: 10, west: -179, east: -170 }, [false]],
    ['far away', around(20, 0, 5), []],
  ])('finds a place %s', (_, area, expected) => {
    expect(pinsIn(area, 5).map(({ isInSight }) => isInSight)).toEqual(expected);
  });
});
