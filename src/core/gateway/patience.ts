/** Milliseconds after which nobody is kept waiting for an answer: a button comes back, and the page goes on without it. */
export const PATIENCE = 10_000;
