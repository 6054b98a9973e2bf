import { findMentions, mentionQuery, toCommentMarkup, toCommentText, withMention } from './mentions';

const ann = { id: 42, value: 'Ann Lee' };
const annLeeson = { id: 43, value: 'Ann Leeson' };
const link = (id: number, name: string) => `<a href="/user/${id}" style="color:black"><b>@${name}</b></a>`;

describe('mentions', () => {
  it.each([
    ['Hi @Jo', 'Jo'],
    ['@John Sm', 'John Sm'],
    ['one\n@Jo', 'Jo'],
    ['@Ann Lee and @Jo', 'Jo'],
    ['x@Jo', ''],
    ['Hi @', ''],
    ['Hi', ''],
  ])('looks in "%s" for "%s"', (text, query) => expect(mentionQuery(text)).toBe(query));

  it('puts the chosen member in place of what was typed', () => {
    expect(withMention('Thanks @An', ann)).toEqual(['Thanks @Ann Lee', 15]);
    expect(withMention('Ask @An or me@home', ann, 7)).toEqual(['Ask @Ann Lee or me@home', 12]);
  });

  it.each([
    ['Thanks @Ann Lee', `Thanks ${link(42, 'Ann Lee')}`, [42]],
    ['@Ann Leeson, meet @Ann Lee!', `${link(43, 'Ann Leeson')}, meet ${link(42, 'Ann Lee')}!`, [43, 42]],
    ['@Anna Lee', '@Anna Lee', []],
    ['if a<b & c, write &lt;', 'if a&lt;b & c, write &amp;lt;', []],
  ])('keeps "%s" so that it reads the same again', (text, markup, ids) => {
    const mentions = findMentions(text, [ann, annLeeson]);
    expect(mentions.map(({ user }) => user.id)).toEqual(ids);
    expect(toCommentMarkup(text, mentions)).toBe(markup);
    expect(toCommentText(markup)).toBe(text);
  });
});
