import type { Feature } from '../../server/feature.ts';
import { texts } from './texts.ts';

/** What the pairs of a program should have done by when. */
export default { texts } satisfies Feature;
