/*
 * Shows the member behind a change as a link with avatar and name, and with what the parent
 * projects below the name. A change without a user shows its uniqueId instead, or a dash if that
 * is empty, and the projected content is left out.
 */
import { Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { fullName } from '../../../core/member/full-name';
import { AvatarComponent } from '../../../shared/people/avatar.component';
import type { CrmFieldUpdate } from '../model/crm-log';

/** Whose change it is, with the number under which the CRM knows them. */
@Component({
  selector: 'crm-member',
  imports: [AvatarComponent, RouterLink],
  template: `
    @if (update().user; as user) {
      <a class="line nowrap" [routerLink]="['/user', user.id]">
        <zn-avatar alt="" class="s" [imgSrc]="user.photoUrl" />
        <span class="cell">
          <span class="name cut" dir="auto">{{ name() }}</span>
          <ng-content />
        </span>
      </a>
    } @else {
      <span class="soft">{{ update().uniqueId || '–' }}</span>
    }
  `,
  styles: `
    a:hover {
      text-decoration: none;
    }

    a:hover .name {
      text-decoration: underline;
    }
  `,
})
export class CrmMemberComponent {
  readonly update = input.required<CrmFieldUpdate>();

  /**
   * Computed lazily and read only in the branch that has a user, so a change without one never
   * reaches fullName from here.
   */
  protected readonly name = computed(() => fullName(this.update().user));
}
