import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { UsersService } from '../../core/member/users.service';
import { answer, provideTestGateway } from '../../testing/gateway';
import { EventEditPermissionGuard } from './event-form.guards';
import { EventsService } from '../services/events.service';
import { eventually } from '../../testing/eventually';

it.each([
  ['an administrator', '12', { isSchoolAdmin: true }, null, undefined, '/edit/12'],
  ['whoever comes from its page', '12', {}, 12, undefined, '/edit/12'],
  ['whoever comes from the page of another event', '12', {}, 11, false, '/errors/404'],
  ['whoever the back end lets', '12', {}, null, true, '/edit/12'],
  ['nobody who asks for no event', 'abc', { isSchoolAdmin: true }, null, undefined, '/errors/404'],
])('opens the form of an event to %s', async (_, id, me, editableId, isAllowed, address) => {
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([
        { path: 'edit/:eventId', canActivate: [EventEditPermissionGuard], children: [] },
        { path: 'errors/404', children: [] },
      ]),
    ],
  });
  TestBed.inject(UsersService).currentUser.set({ id: 7, ...me } as never);
  TestBed.inject(EventsService).editableEventId.set(editableId);
  const router = TestBed.inject(Router);
  const navigation = router.navigateByUrl(`/edit/${id}`);
  if (isAllowed !== undefined) {
    await eventually(() => answer('/Events/edit-permissions/12', isAllowed));
  }
  await navigation;
  expect(router.url).toBe(address);
});
