import { afterEveryRender, Directive, ElementRef, inject } from '@angular/core';

/** Brings the open tab into sight where the bar is wider than the page. */
@Directive({ selector: '.tabs' })
export class TabBarDirective {
  constructor() {
    const bar = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    let place: number | undefined;
    afterEveryRender({
      read: () => {
        const tab = bar.querySelector<HTMLElement>('.on');
        // Whoever looks through the bar is left alone: only another tab, or another place of it, counts.
        if (tab && tab.offsetLeft !== place) {
          place = tab.offsetLeft;
          const [outer, inner] = [bar.getBoundingClientRect(), tab.getBoundingClientRect()];
          bar.scrollLeft += inner.left + inner.width / 2 - (outer.left + outer.width / 2);
        }
      },
    });
  }
}
