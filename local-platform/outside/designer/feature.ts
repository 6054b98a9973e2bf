/*
 * Serves the browser script of a designer, whose source is read anew and stripped of its types at
 * each request, and four pictures drawn from named scenes.
 */
import { readFileSync } from 'node:fs';
import { stripTypeScriptTypes } from 'node:module';
import { drawScene } from '../../community/pictures/draw.ts';
import { bare } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { texts } from './texts.ts';

/** Pictures of the designs with which administrators start. */
const pictures: Record<string, string> = {
  'calendar-banner': 'college/3',
  'man-on-bike': 'meadow/5',
  'video-chat': 'desk/9',
  'bee-template-image-surveys': 'supper/2',
};

/** The outside designer of e-mails and forms. */
export default {
  texts,
  routes({ open }) {
    open.get('/outside/designer.js', () =>
      bare(stripTypeScriptTypes(readFileSync(`${import.meta.dirname}/designer.ts`, 'utf8')), 'text/javascript'),
    );
    for (const [name, scene] of Object.entries(pictures)) {
      // The address ends in .jpg while the content is SVG; browsers go by the declared type.
      open.get(`/global/${name}.jpg`, () => bare(drawScene(scene), 'image/svg+xml'));
    }
  },
} satisfies Feature;
