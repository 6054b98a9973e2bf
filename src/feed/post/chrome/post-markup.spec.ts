import { postMarkup } from './post-markup';

describe('postMarkup', () => {
  const show = (text: string, maxLength = 20) => {
    const { start, lastLine, isCut } = postMarkup(text, maxLength);
    return [start, lastLine, isCut];
  };

  it.each([
    ['a short text', 'short', ['short', '', false]],
    ['a long text after a whole word', 'one two three four five six', ['', 'one two three four five…', true]],
    [
      'paragraphs, the last one apart',
      '<p>one two</p><p>three four five six</p><p>seven</p>',
      ['<p>one two</p>', 'three four five…', true],
    ],
    ['a text without blanks at the limit', '水門'.repeat(30), ['', `${'水門'.repeat(10)}…`, true]],
    ['no character in two', `a${'😀'.repeat(30)}`, ['', `a${'😀'.repeat(10)}…`, true]],
    [
      'nothing but empty markup behind the limit',
      '<p>one two three four 5</p><p> </p>',
      ['<p>one two three four 5</p><p> </p>', '', false],
    ],
  ])('cuts %s', (_, text, shown) => expect(show(text)).toEqual(shown));

  it('leaves an address whole', () => {
    const address = `docs.com/${'a'.repeat(60)}`;
    expect(show(`read ${address} and more`)[1]).toContain(`>${address}…</a>`);
  });

  it('makes links of addresses, and tells other sites from pages of this one', () => {
    const mention = '<a href="/user/4" style="color:black"><b>@Ann Lee</b></a>';
    expect(show(`${mention} see docs.com/a.`, 200)[0]).toBe(
      '<a href="/user/4" target="_self">@Ann Lee</a> see <a href="https://docs.com/a" rel="noopener" target="_blank">docs.com/a</a>.',
    );
    expect(postMarkup(mention, Infinity, true, '_blank').start).toContain('target="_blank"');
  });
});
