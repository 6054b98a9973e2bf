import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { GroupMemberStatus } from '../../../core/groups/group';
import type { GroupHeader } from '../../../core/groups/group-header';
import { UsersService } from '../../../core/member/users.service';
import { EventLogService } from '../../../core/usage-events/event-log.service';
import { eventually } from '../../../testing/eventually';
import { answer, provideTestGateway } from '../../../testing/gateway';
import { GroupHeaderComponent } from './group-header.component';

const log = vi.fn();

const show = async (standing: Partial<GroupHeader>) => {
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([{ path: '**', children: [] }]),
      { provide: EventLogService, useValue: { log } },
    ],
  });
  TestBed.inject(UsersService).currentUser.set({ id: 5 } as never);
  await TestBed.inject(Router).navigateByUrl('/groups/15/feed');
  const fixture = TestBed.createComponent(GroupHeaderComponent);
  fixture.detectChanges();
  answer('/groups/15/header', { id: 15, name: 'Rowing', ...standing });
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const pagesOf = (selector: string) =>
    [...element.querySelectorAll(selector)].map((link) => link.getAttribute('href')!.slice('/groups/15/'.length));
  return { element, tabs: pagesOf('.tab'), icons: pagesOf('.icon-btn.desk') };
};

it.each<[Partial<GroupHeader>, tabs: string[], icons: string[]]>([
  [{}, [], []],
  [{ groupMemberStatus: GroupMemberStatus.Pending }, [], []],
  [{ groupMemberStatus: GroupMemberStatus.Approved }, ['feed', 'members', 'photos-albums', 'events'], ['about']],
  [{ isGroupAdmin: true }, ['feed', 'members', 'photos-albums', 'events'], ['messaging', 'admin', 'about']],
])('leads somebody with the standing %j to the pages that are open to them', async (standing, tabs, icons) =>
  expect(await show(standing)).toMatchObject({ tabs, icons }),
);

it.each([
  ['admin/details', '/groups/15/members'],
  ['messaging/history', '/groups/15'],
])('leads back from %s to %s', async (page, target) => {
  const { element } = await show({ isGroupAdmin: true });
  await TestBed.inject(Router).navigateByUrl(`/groups/15/${page}`);
  await eventually(() => expect(element.querySelector('.title-row a')?.getAttribute('href')).toBe(target));
});

it('counts the way to the statistics in the menu alone', async () => {
  const { element } = await show({ isGroupAdmin: true, isPremium: true });
  element.querySelector<HTMLElement>('.icon-btn.desk[href$=analytics]')!.click();
  expect(log).not.toHaveBeenCalled();
  element.querySelector<HTMLElement>('.icon-btn.touch')!.click();
  document.querySelector<HTMLElement>('[mat-menu-item][href$=analytics]')!.click();
  expect(log).toHaveBeenCalledWith('userend', 'group_analytics_view', { group_id: '15' });
});

const { Approved, Pending } = GroupMemberStatus;

it.each<[string, shown: GroupMemberStatus | null, now: GroupMemberStatus | null, requests: number]>([
  ['joins', null, null, 1],
  ['keeps in whom an administrator has added meanwhile', null, Approved, 0],
  ['takes a request back', Pending, Pending, 1],
  ['keeps in whose request was accepted meanwhile', Pending, Approved, 0],
  ['does not ask again for whom an administrator has refused meanwhile', Pending, null, 0],
])('%s', async (_, shown, now, requests) => {
  const { element } = await show({ groupMemberStatus: shown });
  element.querySelector<HTMLElement>('.group-id .btn')!.click();
  document.querySelector<HTMLElement>('.mat-mdc-menu-panel [mat-menu-item]')?.click();
  answer('/groups/15/header', { id: 15, name: 'Rowing', groupMemberStatus: now });
  expect(TestBed.inject(HttpTestingController).match(({ method }) => method === 'POST')).toHaveLength(requests);
});
