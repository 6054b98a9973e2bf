import { Component, computed } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { injectGroupOfPage } from '../../core/groups/group-data';
import { TwoColLayoutComponent } from '../../shared/page-layout/two-col-layout.component';
import { GroupSideWidgetsComponent } from './group-side-widgets.component';

/** The feed of a group, of the volunteer portal or of an initiative, with widgets beside or below it. */
@Component({
  selector: 'group-feed',
  imports: [GroupSideWidgetsComponent, RouterOutlet, TwoColLayoutComponent],
  template: `
    <zn-two-col-layout>
      <div section><router-outlet /></div>
      <div side-bar>
        @if (groupId(); as groupId) {
          <group-side-widgets [groupId]="groupId" />
        }
      </div>
    </zn-two-col-layout>
  `,
})
export class GroupFeedComponent {
  private readonly group = injectGroupOfPage();
  protected readonly groupId = computed(() => this.group()?.groupId);
}
