import { expect, test } from '@playwright/test';
import { spawn } from 'node:child_process';
import { once } from 'node:events';

/** Starts another server, as whoever runs it does. Its output ends with the last of its processes. */
function serve(port: string) {
  const server = spawn('npm', ['run', 'serve'], { env: { ...process.env, PORT: port } });
  const output: string[] = [];
  server.stdout.on('data', (text) => output.push(String(text)));
  server.stderr.on('data', (text) => output.push(String(text)));
  return { server, text: () => output.join(''), end: once(server, 'close') };
}

test('the server refuses a port in use, and ends when it is told to', async ({ baseURL }) => {
  const { port } = new URL(baseURL!);
  const second = serve(port);
  expect(await second.end).toEqual([1, null]);
  expect(second.text()).toContain(`Port ${port} is in use`);

  const other = serve('0');
  await expect.poll(other.text).toContain('listens');
  other.server.kill();
  expect(await other.end).toEqual([0, null]);
});
