// npm test: everything that has to hold before a change lands. One failed check does not hide the next.
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { ensureBrowser, ensurePackages, environment, root, run } from './environment.mjs';

const checks = [
  ['formatting', 'prettier', ['--check', '--log-level=warn', '.']],
  ['lint', 'eslint', ['--max-warnings=0', '.']],
  ['types and templates', 'ngc', ['-p', 'tsconfig.check.json']],
  ['types of the local platform', 'tsc', ['-p', 'tsconfig.node.json', '--noEmit']],
  ['import rules', 'depcruise', ['src', '--config', '.dependency-cruiser.cjs', '--output-type', 'err']],
  ['texts', 'node', ['scripts/check-texts.mjs']],
  ['unit tests', 'ng', ['test', '--watch=false']],
  ['kit', 'playwright', ['test', '--config', 'e2e/kit.config.ts']],
  ['production build', 'node', ['scripts/build.mjs']],
  ['journeys', 'playwright', ['test', '--config', 'e2e/playwright.config.ts']],
];

ensurePackages();
const env = { ...environment, CHROMIUM: ensureBrowser() };
rmSync(join(root, 'dist'), { recursive: true, force: true });

const only = process.argv.slice(2);
const failed = [];
const chosen = checks.filter(([name]) => only.length === 0 || only.includes(name));
for (const [name, command, args] of chosen) {
  const start = Date.now();
  console.log(`\n── ${name}`);
  const isGood = (await run(command, args, { env })) === 0;
  console.log(`── ${name}: ${isGood ? 'good' : 'FAILED'} after ${Math.round((Date.now() - start) / 1000)} s`);
  if (!isGood) {
    failed.push(name);
  }
}
console.log(failed.length > 0 ? `\nFailed: ${failed.join(', ')}` : '\nAll is well.');
console.log(`checks: ${chosen.length - failed.length} passed, ${failed.length} failed`);
process.exit(failed.length > 0 ? 1 : 0);
