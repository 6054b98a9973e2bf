import { teaserOf } from './teaser';

describe('teaserOf', () => {
  const letters = 'x'.repeat(150);

  it.each([
    ['a short text whole', '<p>Bread &amp; cake.</p>', 'Bread & cake'],
    ['a long word at the limit', letters, letters.slice(0, 120)],
    ['a text at the end of the next word', `${letters.slice(0, 124)} ${letters}`, letters.slice(0, 124)],
  ])('shows %s', (_, description, teaser) => expect(teaserOf(description)).toBe(teaser));
});
