/*
 * Lays out the parts of a profile page and provides the one `ProfilePage` they share. The parts
 * take no inputs; they are rendered inside this component and can inject the same instance. The
 * loop over a single id rebuilds them when another member comes on show, while a change to the
 * same member leaves them in place.
 */
import { Component, inject } from '@angular/core';
import { BackToDirectoryComponent } from './back-to-directory.component';
import { ProfileAdminComponent } from './profile-admin.component';
import { ProfileContactComponent } from './profile-contact.component';
import { ProfileHeadComponent } from './profile-head.component';
import { ProfileInformationComponent } from './profile-information.component';
import { ProfileOffersComponent } from '../offers/profile-offers.component';
import { ProfilePage } from './profile-page';

/** Who a member is: for others, for the member, and for administrators, who find more there. */
@Component({
  selector: 'view-user-profile',
  imports: [
    BackToDirectoryComponent,
    ProfileAdminComponent,
    ProfileContactComponent,
    ProfileHeadComponent,
    ProfileInformationComponent,
    ProfileOffersComponent,
  ],
  providers: [ProfilePage],
  template: `
    <back-to-directory />
    <!-- What is chosen or typed for one member stays with that member. -->
    @for (id of [page.profile().id]; track id) {
      <profile-head />
      <div class="cols woven">
        <div class="stack">
          @if (page.isViewerAdmin()) {
            <profile-admin />
          }
          <profile-information />
        </div>
        <aside class="stack">
          <profile-offers />
          <profile-contact />
        </aside>
      </div>
    }
  `,
  styles: `
    /* On smaller screens the side cards move up between the main ones. */
    @media (max-width: 1024px) {
      .woven > * {
        display: contents;
      }
    }
  `,
  host: { class: 'stack' },
})
export class ViewUserProfileComponent {
  /**
   * Comes from this component's own `providers`, not from the root. It lives outside the loop, so
   * what it holds, such as the open admin section, survives the move from one member to the next.
   */
  protected readonly page = inject(ProfilePage);
}
