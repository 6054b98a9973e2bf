import type { Feature } from '../../server/feature.ts';
import { businessSettingsRoutes } from './settings.ts';
import { texts } from './texts.ts';

/** The businesses of members. */
export default { texts, routes: businessSettingsRoutes } satisfies Feature;
