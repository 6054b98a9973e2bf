// Runs a command of the project with its packages in place: node scripts/run.mjs ng build
import { ensurePackages, run } from './environment.mjs';

ensurePackages();
const [command, ...args] = process.argv.slice(2);
process.exit(await run(command, args));
