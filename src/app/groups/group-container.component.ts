import { Component, computed } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { PAGE_ENTRIES } from '../../core/menu/page-entries';
import { GroupHeaderComponent } from './header/group-header.component';
import { entriesOfGroup } from './header/group-places';

/** The frame of one group: who it is on top, and the chosen one of its pages below. */
@Component({
  selector: 'group-container',
  imports: [GroupHeaderComponent, RouterOutlet],
  template: `
    <group-header />
    <router-outlet />
  `,
  providers: [
    {
      provide: PAGE_ENTRIES,
      useFactory: () => {
        const groupOfPage = injectGroupOfPage();
        return computed(() => {
          const group = groupOfPage();
          return group ? entriesOfGroup(group) : [];
        });
      },
    },
  ],
  host: { class: 'stack' },
})
export class GroupContainerComponent {}
