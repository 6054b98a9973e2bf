import { DOCUMENT } from '@angular/common';
import { afterNextRender, DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';

/** Lets the chosen elements inside its host rise into place, each once, as the visitor scrolls to them. */
@Directive({ selector: '[znScrollreveal]' })
export class ScrollRevealDirective {
  readonly revealElement = input.required<string>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    const window = inject(DOCUMENT).defaultView;
    afterNextRender(() => {
      if (!window || window.matchMedia('(prefers-reduced-motion: reduce)').matches) {
        return;
      }
      const appearances = new IntersectionObserver((entries) => {
        for (const { target } of entries.filter(({ isIntersecting }) => isIntersecting)) {
          appearances.unobserve(target);
          target.animate(
            [
              { opacity: 0, transform: 'translateY(40px)' },
              { opacity: 1, transform: 'none' },
            ],
            {
              duration: 500,
              easing: 'cubic-bezier(0.2, 0, 0, 1)',
            },
          );
        }
      });
      // Parts of the page arrive later than its frame.
      const watch = () =>
        host.querySelectorAll(this.revealElement()).forEach((element) => appearances.observe(element));
      const additions = new MutationObserver(watch);
      additions.observe(host, { childList: true, subtree: true });
      watch();
      destroyRef.onDestroy(() => {
        appearances.disconnect();
        additions.disconnect();
      });
    });
  }
}
