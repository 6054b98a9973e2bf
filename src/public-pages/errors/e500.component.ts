import { Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { ErrorPageComponent } from './error-page.component';

/** For a page whose data did not come. */
@Component({
  selector: 'e500',
  imports: [ErrorPageComponent, RouterLink, TranslatePipe],
  template: `
    <zn-error-page titleKey="thisPageIsUnavailable" textKey="tryAgainLater">
      <a class="btn primary" routerLink="/">{{ 'home' | translate }}</a>
    </zn-error-page>
  `,
})
export class E500Component {}
