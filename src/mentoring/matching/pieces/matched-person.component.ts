/*
 * Links a member's picture and name to the profile, with the pronouns below where there are some.
 * The parent hands in the user, from whom the address, the picture and the name are derived, and
 * can project more lines into the same link.
 */
import { Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { fullName } from '../../../core/member/full-name';
import { AvatarComponent } from '../../../shared/people/avatar.component';
import type { MentoringUserBase } from '../../model/mentoring-user';

/** A face and a name, which lead to the profile. What stands inside goes below the name. */
@Component({
  selector: 'matched-person',
  imports: [AvatarComponent, RouterLink],
  template: `
    <a class="line nowrap" [routerLink]="['/user', user().id]">
      <zn-avatar alt="" [class]="size()" [imgSrc]="user().photoUrl" />
      <span class="cell">
        <span class="name cut" dir="auto" [title]="name()">{{ name() }}</span>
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

    a {
      color: inherit;
    }

    .cell > * {
      display: block;
    }

    /* The two whom the page is about. */
    :host(.upright) > a {
      display: grid;
      justify-items: center;
      text-align: center;
    }
  `,
})
export class MatchedPersonComponent {
  /**
   * The id alone decides where the link leads.
   */
  readonly user = input.required<MentoringUserBase>();
  /** One of the sizes of faces. */
  readonly size = input('');

  /**
   * Worked out again only when the user changes. It is used twice, as the text, which may be cut
   * short, and as the title that still gives it in full.
   */
  protected readonly name = computed(() => fullName(this.user()));
}
