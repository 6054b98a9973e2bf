import type { Feature } from '../../server/feature.ts';
import { texts } from './texts.ts';

/** Reports about what members did. */
export default { texts } satisfies Feature;
