import type { Feature } from '../../server/feature.ts';
import { texts } from './texts.ts';

/** What lists, tables and maps say, whatever they show. */
export default { texts } satisfies Feature;
