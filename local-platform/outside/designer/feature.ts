import { readFileSync } from 'node:fs';
import { stripTypeScriptTypes } from 'node:module';
import { drawScene } from '../../community/pictures/draw.ts';
import { bare, Failure } from '../../server/answers.ts';
import type { Feature } from '../../server/feature.ts';
import { texts } from './texts.ts';

/** Pictures of the designs with which administrators start. */
const pictures: Record<string, string> = {
  'calendar-banner': 'college/3',
  'man-on-bike': 'meadow/5',
  'video-chat': 'desk/9',
  'bee-template-image-surveys': 'supper/2',
};

const networks: Record<string, [color: string, letter: string]> = {
  facebook: ['#3b5998', 'f'],
  twitter: ['#2f3b47', 't'],
  instagram: ['#a8327a', 'i'],
  linkedin: ['#0a66a5', 'in'],
};

/** The outside designer of e-mails and forms. */
export default {
  texts,
  routes({ open }) {
    open.get('/outside/designer.js', () =>
      bare(stripTypeScriptTypes(readFileSync(`${import.meta.dirname}/designer.ts`, 'utf8')), 'text/javascript'),
    );
    for (const [name, scene] of Object.entries(pictures)) {
      open.get(`/global/${name}.jpg`, () => bare(drawScene(scene), 'image/svg+xml'));
    }
    open.get('/global/social/:name.png', ({ params }) => {
      const [color, letter] = networks[params['name']!] ?? [];
      if (!color) {
        throw new Failure(404, 'There is no such picture.');
      }
      return bare(
        `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><circle cx="16" cy="16" r="16" fill="${color}"/><text x="16" y="22" fill="#fff" font-family="sans-serif" font-size="17" font-weight="700" text-anchor="middle">${letter}</text></svg>`,
        'image/svg+xml',
      );
    });
  },
} satisfies Feature;
