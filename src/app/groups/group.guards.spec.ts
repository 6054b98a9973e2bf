import { TestBed } from '@angular/core/testing';
import { type ActivatedRouteSnapshot, type GuardResult, provideRouter, Router } from '@angular/router';
import { firstValueFrom, of } from 'rxjs';
import { GroupMemberStatus } from '../../core/groups/group';
import type { GroupHeader } from '../../core/groups/group-header';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import { SubscriptionService } from '../../core/settings/subscription.service';
import { provideTestGateway } from '../../testing/gateway';
import { GroupMemberGuard } from './group.guards';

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
      { provide: GroupHeaderService, useValue: { getGroupHeaderData: () => of(header) } },
      { provide: SubscriptionService, useValue: { getFeatureSettings: () => of({ volunteersGroupId: 1 }) } },
    ],
  });
  const guard = TestBed.inject(GroupMemberGuard);
  const result: GuardResult = await firstValueFrom(
    guard.canActivateChild({} as ActivatedRouteSnapshot, { url } as never),
  );
  expect(result === true ? url : TestBed.inject(Router).serializeUrl(result as never)).toBe(leadsTo);
});
