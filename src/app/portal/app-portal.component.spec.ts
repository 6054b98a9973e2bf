import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideState, provideStore, Store } from '@ngrx/store';
import { EMPTY, of } from 'rxjs';
import { PortalService } from '../../core/portal/portal.service';
import { selectInitiativeGroupId, selectVolunteerGroupId, volunteersFeature } from '../../core/portal/volunteers-state';
import { VolunteersActions } from '../../core/portal/volunteers.actions';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { ZnAuthService } from '../../core/sign-in/zn-auth.service';
import { AppPortalComponent } from './app-portal.component';
import { PortalEntryService } from './portal-entry.service';

describe('AppPortalComponent', () => {
  it('shows the menu that fits the address, once the member’s standing is known', async () => {
    const settings = { volunteersGroupId: 3 };
    const currentNavigation = signal<{ extractedUrl: string } | null>(null);
    await TestBed.configureTestingModule({
      providers: [
        provideStore(),
        provideState(volunteersFeature),
        { provide: Router, useValue: { currentNavigation, url: '/feed' } },
        {
          provide: SubscriptionService,
          useValue: { featureSettings: signal(settings), getFeatureSettings: () => of(settings) },
        },
        { provide: ZnAuthService, useValue: { isSchoolAdmin: signal(false) } },
        { provide: PortalEntryService, useValue: { welcome: () => EMPTY, canOfferPush: () => Promise.resolve(false) } },
        {
          provide: PortalService,
          useValue: {
            getPortalNavbarItems: () => [{ title: 'portal' }],
            getVolunteerNavbarItems: (isMember: boolean) => [{ title: `volunteer ${isMember}` }],
            getVolunteerInitiativeNavbarItems: (id: number, isMember: boolean) => [{ title: `${id} ${isMember}` }],
          },
        },
      ],
    })
      .overrideComponent(AppPortalComponent, { set: { imports: [], template: '{{ navbarItems()?.[0]?.title }}' } })
      .compileComponents();
    const store = TestBed.inject(Store);
    const fixture = TestBed.createComponent(AppPortalComponent);
    const title = async () => {
      await fixture.whenStable();
      return (fixture.nativeElement as HTMLElement).textContent;
    };
    const open = (url: string) => {
      currentNavigation.set({ extractedUrl: url });
      return title();
    };

    expect(await title()).toBe('portal');
    expect(store.selectSignal(selectVolunteerGroupId)()).toBe(3);

    expect(await open('/volunteer/initiatives')).toBe('portal');
    store.dispatch(VolunteersActions.getIsCurrentUserVolunteerMemberSuccessfully({ isMember: false }));
    expect(await title()).toBe('volunteer false');

    expect(await open('/volunteer/initiatives/12/feed')).toBe('volunteer false');
    store.dispatch(VolunteersActions.getIsCurrentUserInitiativeMemberSuccessfully({ groupId: 12, isMember: true }));
    expect(await title()).toBe('12 true');
    expect(store.selectSignal(selectInitiativeGroupId)()).toBe(12);

    expect(await open('/volunteer/initiatives/13/feed')).toBe('12 true');
    expect(await open('/groups/5')).toBe('portal');
  });
});
