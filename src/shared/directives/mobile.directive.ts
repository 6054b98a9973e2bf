import { Directive, TemplateRef, ViewContainerRef, inject } from '@angular/core';
import { MobileService } from '../../core/device/mobile.service';

/** Draws its template once, and only on a screen that was as narrow as a phone's when the page opened. */
@Directive({ selector: '[mobile]' })
export class MobileDirective {
  constructor() {
    if (inject(MobileService).isMobileModeOn()) {
      inject(ViewContainerRef).createEmbeddedView(inject(TemplateRef));
    }
  }
}
