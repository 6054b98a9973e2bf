/*
 * Links an element to its `RowSection`: the shared observer reports near and far, the section's
 * signals change, and its height is bound back to the element.
 */
import { afterNextRender, DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';
import type { RowSection } from './row-section';
import { SectionObserver } from './near-window-observer';

/** Closes a section of a long list while it is far from the window, and keeps its place. */
@Directive({
  selector: '[rowSection]',
  host: { class: 'stack', '[style.block-size.px]': 'rowSection().height()' },
})
export class RowSectionDirective {
  readonly rowSection = input.required<RowSection>();

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const observer = inject(SectionObserver);
    const destroyRef = inject(DestroyRef);
    // Observing waits for the first render; the function it returns ends it on destroy.
    afterNextRender(() =>
      destroyRef.onDestroy(
        observer.observe(element, {
          comeNear: () => this.rowSection().open(),
          goFar: (height) => {
            // A section that holds the focus stays open; `close` itself refuses when a row is
            // kept.
            if (!element.contains(document.activeElement)) {
              this.rowSection().close(height);
            }
          },
        }),
      ),
    );
  }
}
