import { Directive, effect, inject, input, TemplateRef, ViewContainerRef } from '@angular/core';
import { injectPageCheck } from '../../core/navigation/area-pages';

/** Draws its template only where the address leads to a page: `<a *znIfPage="'/messages'" routerLink="/messages">`. */
@Directive({ selector: '[znIfPage]' })
export class IfPageDirective {
  readonly znIfPage = input.required<string>();

  constructor() {
    const hasPage = injectPageCheck();
    const template = inject<TemplateRef<unknown>>(TemplateRef);
    const container = inject(ViewContainerRef);
    effect(() => {
      container.clear();
      if (hasPage(this.znIfPage())) {
        container.createEmbeddedView(template);
      }
    });
  }
}
