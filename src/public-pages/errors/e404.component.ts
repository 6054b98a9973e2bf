import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ErrorPageComponent } from './error-page.component';

/** For an address that leads nowhere. */
@Component({
  selector: 'e404',
  imports: [ErrorPageComponent, RouterLink, TranslatePipe],
  template: `
    <zn-error-page titleKey="pageCouldNotBeFound" textKey="brokenLinkOrPageRemoved">
      <a class="btn primary" routerLink="/">{{ 'home' | translate }}</a>
    </zn-error-page>
  `,
})
export class E404Component {}
