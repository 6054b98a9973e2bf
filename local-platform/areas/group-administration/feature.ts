import type { Feature } from '../../server/feature.ts';
import { detailsRoutes } from './details.ts';
import { membersRoutes } from './members.ts';
import { rightsRoutes } from './rights.ts';
import { settingsRoutes } from './settings.ts';
import { texts } from './texts.ts';

/** What the administrators of a group, of the volunteer portal or of an initiative change. */
export default {
  texts,
  routes({ groupAdmin }) {
    detailsRoutes(groupAdmin);
    settingsRoutes(groupAdmin);
    rightsRoutes(groupAdmin);
    membersRoutes(groupAdmin);
  },
} satisfies Feature;
