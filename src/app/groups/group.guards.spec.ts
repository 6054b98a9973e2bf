import { Location } from '@angular/common';
import { provideLocationMocks } from '@angular/common/testing';
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, type ActivatedRouteSnapshot, type GuardResult, provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { firstValueFrom, of } from 'rxjs';
import { GroupMemberStatus } from '../../core/groups/group';
import type { GroupHeader } from '../../core/groups/group-header';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import type { CurrentUser } from '../../core/member/current-user';
import { UsersService } from '../../core/member/users.service';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { eventually } from '../../testing/eventually';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import { GroupMemberGuard, GroupRouteGuard } from './group.guards';

@Component({ template: '{{ status }}' })
class ErrorPageComponent {
  protected readonly status = inject(ActivatedRoute).snapshot.paramMap.get('status');
}

const member = { groupMemberStatus: GroupMemberStatus.Approved };
const admin = { ...member, isGroupAdmin: true };

it.each<[url: string, header: Partial<GroupHeader>, leadsTo: string]>([
  ['/groups/12/feed?x=about', {}, '/groups/12/about'],
  ['/groups/12/about', {}, '/groups/12/about'],
  ['/groups/12/feed', member, '/groups/12/feed'],
  ['/groups/12/messaging/history', member, '/redirectToRoot'],
  ['/groups/12/messaging/history', admin, '/groups/12/messaging/history'],
  ['/groups/12/analytics', admin, '/redirectToRoot'],
  ['/groups/12/analytics', { ...admin, isPremium: true }, '/groups/12/analytics'],
  ['/volunteer/members', {}, '/volunteer/about'],
  ['/volunteer/admin', member, '/volunteer'],
  ['/volunteer/initiatives/7/feed', {}, '/volunteer/initiatives/7/about'],
  ['/volunteer/initiatives/7/feed', member, '/volunteer/initiatives/7/feed'],
])('%s leads somebody with the standing %j to %s', async (url, header, leadsTo) => {
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([]),
      {
        provide: GroupHeaderService,
        useValue: { groupHeader: () => ({}), getGroupHeaderData: () => of(header) },
      },
      { provide: SubscriptionService, useValue: { getFeatureSettings: () => of({ volunteersGroupId: 1 }) } },
    ],
  });
  const guard = TestBed.inject(GroupMemberGuard);
  const result: GuardResult = await firstValueFrom(
    guard.canActivateChild({} as ActivatedRouteSnapshot, { url } as never),
  );
  expect(result === true ? url : TestBed.inject(Router).serializeUrl(result as never)).toBe(leadsTo);
});

describe('the way into a group', () => {
  const address = '/groups/12/header';
  const url = () => TestBed.inject(Location).path();
  const open = (path: string) => void TestBed.inject(Router).navigateByUrl(path);

  beforeEach(() => {
    const pages = ['feed', 'members', 'about'].map((path) => ({ path, children: [{ path: '', children: [] }] }));
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideLocationMocks(),
        provideRouter([
          { path: 'groups/:id', canActivateChild: [GroupRouteGuard, GroupMemberGuard], children: pages },
          { path: 'groups', children: [] },
          { path: 'volunteer', children: [{ path: '**', children: [] }] },
          { path: 'errors/:status', component: ErrorPageComponent },
        ]),
        { provide: SubscriptionService, useValue: { featureSettings: () => null, getFeatureSettings: () => of({}) } },
      ],
    });
    TestBed.inject(UsersService).currentUser.set({ id: 7 } as CurrentUser);
  });

  it.each([
    ['of a group that is gone ends on the page for it', 404, '/groups', '/errors/404', '404'],
    ['stays closed after a failure, and the page before it open', 500, '/groups', '/groups', undefined],
    ['on a first page gives way to an error page, which leaves the address alone', 500, undefined, '', '500'],
  ])('%s', async (_, status, before, after, errorPage) => {
    const page = await RouterTestingHarness.create(before);
    open('/groups/12/feed');
    await eventually(() => requestTo(address).flush({ httpStatusCode: status }, { status, statusText: 'No' }));
    if (status === 404) {
      await eventually(() => answer('/volunteers/initiatives/12/is-initiative', false));
    }
    await eventually(() => expect(TestBed.inject(Router).currentNavigation()).toBeNull());
    await eventually(() => expect([url(), page.routeNativeElement?.textContent]).toEqual([after, errorPage]));
  });

  it('leads to the volunteers where it was an initiative', async () => {
    await RouterTestingHarness.create();
    open('/groups/12/feed');
    await eventually(() => requestTo(address).flush({ httpStatusCode: 404 }, { status: 404, statusText: 'No' }));
    await eventually(() => answer('/volunteers/initiatives/12/is-initiative', true));
    await eventually(() => expect(url()).toBe('/volunteer/initiatives/12/feed'));
  });

  it('is asked for with every page: somebody may have taken the member out', async () => {
    await RouterTestingHarness.create();
    open('/groups/12/feed');
    await eventually(() => answer(address, { ...member, id: 12 }));
    await eventually(() => expect(url()).toBe('/groups/12/feed'));
    open('/groups/12/members');
    await eventually(() => answer('/groups/is-user-member-of-group/7/12', false));
    await eventually(() => answer(address, { id: 12, groupMemberStatus: null }));
    await eventually(() => expect(url()).toBe('/groups/12/about'));
  });
});
