import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { answer, provideTestGateway } from '../../testing/gateway';
import type { CurrentUser } from '../member/current-user';
import { MemberScope } from '../member/member-scope';
import { UsersService } from '../member/users.service';
import { SubscriptionService } from '../settings/subscription.service';
import { GroupMemberStatus, GroupType } from './group';
import { GroupHeaderService } from './group-header.service';
import { GroupsService } from './groups.service';

describe('groups', () => {
  let headers: GroupHeaderService;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), provideRouter([{ path: '**', children: [] }])],
    });
    headers = TestBed.inject(GroupHeaderService);
  });
  afterEach(() => vi.useRealTimers());

  const open = (address: string) => TestBed.inject(Router).navigateByUrl(address);

  const actions = [
    { actionTitle: 'Feed', isAuthorized: false },
    { actionTitle: 'Jobs', isAuthorized: true },
    { actionTitle: 'CreateJobs', isAuthorized: true },
  ];

  it('keep the summary of the group on show for five minutes, and for one member', async () => {
    await open('/groups/5/feed');
    vi.useFakeTimers();
    headers.getGroupHeaderData(5).subscribe();
    answer('/groups/5/header', { id: 5, actions });
    const tabs = headers.groupHeader().navBarLinks?.filter(({ isActive }) => isActive);
    expect(tabs?.map(({ name }) => name)).toEqual(['Members', 'Jobs', 'Photos', 'Events']);
    expect(headers.hasPermissionForAction('createjobs')).toBe(true);

    let held: unknown;
    headers.getGroupHeaderData('5').subscribe((header) => (held = header));
    expect(held).toMatchObject({ id: 5 });
    vi.advanceTimersByTime(300_001);
    headers.getGroupHeaderData(5).subscribe();
    answer('/groups/5/header', { id: 5, actions });

    TestBed.inject(MemberScope).end();
    expect(headers.hasPermissionForAction('createjobs')).toBe(false);
  });

  it('keep the summary of the one on show when that of the one before arrives late', async () => {
    await open('/groups/5/about');
    headers.getGroupHeaderData(5).subscribe();
    await open('/groups/6/feed');
    headers.getGroupHeaderData(6).subscribe();
    answer('/groups/6/header', { id: 6, actions });
    answer('/groups/5/header', { id: 5 });
    expect(headers.groupHeader().id).toBe(6);
  });

  it('are asked for where each page belongs', async () => {
    TestBed.inject(SubscriptionService).featureSettings.set({ volunteersGroupId: 12 });
    for (const [page, address] of [
      ['/groups/12/feed', '/groups/12/header'],
      ['/volunteer/feed', '/volunteers/12/header'],
      ['/volunteer/initiatives/12/members', '/volunteers/initiatives/12/header'],
    ] as const) {
      await open(page);
      headers.getGroupHeaderData(12).subscribe();
      answer(address, { id: 12, name: page });
      expect(headers.groupHeader().name).toBe(page);
    }
  });

  it('are asked for at their own address while a page of another kind is on its way', async () => {
    await open('/groups/5/feed');
    const next = open('/volunteer/feed');
    headers.getGroupAdmins(5).subscribe();
    answer('/groups/5/members/admins', []);
    await next;
  });

  it('are asked for anew after joining, for members may do more', async () => {
    TestBed.inject(UsersService).currentUser.set({ id: 1 } as CurrentUser);
    await open('/groups/5/about');
    headers.getGroupHeaderData(5).subscribe();
    answer('/groups/5/header', { id: 5 });
    headers.changeGroupState(5).subscribe();
    answer('/groups/5/members/1/update-status', { groupMemberStatus: GroupMemberStatus.Approved });
    headers.getGroupHeaderData(5).subscribe();
    answer('/groups/5/header', { id: 5, actions });
    expect(headers.hasPermissionForAction('createjobs')).toBe(true);
  });

  it('show at once whether the member belongs to one', () => {
    TestBed.inject(UsersService).currentUser.set({ id: 1 } as CurrentUser);
    const groups = TestBed.inject(GroupsService);
    groups.getGroups().subscribe();
    answer('/groups', [{ id: 5, isGroupMember: false }, { id: 6 }]);
    headers.changeGroupState(5).subscribe();
    answer('/groups/5/members/1/update-status', { groupMemberStatus: GroupMemberStatus.Approved });
    expect(groups.myGroupsCount()).toBe(1);
    headers.changeGroupState(5).subscribe();
    answer('/groups/5/members/1/update-status');
    expect(groups.myGroupsCount()).toBe(0);
    headers.changeGroupState(5, GroupType.Volunteers).subscribe();
    answer('/groups/5/members/1/update-status', { groupMemberStatus: GroupMemberStatus.Approved });
    expect(groups.myGroupsCount()).toBe(0);
  });
});
