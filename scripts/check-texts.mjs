// Lists every text key of the client that has no text, what is declared twice, and where a text of the client's own lacks
// a language.
import { spawnSync } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { join, relative } from 'node:path';
import { environment, root } from './environment.mjs';

const keyProperty = String.raw`\w*(?:title|text|label|message|placeholder|hint|tooltip|caption|button|error|description|content|empty|search|done|heading|translation)\w*Key`;

/** Where a key can be told from any other text: what follows the name of a translating call, input or property. */
const patterns = [
  // languageService.translate('key'), translateParameterized('key', …), getCurrentTranslation('key')
  /(?:\btranslate(?:Parameterized)?|mapTranslateParameter|getCurrentTranslation|showMessage)\(\s*'([^']+)'/g,
  // titleKey: 'key', messageKey = 'key'
  new RegExp(String.raw`\b${keyProperty}\s*[:=]\s*'([^']+)'`, 'gi'),
  // titleKey="key", znTranslate="key"
  new RegExp(String.raw`\s(?:${keyProperty}|znTranslate)="([^"]+)"`, 'gi'),
  // [titleKey]="'key'", [znTranslate]="isNew ? 'key' : other"
  new RegExp(String.raw`\[(?:${keyProperty}|znTranslate)\]="[^"']*'([^']+)'`, 'gi'),
];

const words = /^[A-Za-z][\w.-]*$/;
const keys = new Map();
const note = (key, file) => words.test(key) && keys.set(key, keys.get(key) ?? file);

for (const entry of readdirSync(join(root, 'src'), { recursive: true, withFileTypes: true })) {
  const file = join(entry.parentPath, entry.name);
  if (!entry.isFile() || !/\.(ts|html)$/.test(entry.name) || /\.spec\.ts$|\/kit-page\//.test(file)) {
    continue;
  }
  const source = readFileSync(file, 'utf8');
  const place = relative(root, file);
  for (const pattern of patterns) {
    for (const [, key] of source.matchAll(pattern)) {
      note(key, place);
    }
  }
  keysBeforePipes(source).forEach((key) => note(key, place));
  if (/navbar-items?\.ts$/.test(file)) {
    [...source.matchAll(/\btitle: '([^']+)'/g)].forEach(([, key]) => note(key, place));
  }
  if (file.endsWith('translation-key-id.ts')) {
    [...source.matchAll(/^ {2}(\w+) = \d+/gm)].forEach(([, key]) => note(key, place));
  }
}

/** `{{ isNew ? 'create' : 'save' | translate }}` names two keys; a compared text or an argument is none. */
function keysBeforePipes(source) {
  return [...source.matchAll(/\|\s*translate\b/g)].flatMap(({ index }) => {
    const before = source.slice(Math.max(0, index - 300), index);
    const start = Math.max(
      before.lastIndexOf('{{'),
      before.lastIndexOf('="'),
      before.lastIndexOf('@let'),
      before.lastIndexOf('| translate'),
    );
    const expression = before
      .slice(start)
      .replace(/[=!]==? *'[^']*'|\w\('[^']*'\)/g, '')
      .replace(/\['[^']*'\]/g, '');
    const operand = balanced(expression);
    return [...operand.matchAll(/'([^']*)'/g)].map(([, key]) => key);
  });
}

/** What the pipe applies to: the last argument or bracket, not what stands beside it. */
function balanced(expression) {
  let depth = 0;
  for (let at = expression.length - 1; at >= 0; at--) {
    const letter = expression[at];
    if (letter === ')') depth++;
    if (letter === '(' && depth-- === 0) return expression.slice(at);
    if ((letter === '+' || letter === ',') && depth === 0) return expression.slice(at);
  }
  return expression;
}

const platform = spawnSync(
  'node',
  [
    '--experimental-transform-types',
    '--disable-warning=ExperimentalWarning',
    'local-platform/server/texts/print-texts.ts',
  ],
  { cwd: root, env: environment, encoding: 'utf8', maxBuffer: 1 << 26 },
);
if (platform.status !== 0) {
  console.error(platform.stderr);
  process.exit(1);
}
const { texts, ownTexts, problems } = JSON.parse(platform.stdout);
const lowerFirst = (key) => key[0].toLowerCase() + key.slice(1);
const upperFirst = (key) => key[0].toUpperCase() + key.slice(1);
const hasText = (table, key) => Boolean(table[key] || table[lowerFirst(key)] || table[upperFirst(key)]);

const missing = [...keys].filter(([key]) => !hasText(texts, key) && !hasText(ownTexts.english, key));
for (const [key, file] of missing.sort(([a], [b]) => a.localeCompare(b))) {
  problems.push(`No text: ${key}  (${file})`);
}
const ownKeys = new Set(Object.values(ownTexts).flatMap(Object.keys));
for (const key of ownKeys) {
  if (hasText(texts, key)) {
    problems.push(`Both the client and the local platform have it: ${key}`);
  }
  for (const language of Object.keys(ownTexts).filter((name) => !ownTexts[name][key])) {
    problems.push(`No ${language} text: ${key}`);
  }
}

problems.forEach((problem) => console.error(problem));
console.log(
  problems.length > 0
    ? `The texts have ${problems.length} faults. What the client invents for itself stands in src/core/translations/own-texts, in every language there; what every platform has stands in the texts of a feature of local-platform.`
    : `All ${keys.size} text keys have a text, ${ownKeys.size} of them in the client itself.`,
);
process.exit(problems.length > 0 ? 1 : 0);
