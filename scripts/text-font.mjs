// Cuts the font of Latin texts to the weights that the client writes in: node scripts/text-font.mjs
import fontverter from 'fontverter';
import * as harfbuzz from 'harfbuzzjs';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import subsetFont from 'subset-font';
import { root } from './environment.mjs';

const file = '@fontsource-variable/roboto/files/roboto-latin-wght-normal.woff2';
const folder = join(root, 'generated');
const font = readFileSync(join(root, 'node_modules', file));
const face = new harfbuzz.Face(new harfbuzz.Blob(await fontverter.convert(font, 'truetype')));
const text = String.fromCodePoint(...face.collectUnicodes());
const variationAxes = { wght: { min: 400, max: 700 } };
mkdirSync(folder, { recursive: true });
writeFileSync(
  join(folder, 'roboto-latin.woff2'),
  await subsetFont(font, text, { targetFormat: 'woff2', variationAxes }),
);
const rules = readFileSync(join(root, 'src/styles/latin-font.css'), 'utf8');
writeFileSync(join(folder, 'latin-font.css'), rules.replaceAll(file, './roboto-latin.woff2'));
