import { afterNextRender, DestroyRef, Directive, ElementRef, inject } from '@angular/core';

/** Keeps a side column in sight: a short one below the header, a long one by its lower end. */
@Directive({ selector: '[znStickyDiv]', host: { class: 'aside', '(window:resize)': 'stick()' } })
export class StickyDivDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const observer = new ResizeObserver(() => this.stick());
      observer.observe(this.host);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }

  protected stick(): void {
    const room = window.innerHeight - this.host.offsetHeight;
    this.host.style.insetBlockStart = `min(var(--main-header-height), ${room}px)`;
  }
}
