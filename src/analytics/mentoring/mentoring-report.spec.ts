import { HttpTestingController, type TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { eventually } from '../../testing/eventually';
import { provideTestGateway } from '../../testing/gateway';
import { ProgramsAnalyticsComponent } from '../program/programs-analytics.component';

it('asks again for what has a period, of the program alone, and tells which part failed', async () => {
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  const fixture = TestBed.createComponent(ProgramsAnalyticsComponent);
  const backEnd = TestBed.inject(HttpTestingController);
  const page = fixture.nativeElement as HTMLElement;
  const sent = (query: string): TestRequest[] =>
    backEnd.match(({ urlWithParams: url }) => url.includes('/mentoring-programs/p1/analytics/') && url.endsWith(query));
  fixture.componentRef.setInput('programId', 'p1');
  TestBed.tick();
  expect(sent('')).toHaveLength(14);

  fixture.debugElement
    .query(By.css('analytics-range'))
    .triggerEventHandler('rangeChange', { from: '2024-01-05', to: '2024-02-06' });
  TestBed.tick();
  const again = sent('?from=2024-01-05&to=2024-02-06');
  expect(again).toHaveLength(11);

  again
    .find(({ request }) => request.url.includes('/mentees?'))!
    .flush({ message: 'No figures today' }, { status: 500, statusText: 'Server Error' });
  await eventually(() => {
    const cards = [...page.querySelectorAll('analytics-card')].filter((card) => card.querySelector('[role=alert]'));
    expect(cards.map((card) => card.querySelector('h2')?.textContent)).toEqual(['Requests by mentee']);
    expect(cards[0]!.textContent).toContain('No figures today');
  });
});
