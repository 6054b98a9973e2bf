/*
 * Shows the avatar, linked name, pronouns and occupation of a relationship's user, and below them
 * a line that depends on the request's status. All of it derives from the one relationship passed
 * in, so a new object from the parent updates every part together. Pending and current entries
 * show the request date, past ones their start and end, and any other status its own name as a tag
 * beside the request date. Content placed between the component's tags comes after these details.
 */
import { Component, computed, input } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { fullName } from '../../core/member/full-name';
import { RequestStatus } from '../../profile/model/request-status';
import { UserAvatarComponent } from '../../shared/people/user-avatar.component';
import { FormattedDatePipe } from '../../shared/pipes/formatted-date.pipe';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import type { MentoringRelationship } from './mentoring-relationship';

/** The head of a relationship's card: who the other member is, and since when. Takes a button for its end. */
@Component({
  selector: 'relationship-person',
  imports: [FormattedDatePipe, MatIcon, RouterLink, TranslatePipe, UserAvatarComponent],
  template: `
    @let user = request().user;
    <zn-user-avatar size="l" [name]="name()" [photo]="user.photoUrl" [userId]="user.id" />
    <div>
      <p class="who">
        <a class="name" dir="auto" [id]="nameId()" [routerLink]="['/user', user.id]">{{ name() }}</a>
        @if (user.pronouns) {
          <span class="small soft">{{ user.pronouns }}</span>
        }
      </p>
      @if (occupation()) {
        <p class="small soft">
          <bdi>{{ occupation() }}</bdi>
        </p>
      }
      @switch (request().requestStatus) {
        @case (RequestStatus.Pending) {
          <p class="who">
            <span class="tag warn"><mat-icon class="i">notifications</mat-icon>{{ 'pending' | translate }}</span>
            <span class="small soft">{{ 'since' | translate }} {{ request().requestDate | formattedDate }}</span>
          </p>
        }
        @case (RequestStatus.Current) {
          <p class="small soft">
            {{ 'since' | translate: 'capitalize_first_letter' }} {{ request().requestDate | formattedDate }}
          </p>
        }
        @case (RequestStatus.Past) {
          <p class="small soft">{{ request().startDate | formattedDate }} – {{ request().endDate | formattedDate }}</p>
        }
        @default {
          <p class="who">
            <span class="tag danger">
              <mat-icon class="i">close</mat-icon>{{ RequestStatus[request().requestStatus] | translate }}
            </span>
            <span class="small soft">{{ request().requestDate | formattedDate }}</span>
          </p>
        }
      }
    </div>
    <ng-content />
  `,
  host: { class: 'person' },
})
export class RelationshipPersonComponent {
  readonly request = input.required<MentoringRelationship>();
  /**
   * Becomes the element id of the link with the name, so each instance on a page needs a different
   * value.
   */
  readonly nameId = input.required<string>();

  /**
   * The template sees only members of the class. It needs the enum for the cases of its switch
   * and, in the default case, to turn a status number back into its name, which is the translation
   * key.
   */
  protected readonly RequestStatus = RequestStatus;
  protected readonly name = computed(() => fullName(this.request().user));
  /**
   * Missing parts are dropped before joining, so no stray comma remains: "Baker" and "Mill" give
   * "Baker, Mill", and "Baker" without a company stays "Baker". With neither, the result is an
   * empty string and the template leaves the paragraph out.
   */
  protected readonly occupation = computed(() => {
    const { jobTitle, companyName } = this.request().user;
    return [jobTitle, companyName].filter(Boolean).join(', ');
  });
}
