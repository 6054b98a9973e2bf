import { ArrayHelper } from './array-helper';
import { StringHelper } from './string-helper';
import { UrlHelper } from './url-helper';
import { withLists } from './with-lists';

describe('StringHelper', () => {
  it('cuts texts after a word', () => {
    const text = `${'x'.repeat(205)} ${'y'.repeat(44)}`;
    expect(StringHelper.truncateByLength(text)).toBe(`${'x'.repeat(205)}...`);
    expect(StringHelper.truncateByLength('x'.repeat(250))).toBe('x'.repeat(250));
    expect(StringHelper.truncateByLength('x'.repeat(250), 200, '', false)).toHaveLength(200);
  });

  it('reads markup', () => {
    expect(StringHelper.stripHtml('<head><title>x</title></head><body><p>a &lt; <b>b</b></p>')).toBe('a < b');
    expect(StringHelper.removeHtmlTag('Hi <a href="/user/1"><b>Ann</b></a> and <a href="/user/2"><b>Bo</b></a>')).toBe(
      'Hi Ann and Bo',
    );
  });

  it('fills placeholders literally, in any letter case', () =>
    expect(StringHelper.replaceAll('#sitename# $& #SiteName#', [{ replace: '#SiteName#', with: '$&' }])).toBe(
      '$& $& $&',
    ));
});

describe('UrlHelper', () => {
  it.each([
    ['oakwood.edu', 'http://oakwood.edu', 'oakwood.edu'],
    ['https://oakwood.edu/a', 'https://oakwood.edu/a', 'oakwood.edu/a'],
    ['mailto:a@b.edu', 'mailto:a@b.edu', 'a@b.edu'],
    ['#SiteName#', '#SiteName#', '#SiteName#'],
    ['data:image/png;base64,AA', 'data:image/png;base64,AA', 'image/png;base64,AA'],
    [' JavaScript:alert(1)', '', ''],
    ['java\nscript:alert(1)', '', ''],
    [null, '', ''],
  ])('writes %s as a link and as a text', (address, link, text) => {
    expect(UrlHelper.getFormattedUrl(address, true)).toBe(link);
    expect(UrlHelper.getFormattedUrl(address)).toBe(text);
  });

  it('finds addresses in a text', () => {
    const text = 'Write to ann@oakwood.edu or see oakwood.edu/jobs today';
    expect(UrlHelper.getUrls(text)).toEqual(['https://oakwood.edu/jobs']);
    expect(UrlHelper.getFirstUrl(text, true)).toBe('mailto:ann@oakwood.edu');
  });

  it('takes data addresses apart', () => {
    const address = 'data:image/svg+xml;base64,QUJD';
    expect([UrlHelper.getMimeType(address), UrlHelper.getBase64Data(address)]).toEqual(['image/svg+xml', 'QUJD']);
  });
});

describe('the helpers of lists and records', () => {
  it('group lists', () =>
    expect(ArrayHelper.groupBy([1, 2, 3, 4], (n) => [n % 2])).toEqual([
      [1, 3],
      [2, 4],
    ]));

  it('complete lists that were left out, and leave them out of requests', () => {
    const record: { id: number; badges: string[]; notes: string[] | null } = { id: 1, badges: ['first'], notes: null };
    const complete = withLists(record, 'badges', 'notes');
    expect(complete).toEqual({ id: 1, badges: ['first'], notes: [] });
    expect(JSON.stringify(complete)).toBe('{"id":1,"badges":["first"]}');
    expect(JSON.stringify({ ...complete, notes: [...complete.notes!, 'new'] })).toContain('"notes":["new"]');
  });
});
