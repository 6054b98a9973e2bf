import { bodyScriptsId, carryTrackingCode, headScriptsId, runTrackingCode } from './tracking-scripts';

it('runs the scripts of the tracking code, as they were written, and nothing else of it', () => {
  const page = document.implementation.createHTMLDocument();
  const code = `window.tag = "<b class='x'>&amp;</b>" + '<\\/script>';`;
  carryTrackingCode(
    page,
    headScriptsId,
    `<script async src="https://t.example/a.js?x=1&amp;y=2"></script><img src="p">`,
  );
  carryTrackingCode(page, bodyScriptsId, `<script>${code}</script>`);
  expect(page.documentElement.outerHTML).not.toContain('t.example/a.js"');

  runTrackingCode(page);

  const [outside] = page.head.querySelectorAll<HTMLScriptElement>('script[src]');
  expect([outside?.src, outside?.async]).toEqual(['https://t.example/a.js?x=1&y=2', true]);
  expect(page.body.querySelector('script')?.textContent).toBe(code);
  expect(page.querySelector('img')).toBeNull();
});
