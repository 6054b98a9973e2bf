import { SecurityContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DomSanitizer } from '@angular/platform-browser';
import { SafeResourceUrlPipe } from './safe-resource-url.pipe';
import { SetLinkTargetPipe } from './set-link-target.pipe';
import { SetStyleDirectionPipe } from './set-style-direction.pipe';

describe('markup and addresses', () => {
  it.each([
    ['a bare paragraph in Hebrew', '<p>שלום</p>', 'rtl'],
    ['a link in Arabic before English words', '<a href="/a">سلام</a> Hello', 'ltr'],
    ['Hebrew after a number in bold', '<p class="x"><b>3</b> שלום</p>', 'rtl'],
  ])('writes %s in its direction', (_, html, direction) => {
    const pipe = TestBed.runInInjectionContext(() => new SetStyleDirectionPipe());
    expect(pipe.transform(html)).toBe(`<div dir="${direction}">${html}</div>`);
  });

  it('opens links in a new window, and leaves anchors alone', () => {
    const pipe = TestBed.runInInjectionContext(() => new SetLinkTargetPipe());
    expect(pipe.transform('<a href="/a" target="_self">a</a><a name="b">b</a>')).toBe(
      '<a href="/a" target="_blank">a</a><a name="b">b</a>',
    );
  });

  it.each([
    ['https://video.example/1', true],
    ['/assets/picture.svg', true],
    ['http://localhost:64351/video', true],
    ['http://video.example/1', false],
    ['javascript:alert(1)', false],
    ['data:text/html,<script></script>', false],
  ])('lets a frame show %s: %s', (address, isShown) => {
    const pipe = TestBed.runInInjectionContext(() => new SafeResourceUrlPipe());
    const shown = TestBed.inject(DomSanitizer).sanitize(SecurityContext.RESOURCE_URL, pipe.transform(address));
    expect(shown).toBe(isShown ? address : '');
  });
});
