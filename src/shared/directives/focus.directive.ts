import { Directive, ElementRef, afterNextRender, inject, input } from '@angular/core';

/** Gives its element the focus once it is shown. */
@Directive({ selector: '[znFocus]' })
export class FocusDirective {
  readonly znFocus = input<boolean>();

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // After the current rendering, so that a dialog around the element has taken its own first focus.
    afterNextRender(() => setTimeout(() => this.znFocus() && element.focus()));
  }
}
