/*
 * Compares the cleaned markup as an exact string, first with the default rules and then with the
 * options that keep classes or frames.
 */
import { sanitiseHtml } from './sanitise-html';

describe('sanitiseHtml', () => {
  // A style that loses nothing keeps its wording, `color: red`; one that loses a property is
  // written anew, `color: red;`, or stays as an empty attribute. Scripts, styles and players go
  // with their content, while a label leaves its text behind.
  it.each([
    ['<a href="/x" target="_self" onclick="go()">x</a>', '<a href="/x" target="_self">x</a>'],
    ['<a href="/x" target="_blank" rel="opener">x</a>', '<a href="/x" target="_blank" rel="noopener">x</a>'],
    ['<a href="/x" tabindex="1" role="alert" aria-modal="true">x</a>', '<a href="/x">x</a>'],
    ['<img src="/x.png" name="cordova">', '<img src="/x.png">'],
    ['<audio autoplay loop src="/x.mp3"></audio>a', 'a'],
    ['<p style="height:3000000px; padding-top:900vh; color:red">a</p>', '<p style="color: red;">a</p>'],
    ['<img style="height: 160px" src="/x.png" height="3000000">', '<img style="height: 160px" src="/x.png">'],
    ['<p style="color: red">a<script>go()</script></p>', '<p style="color: red">a</p>'],
    ['<a href="javascript:go()">x</a>', '<a>x</a>'],
    ['<p style="position:fixed; inset:0; color:red">a</p>', '<p style="color: red;">a</p>'],
    ['<p style="margin-top:-900px; transform:scale(40)">a</p>', '<p style="">a</p>'],
    ['<style>body { display: none }</style>a', 'a'],
    ['<label for="eventPageRegisterToInternalEventButton">a</label>', 'a'],
    ['<iframe src="https://video.example"></iframe>a', 'a'],
    [null, ''],
  ])('cleans %s', (markup, clean) => expect(sanitiseHtml(markup)).toBe(clean));

  // Input and output have to be identical, so a stricter rule for any style or attribute in here
  // would damage texts on their way through.
  it('keeps what the editor makes', () => {
    const text =
      '<ol style="padding-left: 40px;" dir="rtl"><li style="line-height: 1.5;">a</li></ol>' +
      '<img style="float: left; margin: 0px 10px; display: block;" src="/x.png" alt="x" width="200" height="100">' +
      '<table style="border-collapse: collapse; width: 100%;" border="1"><colgroup><col style="width: 33.3013%;"></colgroup>' +
      '<tbody><tr><th scope="row"><span style="background-color: rgb(241, 196, 15);">a</span></th></tr></tbody></table>';
    expect(sanitiseHtml(text)).toBe(text);
  });

  it('lets a text wear the page’s classes only if it is the platform’s own', () => {
    const text = '<a class="scrim" id="header" href="/x">x</a>';
    expect(sanitiseHtml(`<dialog open>${text}</dialog>`)).toBe('<a href="/x">x</a>');
    expect(sanitiseHtml(text, { keepClasses: true })).toBe(text);
  });

  it('keeps frames of other sites on request, with no more than a player needs', () => {
    const frame = '<iframe src="https://video.example" width="10" allow="camera *; fullscreen; geolocation"></iframe>';
    // The space before `fullscreen` is what remains of the list once its neighbours are gone. The
    // pattern for `sandbox` steps on only where `top-navigation` does not begin, so it matches no
    // value that contains it.
    expect(sanitiseHtml(frame, { keepFrames: true })).toMatch(
      /^<iframe src="https:\/\/video.example" width="10" allow=" fullscreen" sandbox="((?!top-navigation).)+"><\/iframe>$/,
    );
  });

  // Even with `keepFrames` a frame needs https, an address that can be parsed and a foreign host.
  // A user name before the host does not make it another one, as the last case shows.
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
