import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import type { CurrentUser } from '../../core/member/current-user';
import { UsersService } from '../../core/member/users.service';
import { answer, provideTestGateway } from '../../testing/gateway';
import { CreateGroupGuard } from './create-group.guard';

it.each([
  ['whoever is not refused', [{ actionTitle: 'CreateJobs', isAuthorized: false }], false, 'true'],
  ['whoever has the right by name', [{ actionTitle: 'CreateGroup', isAuthorized: true }], false, 'true'],
  ['nobody who is refused', [{ actionTitle: 'createGroup', isAuthorized: false }], false, '/groups'],
  ['administrators in any case', [{ actionTitle: 'CreateGroup', isAuthorized: false }], true, 'true'],
])('lets %s create a group', (_, permissions, isSchoolAdmin, expected) => {
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  TestBed.inject(UsersService).currentUser.set({ id: 1, isSchoolAdmin } as CurrentUser);
  let result: unknown;
  TestBed.inject(CreateGroupGuard)
    .canActivate()
    .subscribe((answered) => (result = answered));
  answer('/Account/Permissions', permissions);
  expect(String(result)).toBe(expected);
});
