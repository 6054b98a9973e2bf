/*
 * Shows two cards from the page's profile, each only if it has something to show: the place, with
 * a map outside mobile mode, and the contact links. Both are computed from the profile signal, so
 * a changed profile shows by itself; canDisplayContactDetails is asked here for the contacts and
 * not for the place.
 */
import { Component, computed, inject } from '@angular/core';
import { MobileService } from '../../core/device/mobile.service';
import { UrlHelper } from '../../core/helpers/url-helper';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { placeOf } from '../model/profile-fields';
import { ProfileMapComponent } from './profile-map.component';
import { ProfilePage } from './profile-page';

/** Where a member lives and how to reach the member, as far as the member lets others know. */
@Component({
  selector: 'profile-contact',
  imports: [ProfileMapComponent, TranslatePipe],
  template: `
    @if (place(); as place) {
      <section class="card topic last">
        <h2 class="caption">{{ placeTitleKey() | translate: '' : names() }}</h2>
        <p>
          <bdi>{{ place }}</bdi>
        </p>
        @if (!isMobileModeOn()) {
          <profile-map [place]="place" />
        }
      </section>
    }
    @if (contacts().length) {
      <section class="card topic last">
        <h2 class="caption">{{ 'contactInformation' | translate }}</h2>
        <dl class="facts">
          @for (contact of contacts(); track contact.key) {
            <div>
              <dt>{{ contact.key | translate }}</dt>
              <dd>
                <a dir="ltr" rel="noopener" target="_blank" [href]="contact.address" [id]="contact.id">{{
                  contact.text
                }}</a>
              </dd>
            </div>
          }
        </dl>
      </section>
    }
  `,
  styleUrl: './topics.scss',
})
export class ProfileContactComponent {
  private readonly page = inject(ProfilePage);
  private readonly profile = this.page.profile;

  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly place = computed(() => placeOf(this.profile()));
  protected readonly placeTitleKey = computed(() => (this.page.isMine() ? 'yourLocation' : 'userLocation'));
  /**
   * Pairs for the translate pipe, which puts the two names where the title's text has these marks.
   */
  protected readonly names = computed(() => [
    { replace: '#UserFirstName#', with: this.profile().firstName },
    { replace: '#UserLastName#', with: this.profile().lastName },
  ]);
  /**
   * Addresses are built before empty entries are filtered out by their text, so a missing phone
   * leaves no 'tel:undefined' on the page. Blanks, hyphens and parentheses leave the address but
   * stay in the text: '(02) 555-01' links to 'tel:0255501'.
   */
  protected readonly contacts = computed(() => {
    // Without canDisplayContactDetails the list is empty and its card goes too.
    const { canDisplayContactDetails, email, phone } = this.profile();
    // A prepopulated profile is treated as having no website, whatever it holds.
    const website = this.page.isPrepopulated() ? null : this.profile().website;
    return canDisplayContactDetails
      ? [
          { key: 'email', id: 'viewUserProfileEmail', text: email, address: `mailto:${email}` },
          {
            key: 'phone',
            id: 'viewUserProfilePhone',
            text: phone,
            address: `tel:${phone?.replace(/[-() ]/g, '')}`,
          },
          {
            key: 'website',
            id: 'viewUserProfileWebsite',
            text: UrlHelper.getFormattedUrl(website),
            address: UrlHelper.getFormattedUrl(website, true),
          },
        ].filter(({ text }) => text)
      : [];
  });
}
