// Cuts the icon font into what a page needs of it: node scripts/icon-font.mjs
// One file holds the icons that the client uses itself. Every word of its code that is the name of an icon counts, so that
// none can be forgotten. What people chose for badges and covers is drawn with small parts of the rest.
import fontverter from 'fontverter';
import * as harfbuzz from 'harfbuzzjs';
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import subsetFont from 'subset-font';
import { partOfIcon } from '../src/shared/badges/font-of-icon.ts';
import { root } from './environment.mjs';

const wholeFont = join(root, 'node_modules/material-icons/iconfont/material-icons-outlined.woff');
const allNames = join(root, 'node_modules/material-icons/_data/versions.json');
const code = join(root, 'src');
const folder = join(root, 'generated');
/** Lists what people may choose. */
const choices = 'cover-choices.ts';

export async function writeIconFonts() {
  const font = readFileSync(wholeFont);
  const whole = reader(await fontverter.convert(font, 'truetype'));
  const names = Object.keys(JSON.parse(readFileSync(allNames, 'utf8'))).filter(whole.isIcon);
  const words = wordsIn(code);
  const groups = new Map([['in use', names.filter((name) => words.has(name))], ...Map.groupBy(names, partOfIcon)]);

  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder);
  const rules = [];
  for (const [group, icons] of groups) {
    const file = `icons-${group.replace(' ', '-')}.woff2`;
    writeFileSync(join(folder, file), await cut(font, whole, icons));
    rules.push(`@font-face { font-family: 'Icons ${group}'; font-display: block; src: url('./${file}'); }\n`);
  }
  writeFileSync(join(folder, 'icons.css'), rules.join(''));
  console.log(`${groups.get('in use').length} icons are in use.`);
}

/** An icon stands in place of its name, and has a character of its own besides: by that it is picked. */
async function cut(font, whole, icons) {
  const text = icons.join('') + icons.map(whole.characterOf).join('');
  const part = await subsetFont(font, text, { targetFormat: 'truetype', noLayoutClosure: true, noHinting: true });
  const { isIcon } = reader(part);
  const missing = icons.filter((icon) => !isIcon(icon));
  if (missing.length > 0) {
    throw new Error(`The icon font lacks ${missing.join(', ')}.`);
  }
  return fontverter.convert(part, 'woff2');
}

/** The words of everything that the client is built from. */
function wordsIn(folder) {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  const texts = files
    .filter((file) => /\.(ts|html)$/.test(file) && !file.endsWith('.spec.ts') && !file.endsWith(choices))
    .map((file) => readFileSync(join(folder, file), 'utf8'));
  return new Set(texts.join('\n').match(/\w+/g));
}

/** Tells what a font makes of a text. */
function reader(bytes) {
  const face = new harfbuzz.Face(new harfbuzz.Blob(bytes));
  const font = new harfbuzz.Font(face);
  const glyphsOf = (text) => {
    const buffer = new harfbuzz.Buffer();
    buffer.addText(text);
    buffer.guessSegmentProperties();
    harfbuzz.shape(font, buffer);
    return buffer.getGlyphInfos().map(({ codepoint }) => codepoint);
  };
  const characters = new Map(
    [...face.collectUnicodes()]
      .map((code) => String.fromCodePoint(code))
      .map((character) => [glyphsOf(character)[0], character]),
  );
  return {
    isIcon: (name) => glyphsOf(name).length === 1,
    characterOf: (name) => characters.get(glyphsOf(name)[0]),
  };
}

if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  await writeIconFonts();
}
