import { bare } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { confetti } from './confetti.ts';
import { texts } from './texts.ts';

/** The dialogs that may lie over every page: failures, unsaved changes, new badges. */
export default {
  texts,
  routes({ open }) {
    open.get('/global/badges/animations/confetti.json', () => bare(confetti(true)));
  },
} satisfies Feature;
