// npm test: everything that has to hold before a change lands. One failed check does not hide the next.
import { rmSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { ensureBrowser, ensurePackages, environment, fail, root, run } from './environment.mjs';

// These have no time limits, so a few of them run at once.
const patientChecks = [
  ['lint', 'eslint', ['--max-warnings=0', '.']],
  ['production build', 'node', ['scripts/build.mjs']],
  ['types and templates', 'ngc', ['-p', 'tsconfig.check.json']],
  ['formatting', 'prettier', ['--check', '--log-level=warn', '.']],
  ['types of the local platform', 'tsc', ['-p', 'tsconfig.node.json', '--noEmit']],
  ['import rules', 'depcruise', ['src', '--config', '.dependency-cruiser.cjs', '--output-type', 'err']],
  ['texts', 'node', ['scripts/check-texts.mjs']],
];
// Each of these uses all the processors by itself.
const checks = [
  ['unit tests', 'ng', ['test', '--watch=false']],
  ['kit', 'playwright', ['test', '--config', 'e2e/kit.config.ts']],
  ['journeys', 'playwright', ['test', '--config', 'e2e/playwright.config.ts']],
];

const only = process.argv.slice(2);
const known = [...patientChecks, ...checks].map(([name]) => name);
if (!only.every((name) => known.includes(name))) {
  fail(`The checks are: ${known.map((name) => `"${name}"`).join(', ')}.`);
}

ensurePackages();
const env = { ...environment, CHROMIUM: ensureBrowser() };
const isWanted = (name) => only.length === 0 || only.includes(name);
// Should the new build fail, the journeys must not pass on the old one.
if (isWanted('production build')) {
  rmSync(join(root, 'dist'), { recursive: true, force: true });
}

const passed = [];
const failed = [];
await runAll(patientChecks, Math.ceil(availableParallelism() / 2));
await runAll(checks, 1);
console.log(failed.length > 0 ? `\nFailed: ${failed.join(', ')}` : '\nAll is well.');
console.log(`checks: ${passed.length} passed, ${failed.length} failed`);
process.exit(failed.length > 0 ? 1 : 0);

/** Runs those that were asked for, at most so many at once. */
async function runAll(list, atOnce) {
  const waiting = list.filter(([name]) => isWanted(name));
  const takeTurns = async () => {
    while (waiting.length > 0) {
      await check(waiting.shift());
    }
  };
  await Promise.all(Array.from({ length: atOnce }, takeTurns));
}

async function check([name, command, args]) {
  const start = Date.now();
  console.log(`\n── ${name}`);
  const passes = async (...more) => (await run(command, [...args, ...more], { env })) === 0;
  let result = (await passes()) ? 'good' : 'FAILED';
  if (result === 'FAILED' && command === 'playwright') {
    // A busy machine may fail what is sound. The second try has a platform that the first has not changed.
    console.log(`\n── ${name}: what failed is tried again, and recorded`);
    result = (await passes('--last-failed', '--trace=on')) ? 'good at the second try' : result;
  }
  console.log(`── ${name}: ${result} after ${Math.round((Date.now() - start) / 1000)} s`);
  (result === 'FAILED' ? failed : passed).push(name);
}
