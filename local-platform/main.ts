import { createServer } from './server/create-server.ts';
import { loadFeatures } from './server/registry.ts';
import { settings } from './server/settings.ts';

const app = createServer(await loadFeatures());
// Everybody knows its passwords, so others in the network stay out. A browser takes either of the two for "localhost".
const hosts = settings.host === 'localhost' ? ['127.0.0.1', '::1'] : [settings.host];
const errors = await Promise.all(
  hosts.map(
    (host) => new Promise<NodeJS.ErrnoException | undefined>((resolve) => app.listen(settings.port, host, resolve)),
  ),
);
// Some machines have only one of the two.
const error = errors.find((error) => error?.code === 'EADDRINUSE') ?? (errors.every(Boolean) ? errors[0] : undefined);
if (error) {
  console.error(
    error.code === 'EADDRINUSE'
      ? `Port ${settings.port} is in use. Stop what runs there, or choose another one with PLATFORM_PORT.`
      : error.message,
  );
  process.exit(1);
}
console.log(`The local platform listens on ${settings.url}`);
