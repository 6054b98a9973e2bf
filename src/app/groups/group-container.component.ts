import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { GroupHeaderComponent } from './header/group-header.component';

/** The frame of one group: who it is on top, and the chosen one of its pages below. */
@Component({
  selector: 'group-container',
  imports: [GroupHeaderComponent, RouterOutlet],
  template: `
    <group-header />
    <router-outlet />
  `,
  host: { class: 'stack' },
})
export class GroupContainerComponent {}
