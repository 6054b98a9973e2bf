import { Directive, TemplateRef, ViewContainerRef, inject } from '@angular/core';
import { MobileService } from '../../core/device/mobile.service';

/** Draws its template once, and only on a screen that was wide when the page opened. */
@Directive({ selector: '[desktop]' })
export class DesktopDirective {
  constructor() {
    if (!inject(MobileService).isMobileModeOn()) {
      inject(ViewContainerRef).createEmbeddedView(inject(TemplateRef));
    }
  }
}
