/*
 * Renders the whole side menu with a real router, real menu entries and a real groups service,
 * while the gateway, settings and language are stubs. Each test passes entries through show, gets
 * back a reader of texts by selector, and then acts by answering the groups request, pressing a
 * heading or navigating. The translate stub returns its key, so expected texts are the titles
 * themselves.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { Subject } from 'rxjs';
import { MobileService } from '../../../core/device/mobile.service';
import { ZnEnvironment } from '../../../core/environment/zn-environment';
import { ZnApiService } from '../../../core/gateway/zn-api.service';
import { MemberScope } from '../../../core/member/member-scope';
import { UsersService } from '../../../core/member/users.service';
import type { ShownItem } from '../../../core/menu/shown-items';
import { HorizontalSettingsService } from '../../../core/settings/horizontal-settings.service';
import { ZnAuthService } from '../../../core/sign-in/zn-auth.service';
import { LanguageService } from '../../../core/translations/language.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { NavbarComponent } from './navbar.component';

describe('NavbarComponent', () => {
  // Stands for the answer to each request, so a test decides when groups arrive, and can also send
  // them too late.
  const groups = new Subject<unknown>();
  const get = vi.fn(() => groups);

  beforeEach(() => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: '**', children: [] }]),
        { provide: ZnApiService, useValue: { get } },
        { provide: UsersService, useValue: { currentUser: signal(null) } },
        { provide: MobileService, useValue: { isMobileModeOn: signal(false) } },
        { provide: ZnEnvironment, useValue: { cdnUrl: '' } },
        { provide: ZnAuthService, useValue: {} },
        { provide: EventLogService, useValue: { log: vi.fn() } },
        {
          provide: HorizontalSettingsService,
          useValue: { email: signal(''), phoneNumber: signal(''), horizontalSettings: signal(null) },
        },
        {
          provide: LanguageService,
          useValue: { translate: (key: string) => key, currentCulture: signal('en') },
        },
      ],
    });
  });

  const show = async (navbarItems: ShownItem[]) => {
    const fixture = TestBed.createComponent(NavbarComponent);
    fixture.componentRef.setInput('navbarItems', navbarItems);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    // Waits again before each reading, so that groups, presses or navigations since the last one
    // are rendered.
    return async (selector: string) => {
      await fixture.whenStable();
      return [...element.querySelectorAll(selector)].map(({ textContent }) => textContent.trim());
    };
  };

  // Nests the entries twice because the code reads both: the menu lists come from the outer
  // subitems, the route test walks those inside item.
  const entry = (title: string, routerLink: string, ...subitems: ShownItem[]): ShownItem => ({
    item: { title, routerLink, subitems: subitems.map(({ item }) => item) },
    link: routerLink,
    subitems,
  });

  it('lists the groups of this member only, in the order of the language', async () => {
    const texts = await show([{ item: { title: 'Groups' }, link: '/groups', subitems: [] }]);
    groups.next([
      { id: 1, name: 'Zebra' },
      { id: 2, name: 'apple' },
      { id: 3, name: 'Élan' },
      { id: 4, name: 'SSO' },
    ]);
    // Comparing character codes would give SSO, Zebra, apple, Élan; the collator puts case and
    // accents behind the letters.
    expect(await texts('zn-child-menu')).toEqual(['apple', 'Élan', 'SSO', 'Zebra']);

    // The end of the scope both empties the list and cancels the open request, so the answer below
    // finds no listener.
    TestBed.inject(MemberScope).end();
    groups.next([{ id: 1, name: 'Too late' }]);
    expect(await texts('zn-child-menu')).toEqual([]);
  });

  it('unfolds a list within a list only once a press on the heading leads to its page', async () => {
    const texts = await show([
      entry('engagement', '/widgets', entry('badges', '/badges'), entry('cards', '/widgets', entry('news', '/news'))),
    ]);
    const open = () => texts('.entry:has([aria-expanded="true"]) > a');
    // No navigation has taken place, so no entry leads to the page and each list starts closed.
    expect(await open()).toEqual([]);
    // The heading opens its own list and then that of the child with the same link: cards shares
    // /widgets, badges does not.
    document.querySelector<HTMLElement>('#zn-parent-menu-engagement > a')!.click();
    expect(await open()).toEqual(['engagement', 'cards']);
  });

  it('marks the one entry of a list that leads nearest to the page', async () => {
    const texts = await show([
      entry('events', '/events', entry('eventBoard', '/events'), entry('postEvent', '/events/post')),
    ]);
    const marked = async (address: string) => {
      await TestBed.inject(Router).navigateByUrl(address);
      return texts('zn-child-menu [aria-current]');
    };
    // The address lies below /events but not below /events/post, and the query is ignored.
    expect(await marked('/events/7?from=feed')).toEqual(['eventBoard']);
    // Both links match this address, but eventBoard gives way because the link of postEvent begins
    // with /events/ and is active too.
    expect(await marked('/events/post')).toEqual(['postEvent']);
  });
});
