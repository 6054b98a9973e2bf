import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideStore } from '@ngrx/store';
import { EMPTY, of } from 'rxjs';
import { GroupMemberStatus } from '../../core/groups/group';
import type { GroupHeader } from '../../core/groups/group-header';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import { MenuService } from '../../core/menu/menu.service';
import type { NavbarItem } from '../../core/menu/navbar-item';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { AppPortalComponent } from './app-portal.component';
import { PortalEntryService } from './portal-entry.service';

describe('AppPortalComponent', () => {
  it('shows the menu that fits the address, once the member’s standing is known', async () => {
    const settings = { volunteersGroupId: 3 };
    const groupHeader = signal<Partial<GroupHeader>>({});
    const isSchoolAdmin = signal(false);
    const currentNavigation = signal<{ extractedUrl: string } | null>(null);
    await TestBed.configureTestingModule({
      providers: [
        provideStore(),
        { provide: Router, useValue: { currentNavigation, url: '/feed' } },
        {
          provide: SubscriptionService,
          useValue: { featureSettings: signal(settings), getFeatureSettings: () => of(settings) },
        },
        { provide: GroupHeaderService, useValue: { groupHeader } },
        { provide: ZnAuthService, useValue: { isSchoolAdmin } },
        { provide: PortalEntryService, useValue: { welcome: () => EMPTY, canOfferPush: () => Promise.resolve(false) } },
        {
          provide: MenuService,
          useValue: {
            getPortalItems: () => ['portal'],
            // Joins the second entry's link and the membership flag, so that one string tells both
            // which list was chosen and how the member's standing was judged.
            getItems: ([, feed]: NavbarItem[], { isMember }: { isMember: boolean }) => [
              `${feed!.routerLink} ${isMember}`,
            ],
          },
        },
      ],
    })
      .overrideComponent(AppPortalComponent, { set: { imports: [], template: '{{ navbarItems()?.[0] }}' } })
      .compileComponents();
    const fixture = TestBed.createComponent(AppPortalComponent);
    // Waiting for stability lets a changed signal reach the page before the text is read.
    const title = async () => {
      await fixture.whenStable();
      return (fixture.nativeElement as HTMLElement).textContent;
    };
    const open = (url: string) => {
      currentNavigation.set({ extractedUrl: url });
      return title();
    };

    expect(await title()).toBe('portal');

    // The header is still empty, so its id differs from 3 and the earlier menu stays.
    expect(await open('/volunteer/initiatives')).toBe('portal');
    groupHeader.set({ id: 3, groupMemberStatus: null });
    expect(await title()).toBe('/volunteer/feed false');
    groupHeader.set({ id: 3, groupMemberStatus: GroupMemberStatus.Approved });
    expect(await title()).toBe('/volunteer/feed true');

    // The address now asks for group 12 while the header still holds 3: the volunteer menu has to
    // stay until the right header arrives.
    expect(await open('/volunteer/initiatives/12/feed')).toBe('/volunteer/feed true');
    groupHeader.set({ id: 12, groupMemberStatus: GroupMemberStatus.Pending });
    expect(await title()).toBe('/volunteer/initiatives/12/feed false');
    // A group admin counts as a member even without a membership status.
    groupHeader.set({ id: 12, groupMemberStatus: null, isGroupAdmin: true });
    expect(await title()).toBe('/volunteer/initiatives/12/feed true');
    groupHeader.set({ id: 12, groupMemberStatus: null });
    // With `isGroupAdmin` gone from the header, this flag alone keeps the result at true.
    isSchoolAdmin.set(true);
    expect(await title()).toBe('/volunteer/initiatives/12/feed true');
    // The header for 12 and the admin flag are still set, but outside the volunteer area neither
    // is consulted.
    expect(await open('/groups/5')).toBe('portal');
  });
});
