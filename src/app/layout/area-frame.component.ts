import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { LayoutComponent } from './layout.component';

/** The community's frame around an area without a menu, such as the account or the legal pages. */
@Component({
  selector: 'zn-area-frame',
  imports: [LayoutComponent, RouterOutlet],
  template: `
    <zn-layout>
      <main><router-outlet /></main>
    </zn-layout>
  `,
})
export class AreaFrameComponent {}
