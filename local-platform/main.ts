import { readdirSync } from 'node:fs';
import { createServer } from './server/create-server.ts';
import type { Feature } from './server/feature.ts';
import { settings } from './server/settings.ts';

const folders = readdirSync(import.meta.dirname, { withFileTypes: true, recursive: true })
  .filter((entry) => entry.name === 'feature.ts' && !entry.parentPath.endsWith('/server'))
  .map((entry) => `${entry.parentPath}/${entry.name}`)
  .sort();
const features = await Promise.all(
  folders.map(async (file) => ((await import(file)) as { default: Feature }).default),
);

const server = createServer(features).listen(settings.port, () =>
  console.log(`The local platform listens on http://localhost:${settings.port}`),
);
server.on('error', (error: NodeJS.ErrnoException) => {
  console.error(
    error.code === 'EADDRINUSE'
      ? `Port ${settings.port} is in use. Stop what runs there, or choose another one with PLATFORM_PORT.`
      : error.message,
  );
  process.exit(1);
});
