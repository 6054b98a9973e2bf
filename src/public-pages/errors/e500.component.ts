import { Component } from '@angular/core';
import { ErrorPageComponent } from './error-page.component';

/** For a page whose data did not come. */
@Component({
  selector: 'e500',
  imports: [ErrorPageComponent],
  template: `<zn-error-page titleKey="thisPageIsUnavailable" textKey="tryAgainLater" />`,
})
export class E500Component {}
