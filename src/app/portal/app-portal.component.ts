/*
 * Lays out the member area and works out its menu from signals: the group in the address, the
 * loaded group header, the admin flag and the feature settings. While one that is needed is still
 * unknown, `buildNavbarItems` returns undefined and `navbarItems` holds on to the menu it had. The
 * visit itself is reported once, after the first render.
 */
import { afterNextRender, Component, DestroyRef, inject, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { catchError, of } from 'rxjs';
import { injectGroupData } from '../../core/groups/group-data';
import { mayEnterGroup } from '../../core/groups/group-header';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import { initiativeNavbarItems } from '../../core/menu/initiative-navbar-items';
import { MenuService } from '../../core/menu/menu.service';
import type { ShownItem } from '../../core/menu/shown-items';
import { VolunteerNavbarItems } from '../../core/menu/volunteer-navbar-items';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { EmbedFormDialogComponent } from '../embed-form/embed-form-dialog.component';
import { LayoutComponent } from '../layout/layout.component';
import { NotificationFormComponent } from '../web-push-offer/notification-form.component';
import { PortalEntryService } from './portal-entry.service';

/** The member area: the menu that fits the address, and the page beside it. */
@Component({
  selector: 'app-portal',
  imports: [EmbedFormDialogComponent, LayoutComponent, NotificationFormComponent, RouterOutlet],
  template: `
    <zn-embed-form-dialog />
    @defer (when isPushOffered()) {
      <notification-form />
    }
    <zn-layout [navbarItems]="navbarItems()">
      <main><router-outlet /></main>
    </zn-layout>
  `,
})
export class AppPortalComponent {
  private readonly menuService = inject(MenuService);
  private readonly znAuthService = inject(ZnAuthService);
  private readonly portalEntryService = inject(PortalEntryService);

  protected readonly isPushOffered = signal(false);
  /**
   * Undefined means that the settings are still loading, null that the request failed. Only
   * undefined holds the menu back, so a failure still leads to the portal menu.
   */
  private readonly featureSettings = toSignal(
    inject(SubscriptionService)
      .getFeatureSettings()
      .pipe(catchError(() => of(null))),
  );

  private readonly groupData = injectGroupData();
  private readonly groupHeader = inject(GroupHeaderService).groupHeader;

  /** The last menu stays until the member's standing in the volunteer portal or the initiative is known. */
  protected readonly navbarItems = linkedSignal<ShownItem[] | undefined, ShownItem[] | undefined>({
    source: () => this.buildNavbarItems(),
    // On the very first run there is no previous value, and the layout gets undefined.
    computation: (items, previous) => items ?? previous?.value,
  });

  constructor() {
    // Fetched here because the callback below runs outside the injection context, where
    // `takeUntilDestroyed` cannot find it by itself.
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      this.portalEntryService.welcome().pipe(takeUntilDestroyed(destroyRef)).subscribe();
      void this.portalEntryService.canOfferPush().then((canOffer) => this.isPushOffered.set(canOffer));
    });
  }

  private buildNavbarItems(): ShownItem[] | undefined {
    const group = this.groupData();
    if (group?.isVolunteer) {
      const header = this.groupHeader();
      // After a move from group 3 to 12 the header may still be that of 3. Without this check the
      // standing in one group would decide the menu of the other.
      if (header.id !== group.groupId) {
        return undefined;
      }
      return this.menuService.getItems(group.isInitiative ? initiativeNavbarItems(header.id) : VolunteerNavbarItems, {
        isMember: mayEnterGroup(header) || this.znAuthService.isSchoolAdmin(),
      });
    }
    return this.featureSettings() === undefined ? undefined : this.menuService.getPortalItems();
  }
}
