import type { Request, Response } from 'express';
import { mkdtempSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { compressedFiles } from './server-files';

it('answers a file again that could not be read for a while', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'client-'));
  const [file, away] = [join(folder, 'main.js'), join(folder, 'away')];
  writeFileSync(file, 'start();');
  const handle = compressedFiles(folder);
  const request = { method: 'GET', path: '/main.js', headers: { 'accept-encoding': 'br' } } as unknown as Request;
  const ask = () =>
    new Promise((resolve) => {
      const response = { set: () => response, type: () => response, send: () => resolve('sent') };
      void handle(request, response as unknown as Response, () => resolve('left to others'));
    });

  renameSync(file, away);
  expect(await ask()).toBe('left to others');
  renameSync(away, file);
  expect(await ask()).toBe('sent');
  rmSync(folder, { recursive: true });
});
