/*
 * Checks which entries the menus hold, in what order and where they lead, for given rights,
 * landing page and settings. The collaborators are stubs that read variables of the suite, so a
 * test sets up a member by assigning these before it asks for a menu. Only titles, links and
 * classes are compared.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MobileService } from '../device/mobile.service';
import { ZnApiService } from '../gateway/zn-api.service';
import type { NavbarItem } from '../menu/navbar-item';
import type { FeatureSettings } from '../settings/feature-settings';
import { SubscriptionService } from '../settings/subscription.service';
import { ZnAuthService } from '../sign-in/zn-auth.service';
import { PortalService } from './portal.service';

const titles = (items: readonly NavbarItem[] | undefined) => items?.map(({ title }) => title);

describe('the menus of the member area', () => {
  // Reset before each test, then read by the stubs at the time of each call. A test may therefore
  // change them after the service has been created.
  let refused: string[];
  let isSchoolAdmin: boolean;
  let platformLandingPagePath: string;
  let service: PortalService;

  beforeEach(() => {
    refused = [];
    isSchoolAdmin = false;
    platformLandingPagePath = '/feed';
    TestBed.configureTestingModule({
      providers: [
        { provide: ZnApiService, useValue: {} },
        {
          provide: ZnAuthService,
          useValue: {
            // Everything is allowed unless a test lists it, so `refused` names just the
            // exceptions.
            hasPermissionForAction: (name: string) => !refused.includes(name),
            isSchoolAdmin: () => isSchoolAdmin,
          },
        },
        {
          provide: SubscriptionService,
          useValue: {
            // A getter, because a plain property would keep the value from setup and miss later
            // assignments.
            get platformLandingPagePath() {
              return platformLandingPagePath;
            },
          },
        },
        { provide: MobileService, useValue: { isMobileModeOn: signal(false) } },
      ],
    });
    service = TestBed.inject(PortalService);
  });

  const allSettings: FeatureSettings = { isBusinessDirectoryEnabled: true };

  it('begins with the landing page, ends with the help, and leaves nothing behind for the next member', () => {
    refused = ['jobs', 'createevents'];
    platformLandingPagePath = '/mentoring';
    // Null stands for settings that aren't there; the business directory is then not expected.
    const first = service.getPortalNavbarItems(null);
    // Mentoring moves to the front as the landing page and isn't listed a second time, while the
    // refused jobs are gone.
    expect(titles(first)).toEqual([
      'mentoring',
      'feed',
      'directory',
      'photos',
      'Groups',
      'volunteer',
      'events',
      'resources',
      'infoSupport',
    ]);
    // Refusing the right to create events removes the entry for posting, not the event menu
    // itself.
    expect(titles(first.find(({ title }) => title === 'events')?.subitems)).toEqual(['eventBoard']);

    refused = [];
    platformLandingPagePath = '/feed';
    // The same service instance is asked again. Mentoring is back in third place and jobs have
    // returned, so the first call must not have altered any list that the second one uses.
    const second = service.getPortalNavbarItems(allSettings);
    expect(titles(second)?.slice(0, 4)).toEqual(['feed', 'directory', 'mentoring', 'jobs']);
    expect(titles(second)).toContain('businessDirectory');
    expect(titles(second.find(({ title }) => title === 'events')?.subitems)).toEqual(['eventBoard', 'postEvent']);
  });

  // The columns are the description, whether it is a member, whether it is an administrator, and
  // the expected link for posting an event. Either role alone is enough.
  it.each([
    ['a member', true, false, '/volunteer/initiatives/12/events/post'],
    ['an administrator', false, true, '/volunteer/initiatives/12/events/post'],
    ['anybody else', false, false, '#'],
  ])('opens the entries of an initiative to %s', (_, isMember, isAdmin, expected) => {
    isSchoolAdmin = isAdmin;
    refused = ['resources'];
    const items = service.getVolunteerInitiativeNavbarItems(12, isMember);
    expect(titles(items)).toEqual(['volunteerPortal', 'feed', 'members', 'photos', 'events', 'infoSupport']);
    expect(items[0]?.routerLink).toBe('/volunteer');
    const events = items.find(({ title }) => title === 'events');
    // The events entry leads to the same path without its last part:
    // `/volunteer/initiatives/12/events`. A `#` has nothing to cut and stays as it is.
    expect(events?.routerLink).toBe(expected.replace('/post', ''));
    // Without access the entries remain in the menu but are disabled, which is why the titles
    // above are the same in all three cases.
    expect(events?.class).toBe(expected === '#' ? 'disabled' : undefined);
  });
});
