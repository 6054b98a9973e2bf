// What every script stands on: the project's own packages, its own Node, and a browser.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';
import { createServer } from 'node:net';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));
const bin = join(root, 'node_modules', '.bin');

/** Commands run with the Node that the project brings, whatever the machine has. */
export const environment = { ...process.env, PATH: bin + delimiter + process.env.PATH, NG_CLI_ANALYTICS: 'false' };

/** Installs the packages when they are missing or older than the lock file. */
export function ensurePackages() {
  const installed = join(root, 'node_modules', '.package-lock.json');
  const lock = join(root, 'package-lock.json');
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync(lock).mtimeMs) {
    return;
  }
  console.log('Installing the packages, which takes a minute or two …');
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
    cwd: root,
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  if (status !== 0) {
    fail('The packages could not be installed. The lines above say why.');
  }
}

export function start(command, args, options = {}) {
  return spawn(command, args, {
    cwd: root,
    env: environment,
    stdio: 'inherit',
    shell: process.platform === 'win32',
    ...options,
  });
}

/** Runs a command to its end and answers its exit code. */
export function run(command, args, options) {
  return new Promise((resolve) => {
    const child = start(command, args, options);
    child.on('error', (error) => fail(`${command} did not start: ${error.message}`));
    child.on('close', (code) => resolve(code ?? 1));
  });
}

export async function ensureFreePort(port, variable) {
  const isFree = await new Promise((resolve) => {
    const probe = createServer()
      .once('error', () => resolve(false))
      .once('listening', () => probe.close(() => resolve(true)))
      .listen(port);
  });
  if (!isFree) {
    fail(`Port ${port} is in use. Stop what runs there, or choose another one: ${variable}=${port + 1} npm start`);
  }
}

const browserNames = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** Finds a Chromium for the journeys; where Debian's package may be installed, it is. */
export function ensureBrowser() {
  const found = process.env.CHROMIUM ?? findBrowser();
  if (found) {
    return found;
  }
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    console.log('Installing Chromium for the journeys …');
    spawnSync('apt-get', ['update'], { stdio: 'ignore' });
    spawnSync('apt-get', ['install', '-y', '--no-install-recommends', 'chromium'], { stdio: 'ignore' });
  }
  return (
    findBrowser() ?? fail('The journeys need Chromium. Install it, or name one: CHROMIUM=/path/to/chromium npm test')
  );
}

function findBrowser() {
  const folders = [...process.env.PATH.split(delimiter), '/Applications/Google Chrome.app/Contents/MacOS'];
  return folders
    .flatMap((folder) => [...browserNames, 'Google Chrome'].map((name) => join(folder, name)))
    .find((file) => existsSync(file));
}

export function fail(message) {
  console.error(`\n${message}\n`);
  process.exit(1);
}
