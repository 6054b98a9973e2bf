import { sanitiseHtml } from './sanitise-html';

describe('sanitiseHtml', () => {
  it.each([
    ['<a href="/x" target="_blank" onclick="go()">x</a>', '<a href="/x" target="_blank">x</a>'],
    ['<p style="color: red">a<script>go()</script></p>', '<p style="color: red">a</p>'],
    ['<a href="javascript:go()">x</a>', '<a>x</a>'],
    ['<p style="position:fixed; inset:0; color:red">a</p>', '<p style="color: red;">a</p>'],
    ['<p style="margin-top:-900px; transform:scale(40)">a</p>', '<p style="">a</p>'],
    ['<style>body { display: none }</style>a', 'a'],
    ['<iframe src="https://video.example"></iframe>a', 'a'],
    [null, ''],
  ])('cleans %s', (markup, clean) => expect(sanitiseHtml(markup)).toBe(clean));

  it('gives frames no more than a player needs', () =>
    expect(
      sanitiseHtml('<iframe src="https://video.example" allow="camera *; fullscreen; geolocation"></iframe>', {
        keepFrames: true,
      }),
    ).toBe('<iframe src="https://video.example" allow=" fullscreen"></iframe>'));

  it('keeps frames on request, if they load through https', () => {
    const frame = '<iframe src="https://video.example" width="10" allowfullscreen=""></iframe>';
    expect(sanitiseHtml(frame, { keepFrames: true })).toBe(frame);
    for (const src of ['http://video.example', 'javascript:go()', 'data:text/html,x']) {
      expect(sanitiseHtml(`<iframe src="${src}"></iframe>a`, { keepFrames: true })).toBe('a');
    }
  });
});
