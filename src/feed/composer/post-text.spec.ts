import { toPlainText } from '../../core/helpers/strip-html';
import { fromPlainText, hasLink, isPlainText } from './post-text';

describe('the text of a post in a plain field', () => {
  it.each([
    ['paragraphs', '<p>First.</p><p>Second &amp; <b>last</b>.</p>', 'First.\nSecond & last.'],
    ['line breaks', 'One<br>two<br />three', 'One\ntwo\nthree'],
    [
      'lists',
      '<p>Bring</p>\n<ul>\n<li>boots<ul><li>dry ones</li></ul></li>\n<li>a &lt;p&gt;</li></ul>',
      'Bring\nboots\ndry ones\na <p>',
    ],
    ['nothing', '', ''],
  ])('keeps %s apart', (_, markup, text) => expect(toPlainText(markup)).toBe(text));

  it('comes back unchanged, signs of markup included', () =>
    expect(toPlainText(fromPlainText('1 < 2 & 3 > 2\n\nyes'))).toBe('1 < 2 & 3 > 2\n\nyes'));

  it.each([
    ['One<br>two<br />three\nI <3 you', true],
    ['See <a href="https://larkmoor.example">this</a>', false],
    ['<ul>\n<li>one</li>\n</ul>', false],
  ])('knows whether "%s" loses nothing there', (markup, isPlain) => expect(isPlainText(markup)).toBe(isPlain));
});

it.each([
  ['See larkmoor.com', true],
  ['<p><a href="https://larkmoor.example/boats" target="_blank">Our boats</a></p>', true],
  ['<p>Ask <a href="mailto:ann@larkmoor.com">Ann</a>, ann@larkmoor.com</p>', false],
])('knows whether "%s" leads to a web page', (markup, isLink) => expect(hasLink(markup)).toBe(isLink));
