import type { Texts } from '../find-text';

/** Sorted by key. */
export const texts: Texts = {};
