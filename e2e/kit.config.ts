import { defineConfig } from '@playwright/test';
import journeys from './playwright.config';

const [platform, client] = [journeys.webServer].flat();
const build = 'ng build --configuration development --output-path dist/kit';

/** The walk over the kit page, which only a development build has. */
export default defineConfig({
  ...journeys,
  testIgnore: [],
  testMatch: 'kit.spec.ts',
  projects: [{ name: 'kit' }],
  // A section opens everything that it has: on a busy machine that takes a while.
  timeout: 300_000,
  use: { ...journeys.use, viewport: { width: 1440, height: 900 } },
  webServer: [
    platform!,
    {
      ...client!,
      command: `${build} && node dist/kit/server/server.mjs`,
      env: { ...client!.env, FRAME_ANCESTORS: "'self'" },
      timeout: 600_000,
    },
  ],
});
