import { createServer } from './server/create-server.ts';
import { loadFeatures } from './server/registry.ts';
import { settings } from './server/settings.ts';

createServer(await loadFeatures()).listen(settings.port, (error?: NodeJS.ErrnoException) => {
  if (error) {
    console.error(
      error.code === 'EADDRINUSE'
        ? `Port ${settings.port} is in use. Stop what runs there, or choose another one with PLATFORM_PORT.`
        : error.message,
    );
    process.exit(1);
  }
  console.log(`The local platform listens on ${settings.url}`);
});
