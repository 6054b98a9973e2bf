/*
 * Builds the frame of the settings: heading, tabs and, on another member's page, a link back and a
 * banner. The id in the route data is compared with the signed-in member to tell the two cases
 * apart. The other member's name and the subscription options load on their own, and the page
 * shows without waiting for either.
 */
import { Component, computed, inject } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { MatIcon } from '@angular/material/icon';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { map } from 'rxjs';
import { fullName } from '../core/member/full-name';
import { UsersService } from '../core/member/users.service';
import { SubscriptionService } from '../core/settings/subscription.service';
import { UserOptionType } from '../core/settings/user-option-type';
import { LanguageService } from '../core/translations/language.service';
import { PageHeadComponent } from '../shared/page-layout/page-head.component';
import { TabsComponent } from '../shared/page-layout/tabs.component';
import { TranslatePipe } from '../shared/pipes/translate.pipe';

/** A member's settings, one tab for each concern. */
@Component({
  selector: 'user-settings',
  imports: [MatIcon, PageHeadComponent, RouterLink, TabsComponent, TranslatePipe],
  template: `
    <zn-page-head [heading]="'settings' | translate">
      @if (!isOwn()) {
        <a class="way-back" [routerLink]="['/user', accountUserId()]">
          <mat-icon class="i small flip">arrow_back</mat-icon><span class="cut" dir="auto">{{ name() }}</span>
        </a>
      }
    </zn-page-head>
    @if (!isOwn()) {
      <div class="banner">
        <mat-icon class="i">info_outline</mat-icon>
        <p>{{ 'settingsOfAnotherMember' | translate }}</p>
      </div>
    }
    <zn-tabs [navLinks]="navLinks()" />
  `,
  host: { class: 'stack narrow' },
})
export class UserSettingsComponent {
  private readonly usersService = inject(UsersService);
  private readonly subscriptionService = inject(SubscriptionService);
  private readonly languageService = inject(LanguageService);
  private readonly routeData = toSignal(inject(ActivatedRoute).data, { requireSync: true });

  protected readonly accountUserId = computed(() => this.routeData()['userId'] as number);
  /**
   * While no signed-in member is known, undefined is compared with the id, and the page counts as
   * another member's.
   */
  protected readonly isOwn = computed(() => this.usersService.currentUser()?.id === this.accountUserId());

  private readonly member = rxResource({
    // Undefined keeps the resource idle, so nobody's data is requested on one's own page.
    params: () => (this.isOwn() ? undefined : this.accountUserId()),
    stream: ({ params: id }) => this.usersService.getUserData(id),
  });
  /**
   * `hasValue` comes first because `value()` throws after a failed load. Until there is a value,
   * the link has an empty name.
   */
  protected readonly name = computed(() => (this.member.hasValue() ? fullName(this.member.value()) : ''));

  /** Until the options have arrived the tab is there: it must not vanish because they did not. */
  private readonly hasSubscriptions = rxResource({
    // Without `params` this loads once and does not follow a change of the account.
    stream: () =>
      this.subscriptionService.getAdditionalSettings(UserOptionType.Subscription).pipe(
        map((options) => {
          // These are the types of the signed-in member, not of the one whose settings are open.
          const userTypeIds = this.usersService.getCurrentUserTypeIds();
          // Without any types the tab stays, whatever the options are. Otherwise the first option
          // must be active and the affiliations must match, so an empty or null answer gives
          // false.
          return (
            userTypeIds.length === 0 ||
            Boolean(
              options?.[0]?.isActive && this.subscriptionService.affiliationsHasSubscription(options, userTypeIds),
            )
          );
        }),
      ),
  });
  protected readonly navLinks = computed(() => {
    // A loaded false still counts as a value and hides the tab; only a load that is pending or has
    // failed falls back to true.
    const hasSubscriptions = !this.hasSubscriptions.hasValue() || this.hasSubscriptions.value();
    // The order here is the order of the tabs. For another member who is a pure administrator,
    // only notifications and privacy remain.
    return [
      { path: 'account', isActive: this.isOwn() },
      { path: 'notifications', isActive: true },
      { path: 'privacy', isActive: true },
      { path: 'subscriptions', isActive: !this.routeData()['pureAdmin'] && hasSubscriptions },
    ]
      .filter(({ isActive }) => isActive)
      .map(({ path }) => ({ path, label: this.languageService.translate(path) }));
  });
}
