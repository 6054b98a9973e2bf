import { sanitiseHtml } from './sanitise-html';

describe('sanitiseHtml', () => {
  it.each([
    ['<a href="/x" target="_blank" onclick="go()">x</a>', '<a href="/x" target="_blank">x</a>'],
    ['<p style="color: red">a<script>go()</script></p>', '<p style="color: red">a</p>'],
    ['<a href="javascript:go()">x</a>', '<a>x</a>'],
    ['<p style="position:fixed; inset:0; color:red">a</p>', '<p style="color: red;">a</p>'],
    ['<p style="margin-top:-900px; transform:scale(40)">a</p>', '<p style="">a</p>'],
    ['<style>body { display: none }</style>a', 'a'],
    ['<label for="eventPageRegisterToInternalEventButton">a</label>', 'a'],
    ['<iframe src="https://video.example"></iframe>a', 'a'],
    [null, ''],
  ])('cleans %s', (markup, clean) => expect(sanitiseHtml(markup)).toBe(clean));

  it('lets a text wear the page’s classes only if it is the platform’s own', () => {
    const text = '<a class="scrim" id="header" href="/x">x</a>';
    expect(sanitiseHtml(`<dialog open>${text}</dialog>`)).toBe('<a href="/x">x</a>');
    expect(sanitiseHtml(text, { keepClasses: true })).toBe(text);
  });

  it('keeps frames of other sites on request, with no more than a player needs', () => {
    const frame = '<iframe src="https://video.example" width="10" allow="camera *; fullscreen; geolocation"></iframe>';
    expect(sanitiseHtml(frame, { keepFrames: true })).toMatch(
      /^<iframe src="https:\/\/video.example" width="10" allow=" fullscreen" sandbox="((?!top-navigation).)+"><\/iframe>$/,
    );
  });

  it.each([
    'http://video.example',
    'javascript:go()',
    'data:text/html,x',
    'https://[',
    `//${location.host}/admin`,
    `//somebody@${location.host}/admin`,
  ])('takes out a frame of %s', (src) =>
    expect(sanitiseHtml(`<iframe src="${src}"></iframe>a`, { keepFrames: true })).toBe('a'),
  );
});
