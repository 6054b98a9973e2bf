import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { RequestStatus } from '../../profile/model/request-status';
import { eventually } from '../../testing/eventually';
import { answer, provideTestGateway } from '../../testing/gateway';
import { NoRelationshipsComponent } from './no-relationships.component';
import { UserMentoringService } from './user-mentoring.service';

it('goes on to a tab that has relationships, once they are up to date', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([
        { path: 'mentoring/relationships/pending', component: NoRelationshipsComponent },
        { path: 'mentoring/relationships/current', children: [] },
      ]),
    ],
  });
  const mentoring = TestBed.inject(UserMentoringService);
  const hold = (...statuses: RequestStatus[]) => {
    mentoring.load();
    return () =>
      answer(
        '/mentoring-relations',
        statuses.map((requestStatus, mentoringRelationshipId) => ({ mentoringRelationshipId, requestStatus })),
      );
  };
  hold(RequestStatus.Current)();
  // A new request may be among what is on its way.
  const arrive = hold(RequestStatus.Current);
  const harness = await RouterTestingHarness.create('/mentoring/relationships/pending');
  expect(TestBed.inject(Router).url).toMatch(/pending$/);
  expect(harness.routeNativeElement!.textContent.trim()).toBe('');
  arrive();
  await eventually(() => expect(TestBed.inject(Router).url).toMatch(/current$/));
});
