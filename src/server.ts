import {
  AngularNodeAppEngine,
  createNodeRequestHandler,
  isMainModule,
  writeResponseToNodeResponse,
} from '@angular/ssr/node';
import express from 'express';
import { join } from 'node:path';
import type { PrerenderContext } from './app/startup/prerender/prerender-page';
import { fileHeaders, securityHeaders } from './security-headers';
import { firstFiles } from './server-first-files';
import { cachingOf, compressedFiles, compressedPage, isFile } from './server-files';
import { settingsFrom } from './server-settings';

const isStarted = isMainModule(import.meta.url);
const context: PrerenderContext = {
  settings: settingsFrom(process.env),
  platformUrl: process.env['PLATFORM_URL'],
  phoneBridgeUrl: process.env['PHONE_BRIDGE_URL'],
  firstFiles: isStarted ? firstFiles(join(import.meta.dirname, '../browser-stats.json')) : {},
};
// Every community has an address of its own, so a server answers to all of them unless it is told which.
const allowedHosts = process.env['ALLOWED_HOSTS']?.split(/\s*,\s*/) ?? (isStarted ? ['*'] : ['localhost']);
const pages = new AngularNodeAppEngine({ allowedHosts });

const app = express();
app.disable('x-powered-by');
// Whatever goes wrong, visitors are shown no stack traces.
app.set('env', 'production');
app.use(({ path }, response, next) => {
  response.set(isFile(path) ? fileHeaders : securityHeaders(process.env['FRAME_ANCESTORS']));
  next();
});
app.use(({ originalUrl }, response, next) => {
  if (isReadable(originalUrl)) {
    next();
  } else {
    response.redirect('/');
  }
});
if (isStarted) {
  const files = join(import.meta.dirname, '../browser');
  app.use(compressedFiles(files));
  app.use(
    express.static(files, {
      index: false,
      redirect: false,
      setHeaders: (response, path) => response.setHeader('Cache-Control', cachingOf(path)),
    }),
  );
  // A page in place of a script that a newer version took away would stay in caches under the script's name.
  app.use(({ path }, response, next) => {
    if (isFile(path)) {
      response.sendStatus(404);
    } else {
      next();
    }
  });
}
app.use((request, response, next) => {
  // The host alone names the community. Angular warns of every header in which a proxy says more.
  for (const name of Object.keys(request.headers).filter((name) => /^(x-)?forwarded/.test(name))) {
    delete request.headers[name];
  }
  pages
    .handle(request, context)
    .then((page) => {
      if (!page) {
        next();
        return;
      }
      const isCompressed = isStarted && request.acceptsEncodings('gzip');
      return writeResponseToNodeResponse(isCompressed ? compressedPage(page) : page, response);
    })
    .catch(next);
});

/** Links break on their way, in mails above all. Some could be read as the address of another host. */
function isReadable(address: string): boolean {
  try {
    const { host, pathname } = new URL(address, 'http://here');
    decodeURI(pathname);
    return host === 'here' && !pathname.startsWith('//');
  } catch {
    return false;
  }
}

if (isStarted) {
  const port = process.env['PORT'] ?? 4000;
  const server = app.listen(port, (error?: NodeJS.ErrnoException) => {
    if (error) {
      console.error(
        error.code === 'EADDRINUSE'
          ? `Port ${port} is in use. Stop what runs there, or choose another one with PORT.`
          : error.message,
      );
      process.exit(1);
    }
    console.log(`The client listens on http://localhost:${port}`);
  });
  for (const signal of ['SIGINT', 'SIGTERM']) {
    process.on(signal, () => {
      server.close();
      // A proxy would go on asking over the connections that it keeps open.
      setInterval(() => server.closeIdleConnections(), 100).unref();
    });
  }
}

/** For the development server, which pre-renders through the same code and serves the files itself. */
export const reqHandler = createNodeRequestHandler(app);
