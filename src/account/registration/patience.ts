/** Milliseconds after which a newcomer can go on without the questions of a step. */
export const PATIENCE = 10_000;
