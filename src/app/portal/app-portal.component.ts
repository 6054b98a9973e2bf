import { afterNextRender, Component, computed, DestroyRef, inject, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { Store } from '@ngrx/store';
import { catchError, of } from 'rxjs';
import { JitsiMeetDialogComponent } from '../../calls/call-dialog/jitsi-meet-dialog.component';
import { videoCallsFeature } from '../../calls/video-calls-state';
import { injectGroupData } from '../../core/groups/group-data';
import { mayEnterGroup } from '../../core/groups/group-header';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import type { NavbarItem } from '../../core/menu/navbar-item';
import { PortalService } from '../../core/portal/portal.service';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { EmbedFormDialogComponent } from '../embed-form/embed-form-dialog.component';
import { LayoutComponent } from '../layout/layout.component';
import { NotificationFormComponent } from '../web-push-offer/notification-form.component';
import { PortalEntryService } from './portal-entry.service';

/** The member area: the menu that fits the address, and the page beside it. */
@Component({
  selector: 'app-portal',
  imports: [
    EmbedFormDialogComponent,
    JitsiMeetDialogComponent,
    LayoutComponent,
    NotificationFormComponent,
    RouterOutlet,
  ],
  template: `
    <zn-embed-form-dialog />
    @defer (when isCallShown()) {
      <jitsi-meet-dialog />
    }
    @defer (when isPushOffered()) {
      <notification-form />
    }
    <zn-layout [featureSettings]="featureSettings()" [navbarItems]="navbarItems()">
      <main><router-outlet /></main>
    </zn-layout>
  `,
})
export class AppPortalComponent {
  private readonly store = inject(Store);
  private readonly portalService = inject(PortalService);
  private readonly portalEntryService = inject(PortalEntryService);

  protected readonly isPushOffered = signal(false);
  private readonly callView = this.store.selectSignal(videoCallsFeature.selectView);
  protected readonly isCallShown = computed(() => Boolean(this.callView()));
  protected readonly featureSettings = toSignal(
    inject(SubscriptionService)
      .getFeatureSettings()
      .pipe(catchError(() => of(null))),
  );

  private readonly groupData = injectGroupData();
  private readonly groupHeader = inject(GroupHeaderService).groupHeader;

  /** The last menu stays until the member's standing in the volunteer portal or the initiative is known. */
  protected readonly navbarItems = linkedSignal<NavbarItem[] | undefined, NavbarItem[] | undefined>({
    source: () => this.buildNavbarItems(),
    computation: (items, previous) => items ?? previous?.value,
  });

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      this.portalEntryService.welcome().pipe(takeUntilDestroyed(destroyRef)).subscribe();
      void this.portalEntryService.canOfferPush().then((canOffer) => this.isPushOffered.set(canOffer));
    });
  }

  private buildNavbarItems(): NavbarItem[] | undefined {
    const group = this.groupData();
    if (group?.isVolunteer) {
      const header = this.groupHeader();
      if (header.id !== group.groupId) {
        return undefined;
      }
      const mayEnter = mayEnterGroup(header);
      return group.isInitiative
        ? this.portalService.getVolunteerInitiativeNavbarItems(header.id, mayEnter)
        : this.portalService.getVolunteerNavbarItems(mayEnter);
    }
    const settings = this.featureSettings();
    return settings === undefined ? undefined : this.portalService.getPortalNavbarItems(settings);
  }
}
