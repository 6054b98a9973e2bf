/*
 * Frames the relationship pages with a heading, a tab bar, a column for the routed page and social
 * cards at the side. The tabs are the statuses that have entries in the shared service, so they
 * come and go as its list changes, and with fewer than two there is no bar. While there is no
 * list, a spinner stands above the outlet, or after a failure a notice whose retry loads again.
 * The outlet lies outside these conditions, so the routed page exists while the list is still
 * loading.
 */
import { Component, inject } from '@angular/core';
import { RouterLink, RouterLinkActive, RouterOutlet } from '@angular/router';
import { RequestStatus } from '../../profile/model/request-status';
import { PageHeadComponent } from '../../shared/page-layout/page-head.component';
import { TabBarDirective } from '../../shared/page-layout/tab-bar.directive';
import { TwoColLayoutComponent } from '../../shared/page-layout/two-col-layout.component';
import { TranslatePipe } from '../../shared/pipes/translate.pipe';
import { UppercaseLocalePipe } from '../../shared/pipes/uppercase-locale.pipe';
import { LoadFailureComponent } from '../../shared/widgets/load-failure.component';
import { SpinnerComponent } from '../../shared/widgets/spinner.component';
import { MentoringControlsComponent } from '../controls/mentoring-controls.component';
import { SocialCardsComponent } from '../controls/social-cards.component';
import { pathOf } from './status-path';
import { UserMentoringService } from './user-mentoring.service';

/** Whom the member mentors, by whom the member is mentored, and who has asked: a tab for each status. */
@Component({
  selector: 'relationships',
  imports: [
    LoadFailureComponent,
    MentoringControlsComponent,
    PageHeadComponent,
    RouterLink,
    RouterLinkActive,
    RouterOutlet,
    SocialCardsComponent,
    SpinnerComponent,
    TabBarDirective,
    TranslatePipe,
    TwoColLayoutComponent,
    UppercaseLocalePipe,
  ],
  template: `
    <zn-page-head [heading]="'mentoringRelationships' | translate">
      <mentoring-controls />
      @if (mentoring.statuses().length > 1) {
        <nav class="tabs" [attr.aria-label]="'mentoringRelationships' | translate">
          @for (status of mentoring.statuses(); track status) {
            <a
              class="tab"
              ariaCurrentWhenActive="page"
              routerLinkActive="on"
              [id]="'relationshipsTabsButton_' + RequestStatus[status]"
              [routerLink]="pathOf(status)"
              >{{ RequestStatus[status] | translate | uppercaseLocale }}</a
            >
          }
        </nav>
      }
    </zn-page-head>
    <zn-two-col-layout>
      <div section>
        @if (!mentoring.mentoringRequests()) {
          @if (mentoring.hasFailed()) {
            <zn-load-failure class="card" (retry)="mentoring.load()" />
          } @else {
            <zn-spinner />
          }
        }
        <router-outlet />
      </div>
      <social-cards class="stack desk" side-bar />
    </zn-two-col-layout>
  `,
  host: { class: 'stack' },
})
export class RelationshipsComponent {
  /**
   * The spinner and the failure notice depend on the list being null. Once one has arrived, a
   * later load that fails shows neither of them here, and the old list stays in use.
   */
  protected readonly mentoring = inject(UserMentoringService);
  /**
   * Turns a status into its name for the tab's id and its label: Pending gives the id
   * "relationshipsTabsButton_Pending" and the translation key "Pending".
   */
  protected readonly RequestStatus = RequestStatus;
  /**
   * Held as a field because a template cannot call an imported function. The result, such as
   * "pending", has no leading slash, so the link is resolved relative to this component's route.
   */
  protected readonly pathOf = pathOf;
}
