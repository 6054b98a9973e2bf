/*
 * Builds the list that the side menu shows and keeps the member's groups in it up to date. The
 * entries given by the host pass through menuItems, which puts the sorted groups below the groups
 * entry; activeNavbarItems then picks either that list or the profile entries. An effect asks
 * MemberGroupsService to load, and the answer comes back through its groups signal, from which the
 * lists are computed anew. The groups live in that service, so they outlast this component.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { RouterLink } from '@angular/router';
import { MobileService } from '../../../core/device/mobile.service';
import { deploymentSettings } from '../../../core/environment/deployment-settings';
import { failureIsTold } from '../../../core/feedback/failure-is-told';
import { UsersService } from '../../../core/member/users.service';
import { InfoSupportNavbarItem } from '../../../core/menu/info-support-navbar-item';
import type { NavbarItem } from '../../../core/menu/navbar-item';
import { showAlways, type ShownItem } from '../../../core/menu/shown-items';
import { HorizontalSettingsService } from '../../../core/settings/horizontal-settings.service';
import { ZnAuthService } from '../../../core/sign-in/zn-auth.service';
import { LanguageService } from '../../../core/translations/language.service';
import { UserAvatarComponent } from '../../../shared/people/user-avatar.component';
import { TranslatePipe } from '../../../shared/pipes/translate.pipe';
import { LayoutView } from '../layout-view';
import { ViewSwitchComponent } from '../view-switch.component';
import { MemberGroupsService } from './member-groups.service';
import { ParentMenuComponent } from './parent-menu.component';

/**
 * ChildMenuComponent compares with the same title to show group names untranslated, so the two
 * have to change together.
 */
const isGroups = ({ item }: ShownItem): boolean => item.title === 'Groups';

/** The side menu, in the side column or, on phones, in the drawer. */
@Component({
  selector: 'zn-navbar',
  imports: [MatIcon, ParentMenuComponent, RouterLink, TranslatePipe, UserAvatarComponent, ViewSwitchComponent],
  templateUrl: './navbar.component.html',
  styleUrl: './navbar.component.scss',
})
export class NavbarComponent {
  private readonly languageService = inject(LanguageService);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly memberGroupsService = inject(MemberGroupsService);
  private readonly horizontalSettingsService = inject(HorizontalSettingsService);

  readonly navbarItems = input.required<readonly ShownItem[]>();
  readonly view = input(LayoutView.userView);

  protected readonly LayoutView = LayoutView;
  protected readonly isMobileModeOn = inject(MobileService).isMobileModeOn;
  protected readonly user = inject(UsersService).currentUser;
  protected readonly email = this.horizontalSettingsService.email;
  protected readonly phoneNumber = this.horizontalSettingsService.phoneNumber;
  protected readonly address = computed(
    () => this.horizontalSettingsService.horizontalSettings()?.location?.formattedAddress,
  );
  /**
   * Encoding keeps the address within the one parameter: "Main St & 1st" becomes
   * "Main%20St%20%26%201st", where a bare ampersand would cut it short. Without an address the
   * search is empty.
   */
  protected readonly mapLink = computed(
    () => `${deploymentSettings.mapsSearchUrl}?q=${encodeURIComponent(this.address() ?? '')}`,
  );
  protected readonly supportSite = deploymentSettings.supportSiteUrl;

  protected readonly showProfileNavbarItems = signal(false);
  protected readonly activeNavbarItems = computed(() =>
    this.showProfileNavbarItems() ? this.profileNavbarItems() : this.menuItems(),
  );
  /**
   * Computed from the user, so the links follow when another id arrives. Signing out has no link
   * and works through click, which ParentMenuComponent calls when the entry is chosen.
   */
  private readonly profileNavbarItems = computed(() => {
    const id = this.user()?.id;
    const items: NavbarItem[] = [
      { title: 'settings', icon: 'settings', routerLink: `/settings/${id}/account` },
      { title: 'editProfile', icon: 'mode_edit', routerLink: `/user/${id}/edit` },
      { title: 'signOut', icon: 'exit_to_app', click: () => this.logout() },
    ];
    return items.map(showAlways);
  });
  /**
   * The groups entry is copied rather than changed, as the entries belong to the host. The copy
   * keeps the same item object; other entries are passed on as they are.
   */
  private readonly menuItems = computed(() =>
    this.navbarItems().map((shown) => (isGroups(shown) ? { ...shown, subitems: this.groupItems() } : shown)),
  );
  private readonly groupItems = computed(() => {
    // Reading the culture here sorts the groups again when the language changes. The sort works in
    // place, but on the new array from map, so the list in the service keeps its order.
    const { compare } = new Intl.Collator(this.languageService.currentCulture());
    return this.memberGroupsService
      .groups()
      .map(({ id, name }) => ({ title: name, routerLink: `/groups/${id}` }))
      .sort((a, b) => compare(a.title, b.title))
      .map(showAlways);
  });
  private readonly hasGroups = computed(() => this.navbarItems().some(isGroups));

  constructor() {
    effect(() => {
      // Read only so that the effect runs again, and loads again, after each change of membership.
      // Menus without a groups entry send no request.
      this.memberGroupsService.changes();
      if (this.hasGroups()) {
        // Signals read while the request is being started must not become dependencies of the
        // effect, or a change in them would load the groups again.
        untracked(() => this.memberGroupsService.load());
      }
    });
  }

  protected isInfo({ item }: ShownItem): boolean {
    // Compares the object itself, so a copy with the same content would not be recognised.
    return item === InfoSupportNavbarItem;
  }

  protected toggleActiveNavbarItems(): void {
    this.showProfileNavbarItems.update((isShown) => !isShown);
  }

  private logout(): void {
    this.znAuthService.logout().subscribe({ error: failureIsTold });
  }
}
