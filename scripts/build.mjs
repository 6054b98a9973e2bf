// npm run build: the client as it is deployed, with the icon font cut to what its pages need.
import { ensurePackages, run } from './environment.mjs';

ensurePackages();
process.exit(
  (await run('node', ['scripts/icon-font.mjs'])) ||
    (await run('ng', ['build', '--configuration', 'production,icons', ...process.argv.slice(2)])),
);
