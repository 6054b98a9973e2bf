/*
 * Calls the service against a test gateway and checks the paths, bodies and results. Each test
 * goes to an address first, then calls a method, and answers the request that follows from it.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { GroupHeaderService } from '../../core/groups/group-header.service';
import { UserApprovalStatus } from '../../core/member/user-approval-status';
import { answer, provideTestGateway } from '../../testing/gateway';
import { GroupAdminService } from './group-admin.service';

describe('what administrators ask of a group', () => {
  const start = async (address: string) => {
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), provideRouter([{ path: '**', children: [] }])],
    });
    // Comes before the service is created, so that the service starts out with the address already
    // in place.
    await TestBed.inject(Router).navigateByUrl(address);
    return TestBed.inject(GroupAdminService);
  };
  const picture = () => Object.assign(new Blob(['x'], { type: 'image/png' }), { fileName: 'boat.png' });

  it('sends a picture only where it was changed, and shows the answer in the header', async () => {
    const service = await start('/groups/15/admin/details');
    const update = { id: 15, name: 'Rowing', website: null, description: '', isLogoModified: true };
    // Both pictures are handed over but only the logo is marked as modified, so the form data has
    // no entry for a banner.
    service.updateGroupDetails({ ...update, isBannerModified: false }, picture(), picture()).subscribe();
    const { request } = answer('/groups/15/admin/details', { id: 15, name: 'Rowing' });
    expect([...(request.body as FormData).keys()]).toEqual(['json', 'logo']);
    expect(TestBed.inject(GroupHeaderService).groupHeader().name).toBe('Rowing');
  });

  // The group is 15 in every row, but the path differs between a group, the portal and an
  // initiative. An object as reply counts as saved; null and 0 end in the error callback although
  // the request itself was answered.
  it.each<[address: string, isInitiative: boolean, path: string, reply: unknown, isSaved: boolean]>([
    ['/groups/15/admin/settings', false, '/groups/15/admin/settings', { groupType: 0 }, true],
    ['/volunteer/admin/settings', false, '/volunteers/15/admin/settings', null, false],
    ['/volunteer/initiatives/15/admin/settings', true, '/volunteers/initiatives/15/admin/extended-settings', 0, false],
  ])('saves the settings of %s at an address of its own', async (address, isInitiative, path, reply, isSaved) => {
    const service = await start(address);
    const [done, refused] = [vi.fn(), vi.fn()];
    service
      .updateGroupSettings({ groupId: 15, isVolunteer: isInitiative, isInitiative }, { groupLabels: [] } as never)
      .subscribe({ next: done, error: refused });
    answer(path, reply);
    expect(isSaved ? done : refused).toHaveBeenCalledOnce();
  });

  it('counts the denied anew after each decision', async () => {
    const service = await start('/groups/15/admin/approval');
    const counts: (number | undefined)[] = [];
    // The subscription stays open, so one call can receive several counts.
    service.getListToolsCounts(15).subscribe((answered) => counts.push(answered?.deniedUsersCount));
    answer('/groups/15/admin/users/count/', { deniedUsersCount: 1 });
    service.UpdatePendingUsers([4, 9], UserApprovalStatus.Denied, 15).subscribe();
    // The decision stands in the path, 2 for denied, and the body holds only the ids of the users.
    expect(answer('/groups/15/admin/users/set-status/2', true).request.body).toEqual([4, 9]);
    // The decision alone triggers this second request; the open subscription then receives 3 after
    // 1.
    answer('/groups/15/admin/users/count/', { deniedUsersCount: 3 });
    expect(counts).toEqual([1, 3]);
  });
});
