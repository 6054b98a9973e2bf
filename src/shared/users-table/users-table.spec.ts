import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { provideRouter } from '@angular/router';
import { of, Subject } from 'rxjs';
import { UserApprovalStatus } from '../../core/member/user-approval-status';
import type { PlatformEvent } from '../../core/usage-events/platform-event';
import { eventually } from '../../testing/eventually';
import { provideTestGateway } from '../../testing/gateway';
import { DeniedAndDeletedUsersComponent } from './denied-and-deleted-users.component';
import type { UserApprovalItem } from './user-base-actions';
import { UsersTableComponent } from './users-table.component';

describe('the table of people to approve', () => {
  const people = ['Ann Lee', 'Bo Lee', 'Cy Ray'].map((name, index) => {
    const [firstName = '', lastName = ''] = name.split(' ');
    return { id: index + 1, firstName, lastName, photoUrl: '', userTypeIds: '', createDate: '2026-06-12T10:00:00' };
  }) satisfies UserApprovalItem[];

  const { Pending, Approved, Denied, Deleted } = UserApprovalStatus;

  it.each([
    ['who waits, approves', 'approve', Pending, null, ['UpdatePendingUsers', Approved, null]],
    ['who waits, denies in a group', 'deny', Pending, 7, ['UpdatePendingUsers', Denied, 7]],
    ['who waits, deletes without an account', 'delete', Pending, null, ['UpdatePendingUsers', Deleted, null]],
    ['who was denied, deletes with the account', 'delete', Denied, null, ['DeletePendingUsers', null]],
  ])('%s', async (_, action, status, id, [operation, ...details]) => {
    const host = {
      getUsers: vi.fn(() => of(people)),
      UpdatePendingUsers: vi.fn(() => of(true)),
      DeletePendingUsers: vi.fn(() => of(true)),
      DownloadUsersXlsx: vi.fn(),
      getListToolsCounts: vi.fn(),
    };
    const open = vi.fn(() => ({ afterClosed: () => of(true) }));
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), provideRouter([]), { provide: MatDialog, useValue: { open } }],
    });
    const fixture = TestBed.createComponent(UsersTableComponent);
    fixture.componentRef.setInput('userBaseActions', host);
    fixture.componentRef.setInput('usersStatus', status);
    fixture.componentRef.setInput('id', id);
    await fixture.whenStable();
    expect(host.getUsers).toHaveBeenCalledWith(status, id);

    const page = fixture.nativeElement as HTMLElement;
    const boxes = page.querySelectorAll<HTMLInputElement>('tbody input');
    [boxes[0], boxes[2]].forEach((box) => box!.click());
    // Who is hidden by the search stays out of it.
    const search = page.querySelector<HTMLInputElement>('zn-search input')!;
    search.value = 'LEE';
    search.dispatchEvent(new Event('input'));
    await eventually(() => expect(page.querySelectorAll('tbody tr')).toHaveLength(2));

    [...page.querySelectorAll('button')].find(({ textContent }) => textContent.trim().endsWith(action))!.click();
    await eventually(() => expect(page.querySelectorAll('tbody tr')).toHaveLength(1));
    expect(host[operation as 'UpdatePendingUsers']).toHaveBeenCalledExactlyOnceWith([1], ...details);
    expect(JSON.stringify(open.mock.calls)).toContain('ThisUser');
    const events = TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('/platform-event'));
    expect(events.map(({ request }) => (request.body as PlatformEvent).extra_fields['group_id'])).toEqual(
      status === Pending ? [id?.toString()] : [],
    );

    search.value = '';
    search.dispatchEvent(new Event('input'));
    await eventually(() => expect(page.querySelectorAll('tbody tr')).toHaveLength(2));
    expect(page.querySelectorAll('tbody input:checked')).toHaveLength(0);
  });

  it('keeps who is ticked while a decision about others is on its way', async () => {
    const answer = new Subject<boolean>();
    const host = { getUsers: () => of(people), UpdatePendingUsers: () => answer };
    const open = () => ({ afterClosed: () => of(true) });
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), provideRouter([]), { provide: MatDialog, useValue: { open } }],
    });
    const fixture = TestBed.createComponent(UsersTableComponent);
    fixture.componentRef.setInput('userBaseActions', host);
    await fixture.whenStable();

    const page = fixture.nativeElement as HTMLElement;
    page.querySelector<HTMLInputElement>('tbody input')!.click();
    await fixture.whenStable();
    page.querySelector<HTMLElement>('.bulk button')!.click();
    await eventually(() => expect(answer.observed).toBe(true));
    page.querySelector<HTMLInputElement>('tbody input')!.click();
    await fixture.whenStable();
    answer.next(true);
    await fixture.whenStable();
    expect(page.querySelectorAll('tbody input:checked')).toHaveLength(1);
  });

  it('keeps its ticks while the dialog of denied people is closed, but not for whom others have admitted', async () => {
    const getUsers = vi.fn(() => of(people));
    TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
    const fixture = TestBed.createComponent(DeniedAndDeletedUsersComponent);
    const host = { getUsers, getListToolsCounts: () => of({ deniedUsersCount: 3 }) };
    fixture.componentRef.setInput('extendedUserActions', host);
    await fixture.whenStable();
    expect(getUsers).not.toHaveBeenCalled();

    const page = fixture.nativeElement as HTMLElement;
    const open = async () => {
      page.querySelector<HTMLElement>('[aria-haspopup=dialog]')!.click();
      await fixture.whenStable();
    };
    await open();
    page.querySelectorAll<HTMLInputElement>('tbody input').forEach((box) => box.click());
    page.querySelector<HTMLElement>('#x-button')!.click();
    await fixture.whenStable();
    getUsers.mockReturnValue(of(people.slice(1)));
    await open();
    expect(page.querySelectorAll('tbody input:checked')).toHaveLength(2);
  });
});
