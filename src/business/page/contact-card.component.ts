/*
 * Draws one row for a member: photo, linked name with pronouns, and a line of work, followed by
 * whatever the parent projects into it. Photo and name lead to the same user route and log the
 * same id, but the photo link is out of the tab order and hidden from screen readers, so the
 * member is announced once.
 */
import { Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { fullName } from '../../core/member/full-name';
import { LogIdDirective } from '../../shared/directives/log-id.directive';
import { AvatarComponent } from '../../shared/people/avatar.component';
import type { BusinessOwner } from '../model/business';

/** The member behind a business. */
@Component({
  selector: 'contact-card',
  imports: [AvatarComponent, LogIdDirective, RouterLink],
  template: `
    @let person = contact();
    <a
      aria-hidden="true"
      class="photo"
      log-id="business_directory_view_user_click"
      tabindex="-1"
      [_target]="contactId().toString()"
      [routerLink]="['/user', contactId()]"
      ><zn-avatar alt="" [imgSrc]="person.photoUrl"
    /></a>
    <div>
      <p class="who">
        <a
          class="name"
          dir="auto"
          log-id="business_directory_view_user_click"
          [_target]="contactId().toString()"
          [id]="'contactName' + contactId()"
          [routerLink]="['/user', contactId()]"
          >{{ name() }}</a
        >
        <span class="small soft">{{ person.pronouns }}</span>
      </p>
      <p class="small soft cut" dir="auto">{{ work() }}</p>
    </div>
    <ng-content />
  `,
  styles: `
    .photo {
      display: grid;
    }
  `,
  host: { class: 'row' },
})
export class ContactCardComponent {
  /**
   * Carries no id that this row uses, so contactId must be passed along with it for the same
   * member.
   */
  readonly contact = input.required<BusinessOwner>();
  readonly contactId = input.required<number>();

  protected readonly name = computed(() => fullName(this.contact()));
  /**
   * Empty parts are dropped before joining, so no stray comma appears: "Baker" and "Mill" give
   * "Baker, Mill", "Baker" alone stays "Baker", and with neither the line is blank.
   */
  protected readonly work = computed(() =>
    [this.contact().jobTitle, this.contact().companyName].filter(Boolean).join(', '),
  );
}
