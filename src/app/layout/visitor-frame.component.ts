import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { CookiePolicyComponent } from './cookie-policy.component';
import { HeaderComponent } from './header/header.component';

/** The visitor's header above the logged-out home page. */
@Component({
  selector: 'zn-visitor-frame',
  imports: [CookiePolicyComponent, HeaderComponent, RouterOutlet],
  template: `
    <zn-cookie-policy />
    <zn-header [isLoggedOut]="true" />
    <router-outlet />
  `,
})
export class VisitorFrameComponent {}
