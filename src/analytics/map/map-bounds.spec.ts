import { getMapColorCheckPoints } from './map-bounds';

it.each([
  [1234, 3, [0, 500, 1000, 1500]],
  [95, 3, [0, 40, 80, 120]],
  [7, 3, [0, 3, 6, 9]],
  [0, 3, [0, 0, 0, 0]],
  [100, 4, [0, 30, 60, 90, 120]],
])('splits up to %s members into %s classes', (numberOfUsers, shades, bounds) => {
  expect(getMapColorCheckPoints([{ country: 'Canada', numberOfUsers }], shades)).toEqual(bounds);
});
