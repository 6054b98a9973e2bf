import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideState, provideStore, Store } from '@ngrx/store';
import { NEVER } from 'rxjs';
import { appStateFeature, selectGroupVideoChatRoomId } from '../../../core/app-state/app-state';
import { AppActions } from '../../../core/app-state/app.actions';
import { GroupMemberStatus } from '../../../core/groups/group';
import type { GroupHeader } from '../../../core/groups/group-header';
import { GroupHeaderService } from '../../../core/groups/group-header.service';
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
      provideRouter([
        { path: 'feed', canActivate: [() => NEVER], children: [] },
        { path: '**', children: [] },
      ]),
      provideStore(),
      provideState(appStateFeature),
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
  ['admin/details', 1440, '/groups/15/members'],
  ['messaging/history', 1440, '/groups/15'],
  ['messaging/history', 390, '/groups/15/messaging/message-users'],
  ['messaging/message-users', 390, '/groups/15'],
])('leads back from %s, %i pixels wide, to %s', async (page, width, target) => {
  vi.stubGlobal('innerWidth', width);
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

it('takes whoever leaves out of the group’s call, and not away from where they are going', async () => {
  const { element } = await show({ groupMemberStatus: Approved });
  const [router, store] = [TestBed.inject(Router), TestBed.inject(Store)];
  store.dispatch(AppActions.groupVideoChatJoin({ roomId: '15-a' }));
  element.querySelector<HTMLElement>('.group-id .btn')!.click();
  document.querySelector<HTMLElement>('.mat-mdc-menu-panel [mat-menu-item]')!.click();
  await eventually(() => document.querySelector<HTMLElement>('mat-dialog-container .primary')!.click());
  await eventually(() => answer('/groups/15/header', { id: 15, groupMemberStatus: Approved }));
  void router.navigateByUrl('/feed');
  answer('/groups/15/members/5/update-status');
  expect(store.selectSignal(selectGroupVideoChatRoomId)()).toBeNull();
  expect(router.currentNavigation()?.extractedUrl.toString()).toBe('/feed');
});

it.each([
  ['ends the group’s call', '15-a', null],
  ['leaves another group’s call alone', '5-a', '5-a'],
])('%s once an administrator has taken the member out', async (_, roomId, expected) => {
  await show({ groupMemberStatus: Approved });
  const store = TestBed.inject(Store);
  store.dispatch(AppActions.groupVideoChatJoin({ roomId }));
  TestBed.inject(GroupHeaderService).getGroupHeaderData(15, true).subscribe();
  answer('/groups/15/header', { id: 15, groupMemberStatus: null });
  TestBed.tick();
  expect(store.selectSignal(selectGroupVideoChatRoomId)()).toBe(expected);
});
