// npm start: the local platform and the client on this machine, from nothing but Node.
import { ensureFreePort, ensurePackages, environment, fail, start } from './environment.mjs';
import { localSettings, platformCommand } from './local-settings.mjs';

const clientPort = Number(process.env.CLIENT_PORT ?? 4200);
const platformPort = Number(process.env.PLATFORM_PORT ?? 64502);
const host = process.env.NETWORK_ADDRESS ?? 'localhost';
const address = `http://${host}:${clientPort}`;

ensurePackages();
await ensureFreePort(clientPort, 'CLIENT_PORT');
await ensureFreePort(platformPort, 'PLATFORM_PORT');

// The kit page shows itself in a frame as wide as a phone.
const env = { ...environment, ...localSettings(clientPort, platformPort, host), FRAME_ANCESTORS: "'self'" };
const [node, platformArgs] = platformCommand;
const children = [
  start(node, ['--watch', '--watch-preserve-output', ...platformArgs], { env }),
  start('ng', ['serve', '--host', host, '--port', String(clientPort)], {
    env,
    stdio: ['ignore', 'inherit', 'inherit'],
  }),
];
const stop = () => children.forEach((child) => child.kill());
for (const child of children) {
  child.on('exit', (code) => {
    stop();
    if (code) {
      fail('It stopped. The lines above say why.');
    }
  });
}
process.on('SIGINT', stop);
process.on('SIGTERM', stop);

await waitFor(address);
console.log(`
  The community is at  ${address}

  Sign in with the password  larkmoor  as
    hannah.brightwater@larkmoor.example   a member
    admin@larkmoor.example                a platform administrator
    pending@larkmoor.example              a member who waits for approval

  Mails that it would send: http://${host}:${platformPort}/mail
`);

async function waitFor(url) {
  for (;;) {
    try {
      await fetch(url);
      return;
    } catch {
      await new Promise((resolve) => setTimeout(resolve, 300));
    }
  }
}
