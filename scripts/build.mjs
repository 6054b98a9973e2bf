// npm run build: the client as it is deployed, in few files and with the fonts cut to what its pages need.
import { ensurePackages, run } from './environment.mjs';

ensurePackages();
process.exit(
  (await run('node', ['scripts/icon-font.mjs'])) ||
    (await run('node', ['scripts/text-font.mjs'])) ||
    (await run('node', [
      ...['--import', './scripts/join-files.mjs', 'node_modules/@angular/cli/bin/ng.js'],
      ...['build', '--configuration', 'production,icons', ...process.argv.slice(2)],
    ])),
);
