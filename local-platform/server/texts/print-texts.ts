// For scripts/check-texts.mjs: the platform's English texts, those that the client brings itself, and what the platform
// declares twice, where the later one would silently win.
import { texts as english } from '../../../src/core/translations/own-texts/english.ts';
import { texts as french } from '../../../src/core/translations/own-texts/french.ts';
import { texts as hebrew } from '../../../src/core/translations/own-texts/hebrew.ts';
import type { OwnLanguage } from '../../../src/core/translations/own-texts/load-own-texts.ts';
import { ENGLISH } from '../../areas/platform-settings/languages.ts';
import { addresses } from '../create-server.ts';
import { loadFeatures } from '../registry.ts';
import { textsIn } from './all-texts.ts';

const features = await loadFeatures();

const ownTexts: Record<OwnLanguage, object> = { english, hebrew, french };
const problems: string[] = [];
for (const language of ['english', 'hebrew', 'french'] as const) {
  const known = new Map<string, string>();
  for (const { texts } of features) {
    for (const [key, text] of Object.entries(texts?.[language] ?? {})) {
      if ((known.get(key) ?? text) !== text) {
        problems.push(`The ${language} text "${key}" says "${known.get(key)}" and "${text}".`);
      }
      known.set(key, text);
    }
  }
}
const list = addresses(features);
const repeated = new Set(list.filter((address, index) => list.indexOf(address) !== index));
problems.push(...[...repeated].map((address) => `Declared twice: ${address}`));

process.stdout.write(JSON.stringify({ texts: textsIn(ENGLISH), ownTexts, problems }), () => process.exit(0));
