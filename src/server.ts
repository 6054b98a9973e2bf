import {
  AngularNodeAppEngine,
  createNodeRequestHandler,
  isMainModule,
  writeResponseToNodeResponse,
} from '@angular/ssr/node';
import express from 'express';
import { join } from 'node:path';
import { settingsFrom } from './server-settings';

/* Every community has an address of its own, so the hosts are checked where they are used. */
const allowedHosts = (process.env['ALLOWED_HOSTS'] ?? '*').split(',');
const settings = settingsFrom(process.env);
const pages = new AngularNodeAppEngine({ allowedHosts });

const app = express();
app.disable('x-powered-by');
app.use(express.static(join(import.meta.dirname, '../browser'), { maxAge: '1y', index: false, redirect: false }));
app.use((request, response, next) => {
  pages
    .handle(request, { settings })
    .then((page) => (page ? writeResponseToNodeResponse(page, response) : next()))
    .catch(next);
});

if (isMainModule(import.meta.url)) {
  const port = process.env['PORT'] ?? 4000;
  app.listen(port, () => console.log(`The client listens on http://localhost:${port}`));
}

/** For the development server, which pre-renders through the same code. */
export const reqHandler = createNodeRequestHandler(app);
