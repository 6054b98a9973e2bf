// Draws the countries for the maps of reports: node scripts/world-outlines.mjs. Needed again when borders change.
import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { geoNaturalEarth1, geoPath } from 'd3-geo';
import { feature } from 'topojson-client';
import { presimplify, quantile, simplify } from 'topojson-simplify';
import { root } from './environment.mjs';

const [WIDTH, HEIGHT] = [960, 440];
const atlas = JSON.parse(
  readFileSync(createRequire(import.meta.url).resolve('world-atlas/countries-50m.json'), 'utf8'),
);

/** The atlas shortens these. */
const fullNames = {
  'Marshall Is.': 'Marshall Islands',
  'N. Mariana Is.': 'Northern Mariana Islands',
  'U.S. Virgin Is.': 'U.S. Virgin Islands',
  'Pitcairn Is.': 'Pitcairn Islands',
  'Falkland Is.': 'Falkland Islands',
  'Cayman Is.': 'Cayman Islands',
  'Turks and Caicos Is.': 'Turks and Caicos Islands',
  'British Virgin Is.': 'British Virgin Islands',
  eSwatini: 'Eswatini',
  'S. Sudan': 'South Sudan',
  'Solomon Is.': 'Solomon Islands',
  'St. Vin. and Gren.': 'Saint Vincent and the Grenadines',
  'St. Kitts and Nevis': 'Saint Kitts and Nevis',
  'W. Sahara': 'Western Sahara',
  Macedonia: 'North Macedonia',
  'St. Pierre and Miquelon': 'Saint Pierre and Miquelon',
  'Fr. Polynesia': 'French Polynesia',
  'Cook Is.': 'Cook Islands',
  'Eq. Guinea': 'Equatorial Guinea',
  'Dominican Rep.': 'Dominican Republic',
  'Faeroe Is.': 'Faroe Islands',
  'N. Cyprus': 'Northern Cyprus',
  'Dem. Rep. Congo': 'Democratic Republic of the Congo',
  'Central African Rep.': 'Central African Republic',
  'Bosnia and Herz.': 'Bosnia and Herzegovina',
  'Antigua and Barb.': 'Antigua and Barbuda',
  'United States of America': 'United States',
  'Cabo Verde': 'Cape Verde',
};
/** What they were called in earlier atlases, and still are by the back end. */
const formerNames = {
  'South Korea': 'Korea',
  'North Korea': 'Dem. Rep. Korea',
  Czechia: 'Czech Rep.',
  Laos: 'Lao PDR',
  eSwatini: 'Swaziland',
};
/** Nobody lives there for long. */
const leftOut = /Antarctica|Antarctic Lands|Heard I|Ashmore|Siachen|Geo\. and the|Br\. Indian Ocean|Indian Ocean Ter/;

const weighed = presimplify(atlas);
const simple = simplify(weighed, quantile(weighed, 0.05));
const countries = feature(simple, simple.objects.countries).features.filter(
  ({ properties }) => !leftOut.test(properties.name),
);
const projection = geoNaturalEarth1().fitSize([WIDTH, HEIGHT], { type: 'FeatureCollection', features: countries });
const draw = geoPath(projection).digits(1);

/** Singapore and its like would be dots that nobody can point at. */
function outlineOf(country) {
  const [[left, top], [right, bottom]] = draw.bounds(country);
  if (right - left > 3 || bottom - top > 3) {
    return draw(country);
  }
  const [x, y] = projection(draw.centroid(country).every(Number.isFinite) ? middleOf(country) : [0, 0]);
  return `M${(x - 2).toFixed(1)},${y.toFixed(1)}a2,2 0 1 0 4,0a2,2 0 1 0 -4,0Z`;
}

function middleOf({ geometry }) {
  const points = geometry.coordinates.flat(geometry.type === 'Polygon' ? 1 : 2);
  const mean = (index) => points.reduce((sum, point) => sum + point[index], 0) / points.length;
  return [mean(0), mean(1)];
}

const lines = countries
  .filter(({ geometry }) => geometry)
  .map((country) => {
    const { name } = country.properties;
    const names = [...new Set([fullNames[name] ?? name, name, formerNames[name] ?? name])];
    return `  [${JSON.stringify(names)}, ${JSON.stringify(outlineOf(country))}],`;
  });
writeFileSync(
  `${root}src/analytics/map/world-outlines.ts`,
  `// Written by scripts/world-outlines.mjs. prettier-ignore keeps a country on a line.
export const worldSize = [${WIDTH}, ${HEIGHT}] as const;

/** Names of each country, the usual one first, and its outline. */
// prettier-ignore
export const worldOutlines: readonly (readonly [names: readonly string[], outline: string])[] = [
${lines.join('\n')}
];
`,
);
