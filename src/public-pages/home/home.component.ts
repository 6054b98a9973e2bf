import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { FooterComponent } from './footer.component';
import { ScrollRevealDirective } from './scroll-reveal.directive';

/** The logged-out home page below the visitor's header. */
@Component({
  selector: 'home',
  imports: [FooterComponent, RouterOutlet, ScrollRevealDirective],
  template: `
    <main znScrollreveal revealElement=".animate-from-bottom"><router-outlet /></main>
    <zn-footer />
  `,
})
export class HomeComponent {}
