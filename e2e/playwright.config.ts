import { availableParallelism } from 'node:os';
import { defineConfig, devices } from '@playwright/test';
import { localSettings, platformCommand } from '../scripts/local-settings.mjs';

const clientPort = Number(process.env['E2E_CLIENT_PORT'] ?? 4600);
const platformPort = Number(process.env['E2E_PLATFORM_PORT'] ?? 64600);
/**
 * Here the platform leaves out every field that is null or an empty list, as many do. So most journeys take place here, and
 * the links in mails lead here; only a browser finds it. Phones meet the platform that sends everything.
 */
const leanAddress = `http://lean.localhost:${clientPort}`;
const env = { ...localSettings(clientPort, platformPort), CLIENT_ORIGIN: leanAddress };
const [node, platformArgs] = platformCommand;
const launchOptions = { executablePath: process.env['CHROMIUM'] };

/** Journeys through the production build, in a real browser, against a local platform of their own. */
export default defineConfig({
  testDir: '.',
  testIgnore: 'kit.spec.ts',
  outputDir: '../test-results',
  fullyParallel: true,
  forbidOnly: Boolean(process.env['CI']),
  // A browser, the client's server and the platform share the processors.
  workers: Math.min(4, Math.ceil(availableParallelism() / 2)),
  // The longest journey needs half a minute, and many times that on a busy machine.
  timeout: 300_000,
  expect: { timeout: 20_000 },
  reporter: [['list']],
  use: {
    baseURL: leanAddress,
    locale: 'en-GB',
    // A click into what still moves may miss, and what fades in has too little contrast on its way.
    reducedMotion: 'reduce',
    // `--trace on` records a journey that failed.
    launchOptions,
    // They keep requests from the tests, and bring an offer that comes to lie over the page.
    serviceWorkers: 'block',
  },
  projects: [
    { name: 'desktop', use: { ...devices['Desktop Chrome'], viewport: { width: 1440, height: 900 }, launchOptions } },
    {
      name: 'phone',
      testMatch: /\.phone\.spec\.ts|first-road\.spec\.ts/,
      use: {
        ...devices['Desktop Chrome'],
        baseURL: `http://localhost:${clientPort}`,
        viewport: { width: 390, height: 844 },
        hasTouch: true,
        launchOptions,
      },
    },
  ],
  webServer: [
    { command: [node, ...platformArgs].join(' '), cwd: '..', env, port: platformPort },
    { command: 'node dist/client/server/server.mjs', cwd: '..', env, port: clientPort },
  ],
});
