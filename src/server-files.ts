import type { RequestHandler } from 'express';
import { readdirSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';

const compress = promisify(brotliCompress);
const COMPRESSIBLE = /\.(js|css|svg|json)$/;
const HAS_HASH = /-[\w-]{8}\.\w+$/;

/** Tells the client's files from its pages, whose addresses may hold dots as well. */
export const isFile = (path: string): boolean => /\.(js|css|map|json|txt|xml|svg|png|jpe?g|gif|ico|woff2?)$/.test(path);

/** Names with a hash never change what they hold; all others have to be asked for again. */
export const cachingOf = (path: string): string =>
  HAS_HASH.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache';

/** Answers the client's scripts, styles and drawings compressed. Each is compressed once, when it is first asked for. */
export function compressedFiles(folder: string): RequestHandler {
  const names = new Set(readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((name) => `/${name}`));
  const files = new Map<string, Promise<Buffer>>();
  return ({ method, path, headers }, response, next) => {
    const isWanted = method === 'GET' && COMPRESSIBLE.test(path) && /\bbr\b/.test(String(headers['accept-encoding']));
    if (!isWanted || !names.has(path)) {
      next();
      return;
    }
    const file =
      files.get(path) ??
      readFile(join(folder, path)).then((bytes) =>
        compress(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: 11 } }),
      );
    files.set(path, file);
    file
      .then((bytes) => {
        response.set({ 'Content-Encoding': 'br', 'Cache-Control': cachingOf(path), Vary: 'Accept-Encoding' });
        response.type(extname(path)).send(bytes);
      })
      .catch(() => {
        // The next request tries again. For this one the plain file will do, if it is there.
        files.delete(path);
        next();
      });
  };
}

/** A page is mostly styles and outlines, and travels in a quarter of its size. */
export function compressedPage({ body, status, headers }: Response): Response {
  const compressed = new Response(body?.pipeThrough(new CompressionStream('gzip')) ?? null, { status, headers });
  if (body) {
    compressed.headers.delete('Content-Length');
    compressed.headers.set('Content-Encoding', 'gzip');
    compressed.headers.append('Vary', 'Accept-Encoding');
  }
  return compressed;
}
