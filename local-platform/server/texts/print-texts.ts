// For scripts/check-texts.mjs: the English texts, and what is declared twice, where the later one would silently win.
import { ENGLISH } from '../../areas/platform-settings/languages.ts';
import { addresses } from '../create-server.ts';
import { loadFeatures } from '../registry.ts';
import { textsIn } from './all-texts.ts';

const features = await loadFeatures();

const doubles: string[] = [];
const known = new Map<string, string>();
for (const { texts } of features) {
  for (const [key, text] of Object.entries(texts?.english ?? {})) {
    if ((known.get(key) ?? text) !== text) {
      doubles.push(`The text "${key}" says "${known.get(key)}" and "${text}".`);
    }
    known.set(key, text);
  }
}
const list = addresses(features);
doubles.push(...new Set(list.filter((address, index) => list.indexOf(address) !== index)));

process.stdout.write(JSON.stringify({ texts: textsIn(ENGLISH), doubles }), () => process.exit(0));
