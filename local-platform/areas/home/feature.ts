import type { Feature } from '../../server/feature.ts';
import { texts } from './texts.ts';

/** The pages that visitors see; their events and jobs come from those features. */
export default { texts } satisfies Feature;
