import { DOCUMENT } from '@angular/common';
import { DestroyRef, Directive, inject } from '@angular/core';

/** While the element is there, the page behind it stays where it is. */
@Directive({ selector: '[znBodyNoScroll]' })
export class BodyNoScrollDirective {
  constructor() {
    const { body, defaultView: window } = inject(DOCUMENT);
    const offset = window?.scrollY ?? 0;
    Object.assign(body.style, { position: 'fixed', insetInline: '0', top: `-${offset}px` });
    inject(DestroyRef).onDestroy(() => {
      Object.assign(body.style, { position: '', insetInline: '', top: '' });
      window?.scrollTo({ top: offset, behavior: 'instant' });
    });
  }
}
