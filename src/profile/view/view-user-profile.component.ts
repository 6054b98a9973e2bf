import { Component, inject } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { Router, RouterLink } from '@angular/router';
import { IfPageDirective } from '../../shared/directives/if-page.directive';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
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
    IfPageDirective,
    MatIcon,
    ProfileAdminComponent,
    ProfileContactComponent,
    ProfileHeadComponent,
    ProfileInformationComponent,
    ProfileOffersComponent,
    RouterLink,
    TranslatePipe,
  ],
  providers: [ProfilePage],
  template: `
    <a
      *znIfPage="'/directory'"
      class="btn quiet touch back"
      routerLink="/directory"
      [state]="{ cancelDirectoryResetState: isFromDirectory }"
    >
      <mat-icon class="i flip">arrow_back</mat-icon>{{ 'back' | translate }}
    </a>
    <profile-head />
    <div class="cols woven">
      <div class="stack">
        @if (page.isViewerAdmin()) {
          @for (id of [page.profile().id]; track id) {
            <profile-admin />
          }
        }
        <profile-information />
      </div>
      <aside class="stack">
        <profile-offers />
        <profile-contact />
      </aside>
    </div>
  `,
  styles: `
    .back {
      justify-self: start;
    }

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
  protected readonly page = inject(ProfilePage);
  /** The directory then shows the search that led here. */
  protected readonly isFromDirectory =
    inject(Router).currentNavigation()?.extras.state?.['navigatedFrom'] === 'directory';
}
