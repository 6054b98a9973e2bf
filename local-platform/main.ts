import { createServer } from './server/create-server.ts';
import { loadFeatures } from './server/registry.ts';
import { settings } from './server/settings.ts';

const server = createServer(await loadFeatures()).listen(settings.port, () =>
  console.log(`The local platform listens on ${settings.url}`),
);
server.on('error', (error: NodeJS.ErrnoException) => {
  console.error(
    error.code === 'EADDRINUSE'
      ? `Port ${settings.port} is in use. Stop what runs there, or choose another one with PLATFORM_PORT.`
      : error.message,
  );
  process.exit(1);
});
