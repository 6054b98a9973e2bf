// Loaded into `ng build`, which by itself hands out a member's first page in some seventy files: one for each set of pages
// that share a piece. On a phone's line each costs a round trip, and small files compress badly. What only members need
// comes in one file, and what everybody needs in another. The builder has no setting for that, so its last step, which
// joins what always loads together, gets further groups here.
import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';

const homePage = /^src\/(app\/layout\/visitor-frame\.component|public-pages\/home\.routes)\.ts$/;
const firstPage = /^src\/(app\/portal\/portal|feed\/feed)\.routes\.ts$/;
/** Visitors open these, and are not to wait for what members need. */
const visitorsPages = /^src\/(public-pages|shared\/login|account\/forgot-password)\//;

const require = createRequire(import.meta.url);
const builder = join(dirname(require.resolve('@angular/build/package.json')), 'src');
let outputs = {};
try {
  change('builders/application/chunk-optimizer.js', 'optimizeChunks', (optimizeChunks) => (build, ...options) => {
    // A build with mistakes has none.
    outputs = build.metafiles?.browser?.outputs ?? {};
    return optimizeChunks(build, ...options);
  });
  change('utils/load-rolldown.js', 'loadRolldown', (loadRolldown) => async () => {
    const { rolldown } = await loadRolldown();
    return {
      rolldown: (input) => rolldown({ ...input, plugins: [...input.plugins, { name: 'join', outputOptions }] }),
    };
  });
} catch (error) {
  giveUp(error.message);
}

function change(file, name, wrap) {
  const module = require(join(builder, file));
  if (typeof module[name] !== 'function') {
    throw new Error(`${file} has no ${name}`);
  }
  module[name] = wrap(module[name]);
}

function outputOptions(output) {
  const [home, first, visitors] = [homePage, firstPage, visitorsPages].map(filesOf);
  const groups = output.codeSplitting?.groups;
  if (!groups || !home.size || !first.size) {
    giveUp('it splits the code otherwise');
    return output;
  }
  const joined = [
    { name: 'everybody', test: (file) => first.has(file) && home.has(file) },
    { name: 'members', test: (file) => first.has(file) && !visitors.has(file) },
  ].map((group) => ({ ...group, includeDependenciesRecursively: false }));
  return { ...output, codeSplitting: { ...output.codeSplitting, groups: [...groups, ...joined] } };
}

/** All that a browser loads for these pages. */
function filesOf(pages) {
  const files = new Set();
  const collect = (file) => {
    if (outputs[file] && !files.has(file)) {
      files.add(file);
      outputs[file].imports.filter(({ kind }) => kind === 'import-statement').forEach(({ path }) => collect(path));
    }
  };
  Object.keys(outputs)
    .filter((file) => pages.test(outputs[file].entryPoint))
    .forEach(collect);
  return files;
}

function giveUp(reason) {
  console.warn(`The first page comes in many files, as this builder is not known: ${reason}.`);
}
