/** An answer that leaves without the envelope: files, tokens, outside services. */
export class Bare {
  constructor(
    readonly value: unknown,
    readonly type?: string,
    readonly fileName?: string,
  ) {}
}

/** An answer that is the envelope's `content` itself, as the account endpoints give it. */
export class Content {
  constructor(readonly value: unknown) {}
}

/** A refusal, in the form of the back end's error bodies. */
export class Failure extends Error {
  constructor(
    readonly status: number,
    message: string,
    readonly modelStateErrors: unknown = null,
  ) {
    super(message);
  }
}

/** A refusal inside a successful HTTP answer: `isSuccess` false with coded errors. */
export class Refusal extends Error {
  constructor(
    readonly code: number,
    message: string,
  ) {
    super(message);
  }
}

export const bare = (value: unknown, type?: string, fileName?: string): Bare => new Bare(value, type, fileName);
export const content = (value: unknown): Content => new Content(value);
