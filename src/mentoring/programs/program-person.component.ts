import { Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { fullName } from '../../core/member/full-name';
import { AvatarComponent } from '../../shared/people/avatar.component';
import type { MentoringUserBase } from '../model/mentoring-user';

/** Somebody in a list of a program: a face and a name that lead to the profile. What stands inside goes below. */
@Component({
  selector: 'program-person',
  imports: [AvatarComponent, RouterLink],
  template: `
    <a class="line nowrap" [attr.id]="linkId()" [routerLink]="['/user', user().id]">
      <zn-avatar alt="" class="s" [imgSrc]="user().photoUrl" />
      <span class="cell">
        <span class="name cut" dir="auto">{{ name() }}</span>
        @if (user().pronouns; as pronouns) {
          <span class="small soft cut" dir="auto">{{ pronouns }}</span>
        }
        <ng-content />
      </span>
    </a>
  `,
  styles: `
    :host {
      display: block;
      min-inline-size: 0;
    }
  `,
})
export class ProgramPersonComponent {
  readonly user = input.required<MentoringUserBase>();
  readonly linkId = input<string>();

  protected readonly name = computed(() => fullName(this.user()));
}
