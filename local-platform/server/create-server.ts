import express, { type Express, type Request, type Response } from 'express';
import { Bare, Content, Failure, Refusal } from './answers.ts';
import type { Call, Feature, Handler, Methods } from './feature.ts';
import { parseBody } from './parse-body.ts';
import { personOf } from './sessions.ts';

const ALLOWED_HEADERS = [
  'HorizontalId',
  'HorizontalName',
  'SharedLanguageId',
  'Authorization',
  'zn-app-id',
  'onlyAdminAllowed',
  'SyncedUserId',
  'jwt',
  'Content-Type',
  'Access-Control-Allow-Origin',
].join(', ');

/** One server that plays all others: API, background, content, resolver, and the outside services. */
export function createServer(features: readonly Feature[]): Express {
  const app = express();
  app.disable('x-powered-by');
  app.use((request, response, next) => {
    response.set({
      'Access-Control-Allow-Origin': request.headers.origin ?? '*',
      'Access-Control-Allow-Credentials': 'true',
      'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE, OPTIONS',
      'Access-Control-Allow-Headers': request.headers['access-control-request-headers'] ?? ALLOWED_HEADERS,
      'Access-Control-Max-Age': '600',
    });
    if (request.method === 'OPTIONS') {
      response.sendStatus(204);
      return;
    }
    next();
  });
  addRoutes(app, features);
  app.use((request, response) => {
    console.warn(`Nobody answers ${request.method} ${request.originalUrl}`);
    sendFailure(response, new Failure(404, `There is no ${request.method} ${request.path}.`));
  });
  return app;
}

interface Route {
  method: keyof Methods;
  path: string;
  handler: Handler;
  access: Access;
}

/** Whom an address answers. */
type Access = 'members' | 'open' | 'admin';

/** Fixed addresses come before those with parameters, in whatever folder they stand: "/feed/banner" before "/feed/:id". */
function addRoutes(app: Express, features: readonly Feature[]): void {
  const routes: Route[] = [];
  const methodsFor = (access: Access): Methods => {
    const add =
      (method: keyof Methods): Methods['get'] =>
      (paths, handler) =>
        routes.push(...[paths].flat().map((path) => ({ method, path, handler, access })));
    return { get: add('get'), post: add('post'), put: add('put'), patch: add('patch'), delete: add('delete') };
  };
  const declare = { ...methodsFor('members'), open: methodsFor('open'), admin: methodsFor('admin') };
  features.forEach((feature) => feature.routes?.(declare));
  const rank = ({ path }: Route): string => path.replace(/\/[^:*/]+/g, '/0').replace(/\/[:*][^/]*/g, '/1');
  const known = new Set<string>();
  for (const { method, path, handler, access } of routes.sort((a, b) => rank(a).localeCompare(rank(b)))) {
    const address = `${method.toUpperCase()} ${path.replace(/:\w+/g, ':').toLowerCase()}`;
    if (known.has(address)) {
      console.warn(`Two features answer ${address}; the first one wins.`);
    }
    known.add(address);
    app[method](path, (request: Request, response: Response) => void answer(handler, access, request, response));
  }
}

async function answer(handler: Handler, access: Access, request: Request, response: Response): Promise<void> {
  try {
    const me = personOf(request.headers.authorization);
    if (access !== 'open' && !me) {
      throw new Failure(401, 'Please sign in again.');
    }
    if (access === 'admin' && !me?.isSchoolAdmin) {
      throw new Failure(401, 'This is for administrators only.');
    }
    const params = request.params as Record<string, string>;
    const query = new URL(request.originalUrl, 'http://localhost').searchParams;
    const call: Call = {
      ...(await parseBody(request)),
      me: me!,
      params,
      id: (name = 'id') => Number(params[name]),
      query: Object.fromEntries(query),
      queryAll: (name) => query.getAll(name),
      headers: request.headers as Record<string, string | undefined>,
      origin: `${request.protocol}://${request.headers.host}`,
      languageId: Number(request.headers['sharedlanguageid']) || (me?.sharedLanguageId ?? 1),
      response,
    };
    const result = await handler(call);
    if (!response.headersSent) {
      send(response, result);
    }
  } catch (error) {
    if (error instanceof Refusal) {
      response.json({
        content: { isSuccess: false, data: null, errors: [{ code: error.code, message: error.message }] },
      });
    } else {
      sendFailure(response, error as Error);
    }
  }
}

function send(response: Response, result: unknown): void {
  if (result instanceof Content) {
    response.json({ content: result.value });
  } else if (result instanceof Bare) {
    if (result.fileName) {
      response.attachment(result.fileName);
    }
    if (result.type) {
      response.type(result.type).send(result.value);
    } else {
      response.json(result.value);
    }
  } else {
    response.json({ content: { isSuccess: true, data: result ?? null, errors: [] } });
  }
}

function sendFailure(response: Response, error: Error): void {
  const status = error instanceof Failure ? error.status : error instanceof SyntaxError ? 400 : 500;
  if (status === 500) {
    console.error(error);
  }
  const modelStateErrors = error instanceof Failure ? error.modelStateErrors : null;
  response.status(status).json(
    status === 429
      ? { httpStatusCode: status, content: error.message, modelStateErrors }
      : {
          httpStatusCode: status,
          error: { message: error.message, exceptionMessage: error.message, stackTrace: error.stack ?? '' },
          modelStateErrors,
        },
  );
}
