/*
 * Follows the count of denied users through an approval and a deletion, with one subscription open
 * all the time.
 */
import { TestBed } from '@angular/core/testing';
import { UserApprovalStatus } from '../../../../core/member/user-approval-status';
import { answer, provideTestGateway, requestTo } from '../../../../testing/gateway';
import { ManageUsersService } from './manage-users.service';

it('counts the denied anew after each decision', () => {
  TestBed.configureTestingModule({ providers: [provideTestGateway()] });
  const service = TestBed.inject(ManageUsersService);
  const counts: (number | undefined)[] = [];
  // Answers the count request that is open at that moment. After a decision there is one only once
  // the decision has been answered, so `answer` has to come before `count`.
  const count = (deniedUsersCount: number) =>
    requestTo('/PrepopulatedUsers/ListToolsCount').flush({ content: { deniedUsersCount } });
  service.getListToolsCounts().subscribe((answered) => counts.push(answered?.deniedUsersCount));
  count(25);
  service.UpdatePendingUsers([4], UserApprovalStatus.Approved).subscribe();
  answer('/user/1', true);
  count(24);
  service.DeletePendingUsers([9]).subscribe();
  answer('/User/delete-accounts', true);
  count(23);
  expect(counts).toEqual([25, 24, 23]);
});
