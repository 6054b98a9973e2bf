/*
 * Follows one member's rights through three stages: nothing loaded, platform rights loaded, and
 * group rights loaded as well. The same three questions are put at each stage, so a change in one
 * answer shows which source it came from.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { answer, provideTestGateway } from '../../testing/gateway';
import { GroupHeaderService } from '../groups/group-header.service';
import { ZnAuthService } from '../sign-in/zn-auth.service';
import { RightsService } from './rights.service';

it('refuses what is refused, in a group by its own rights, and everything until the rights are there', async () => {
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([{ path: '**', children: [] }])] });
  await TestBed.inject(Router).navigateByUrl('/groups/5/feed');
  const rights = TestBed.inject(RightsService);
  // A function, so that the rights are asked afresh each time. The names are in lower case
  // although the answers spell them `CreateEvents`.
  const mayPost = () => [rights.may('createevents'), rights.may('createjobs'), rights.may('createjobs', 5)];
  expect(mayPost()).toEqual([false, false, false]);

  TestBed.inject(ZnAuthService).getPermissions().subscribe();
  answer('/Account/Permissions', [
    { actionTitle: 'CreateEvents', isAuthorized: true },
    { actionTitle: 'CreateJobs', isAuthorized: false },
  ]);
  // The group's answer is still no, since its header hasn't come yet.
  expect(mayPost()).toEqual([true, false, false]);

  TestBed.inject(GroupHeaderService).getGroupHeaderData(5).subscribe();
  answer('/groups/5/header', { id: 5, actions: [{ actionTitle: 'CreateJobs', isAuthorized: true }] });
  // Group 5 allows what the platform refuses, and the platform's own answer stays no.
  expect(mayPost()).toEqual([true, false, true]);
});
