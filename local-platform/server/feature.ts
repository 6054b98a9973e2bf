import type { Response } from 'express';
import type { Person } from '../community/person.ts';
import type { Shape } from './shape.ts';
import type { UploadedFile } from './uploads.ts';

/** What a handler gets to know of a request. */
export interface Call<Body = unknown> {
  /** The member whose token came with the request; open addresses may have none. */
  me: Person;
  /** Path parameters. A numeric one reads as `id('groupId')`. */
  params: Record<string, string>;
  id(name?: string): number;
  query: Record<string, string | undefined>;
  /** Every value of a query parameter that is repeated. */
  queryAll(name: string): string[];
  /** Parsed JSON or form fields; of a multipart body the one JSON part, whatever its name. */
  body: Body;
  /** Raw form fields of a multipart or form-encoded body. */
  fields: Record<string, string>;
  files: UploadedFile[];
  headers: Record<string, string | undefined>;
  /** The language the client shows, for texts that the server translates. */
  languageId: number;
  /** Address of this server as the client reached it. */
  origin: string;
  /** For answers that go on, such as event streams; a handler that writes to it answers nothing else. */
  response: Response;
}

export type Handler = (call: Call<any>) => unknown;

/**
 * Several paths share a handler when the address exists for groups, the volunteer portal and initiatives alike. What a
 * body must hold stands before the handler, which can rely on it; anything else is answered with 400 and the reason.
 */
export interface AddRoute {
  (paths: string | readonly string[], handler: Handler): void;
  <Body>(paths: string | readonly string[], body: Shape<Body>, handler: (call: Call<Body>) => unknown): void;
}

export type Methods = Record<'get' | 'post' | 'put' | 'patch' | 'delete', AddRoute>;

/**
 * Declares addresses, and whom they answer: approved members, unless they are declared through one of these. Below a
 * group's address that also means: who may enter the group.
 */
export interface Routes extends Methods {
  /** Answers visitors too; `me` is then unset for them. */
  open: Methods;
  /** Answers whoever is signed in, also people who wait for approval. */
  signedIn: Methods;
  /** Answers approved members about a group that they may not enter: what it is called, how to join. */
  outside: Methods;
  /** Answers members who hold a right, such as "CreateEvents"; below a group's address its members. */
  may(right: string): Methods;
  /** Answers administrators of the group in the address, and those of the platform. */
  groupAdmin: Methods;
  /** Answers whoever may write to all members of the group in the address, and administrators of the platform. */
  groupWriter: Methods;
  /** Answers platform administrators only. */
  admin: Methods;
}

/**
 * Texts by their keys, in the community's languages. Where another one lacks a text, English stands in. French has a
 * no-break blank before a colon or a question mark: where the template adds the mark, the text ends with the blank.
 */
export interface Texts {
  english: Record<string, string>;
  hebrew?: Record<string, string>;
  french?: Record<string, string>;
}

/**
 * One folder of `areas` holds one feature and exports this from its `feature.ts`: its texts and its addresses.
 * A handler returns the envelope's `data`, or `content(…)` or `bare(…)`, and throws `Failure` or `Refusal`.
 */
export interface Feature {
  /** What the feature's screens say, from the `texts.ts` beside it. */
  texts?: Texts;
  routes?(routes: Routes): void;
}
