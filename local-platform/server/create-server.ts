import express, { type Express, type Request, type Response } from 'express';
import { Bare, Content, Failure, Refusal } from './answers.ts';
import {
  admin,
  groupAdmin,
  groupIn,
  groupWriter,
  may,
  members,
  open,
  outside,
  signedIn,
  type Access,
} from './access.ts';
import type { AddRoute, Call, Feature, Handler, Methods } from './feature.ts';
import { pathFor } from '../community/groups.ts';
import { mustBeOpenTo } from '../community/rights.ts';
import { isLean, leaveOutEmpty } from './lean-answers.ts';
import { parseBody } from './parse-body.ts';
import type { Shape } from './shape.ts';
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
  /** All paths that share the handler. */
  twins: readonly string[];
  body: Shape<unknown> | null;
  handler: Handler;
  access: Access;
}

/** Every address of the features, as "GET /feed/:id". */
export const addresses = (features: readonly Feature[]): string[] =>
  routesOf(features).map(({ method, path }) => `${method.toUpperCase()} ${path.replace(/:\w+/g, ':').toLowerCase()}`);

function routesOf(features: readonly Feature[]): Route[] {
  const routes: Route[] = [];
  const methodsFor = (access: Access): Methods => {
    const add =
      (method: keyof Methods): AddRoute =>
      (paths: string | readonly string[], ...rest: (Shape<unknown> | Handler)[]) => {
        const handler = rest.at(-1) as Handler;
        const body = rest.length > 1 ? (rest[0] as Shape<unknown>) : null;
        const twins = [paths].flat();
        routes.push(...twins.map((path) => ({ method, path, twins, body, handler, access })));
      };
    return { get: add('get'), post: add('post'), put: add('put'), patch: add('patch'), delete: add('delete') };
  };
  const declare = {
    ...methodsFor(members),
    open: methodsFor(open),
    signedIn: methodsFor(signedIn),
    outside: methodsFor(outside),
    may: (right: string) => methodsFor(may(right)),
    groupAdmin: methodsFor(groupAdmin),
    groupWriter: methodsFor(groupWriter),
    admin: methodsFor(admin),
  };
  features.forEach((feature) => feature.routes?.(declare));
  return routes;
}

/** Fixed addresses come before those with parameters, in whatever folder they stand: "/feed/banner" before "/feed/:id". */
function addRoutes(app: Express, features: readonly Feature[]): void {
  const rank = ({ path }: Route): string => path.replace(/\/[^:*/]+/g, '/0').replace(/\/[:*][^/]*/g, '/1');
  for (const route of routesOf(features).sort((a, b) => rank(a).localeCompare(rank(b)))) {
    app[route.method](route.path, (request: Request, response: Response) => void answer(route, request, response));
  }
}

async function answer(
  { path, twins, access, body, handler }: Route,
  request: Request,
  response: Response,
): Promise<void> {
  try {
    const me = personOf(request.headers.authorization);
    const params = request.params as Record<string, string>;
    const group = groupIn(params);
    if (group && (pathFor(group, twins) ?? path) !== path) {
      throw new Failure(404, 'Groups of this kind have another address.');
    }
    access(me, group);
    if (me) {
      mustBeOpenTo(me, `${request.method} ${request.path}`);
    }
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
    const result = await handler(body ? { ...call, body: body(call.body, 'The body') } : call);
    if (!response.headersSent) {
      // Files, and what outside services answer, are open to everybody and not the platform's to change.
      const isOthers = result instanceof Bare && access === open;
      send(response, result, isLean(call) && !isOthers ? leaveOutEmpty : undefined);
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

function send(response: Response, result: unknown, replacer?: typeof leaveOutEmpty): void {
  const sendJson = (body: unknown) => response.type('json').send(JSON.stringify(body, replacer));
  if (result instanceof Content) {
    sendJson({ content: result.value });
  } else if (result instanceof Bare) {
    if (result.fileName) {
      response.attachment(result.fileName);
    }
    if (result.type) {
      response.type(result.type).send(result.value);
    } else {
      sendJson(result.value);
    }
  } else {
    sendJson({ content: { isSuccess: true, data: result ?? null, errors: [] } });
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
