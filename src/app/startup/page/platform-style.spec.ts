import { platformStyle } from './platform-style';

const variablesOf = (style: string): Record<string, string> =>
  Object.fromEntries([...style.matchAll(/--zn-([\w-]+): ([^;]*);/g)].map(([, name = '', value = '']) => [name, value]));

describe('platformStyle', () => {
  it('works out the colours of a platform without a layout from the defaults', () => {
    expect(variablesOf(platformStyle(null))).toMatchObject({
      primary: '#0050a0',
      'primary-darken': '#00366d',
      'primary-lighten': '#4090e0',
      'primary-opacity-0_5': 'rgba(0, 80, 160, 0.5)',
      'header-color': 'rgba(255, 255, 255, 0.9)',
      'header-link-color-darken': '#255f8b',
      'homepage-gradient-color': '#e0e0e0',
    });
  });

  it.each([
    ['#fff', '#e5e5e5', 'rgba(255, 255, 255, 0.5)'],
    ['rgb(0, 80, 160)', 'rgb(0, 54, 109)', 'rgba(0, 80, 160, 0.5)'],
    ['no colour', '#000000', 'rgba(0, 0, 0, 0.5)'],
  ])('reads %s', (primaryColor, darker, transparent) =>
    expect(variablesOf(platformStyle({ primaryColor }))).toMatchObject({
      'primary-darken': darker,
      'primary-opacity-0_5': transparent,
      'homepage-gradient-color': primaryColor,
    }),
  );

  it('lets no value leave its declaration', () =>
    expect(platformStyle({ fontFamily: 'Lato; } </style><script>' })).not.toMatch(/<|\}.*\}/));
});
