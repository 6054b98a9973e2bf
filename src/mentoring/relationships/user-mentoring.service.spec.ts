/*
 * Checks the service that holds the member's relationships, with a test gateway in place of the
 * back end. Tests fill the list through hold, which loads and answers in one go, and then look at
 * the signals derived from it. Requests are answered by hand, so a test decides what is still on
 * its way when something else happens. The router is real but leads every address to one empty
 * page, so a navigation can be judged by its address alone.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { MemberScope } from '../../core/member/member-scope';
import { RequestStatus } from '../../profile/model/request-status';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import type { MentoringRelationship } from './mentoring-relationship';
import { RequestDirection } from './request-direction';
import { UserMentoringService } from './user-mentoring.service';

const { Pending, Current, Past } = RequestStatus;
const { Received, Sent, Admin } = RequestDirection;

@Component({ template: '' })
class PageComponent {}

describe('UserMentoringService', () => {
  let service: UserMentoringService;
  let router: Router;

  // Makes one entry for each pair, with its position as the id: the first pair is entry(0) and is
  // changed at "/mentoring-relations/0". Without arguments the answer is an empty list.
  const hold = (...list: [status: RequestStatus, direction: RequestDirection][]): void => {
    service.load();
    answer(
      '/mentoring-relations',
      list.map(([requestStatus, requestDirection], mentoringRelationshipId) => ({
        mentoringRelationshipId,
        requestStatus,
        requestDirection,
      })),
    );
  };
  // Reads the list at each call, because an update puts a new object in the place of the changed
  // entry.
  const entry = (index: number): MentoringRelationship => service.mentoringRequests()![index]!;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideTestGateway(), provideRouter([{ path: '**', component: PageComponent }])],
    });
    service = TestBed.inject(UserMentoringService);
    router = TestBed.inject(Router);
  });

  it('asks once however many pages want the list, counts what waits, and forgets it with the member', () => {
    // Still unanswered when hold loads again. The service ignores a load while another is under
    // way, so there is a single request to answer.
    service.load();
    hold([Past, Received], [Pending, Admin], [Pending, Sent], [Pending, Received]);
    expect(service.statuses()).toEqual([Pending, Past]);
    // Three entries are pending, but only the received one waits for the member. The others were
    // sent by the member or brought about by Admin.
    expect(service.waitingCount()).toBe(1);

    TestBed.inject(MemberScope).end();
    expect(service.mentoringRequests()).toBeNull();
    expect(service.waitingCount()).toBe(0);
  });

  it('keeps the list that it has when a new one does not arrive', () => {
    hold([Current, Sent]);
    service.load();
    requestTo('/mentoring-relations').flush(null, { status: 500, statusText: 'Broken' });
    expect(service.hasFailed()).toBe(true);
    expect(service.statuses()).toEqual([Current]);
    hold();
    expect(service.hasFailed()).toBe(false);
    expect(service.mentoringRequests()).toEqual([]);
  });

  it('changes a status once the back end has', () => {
    hold([Pending, Received], [Pending, Sent]);
    // The service passes the error on after its own handling, so the subscriber needs a handler,
    // or RxJS would report it as unhandled.
    service.updateRequest(entry(0), Current).subscribe({ error: () => undefined });
    requestTo('/mentoring-relations/0').flush(null, { status: 400, statusText: 'No room' });
    expect(service.statuses()).toEqual([Pending]);

    // The refusal has started a new load that is still open. The entry is unchanged, so the same
    // update can be tried again.
    service.updateRequest(entry(0), Current).subscribe();
    expect(answer('/mentoring-relations/0', true).request.body).toEqual({ requestStatus: Current });
    expect(service.statuses()).toEqual([Pending, Current]);
    expect(entry(0).startDate).toBeTruthy();
  });

  it('forgets a list that was asked for before an answer was given', () => {
    hold([Pending, Received]);
    service.load();
    // On its way when the change is stored, so its answer might still carry the old status.
    const before = requestTo('/mentoring-relations');
    service.updateRequest(entry(0), Current).subscribe();
    answer('/mentoring-relations/0', true);
    // The old request is cancelled, yet loading goes on because a new one has taken its place.
    // Until that is answered, the list shows the change made locally.
    expect([before.cancelled, service.isLoading(), service.statuses()]).toEqual([true, true, [Current]]);
    answer('/mentoring-relations', []);
    expect([service.isLoading(), service.statuses()]).toEqual([false, []]);
  });

  it.each([
    ['the bare address', '/mentoring/relationships', '/mentoring/relationships/current'],
    ['a tab whose last entry has gone', '/mentoring/relationships/pending', '/mentoring/relationships/current'],
    ['another page', '/feed', '/feed'],
  ])('goes on from %s', async (_, from, to) => {
    // Past comes first in the data, but Current comes first in the order of the tabs, so that is
    // where the member is led.
    hold([Past, Received], [Current, Received]);
    await router.navigateByUrl(from);
    // Set up after the first navigation, so that only calls by openFirstStatus are recorded. From
    // "/feed" there is none, and the wait below ends at once.
    const navigate = vi.spyOn(router, 'navigateByUrl');
    service.openFirstStatus();
    await Promise.all(navigate.mock.results.map(({ value }) => value as Promise<boolean>));
    expect(router.url).toBe(to);
  });
});
