import { TestBed } from '@angular/core/testing';
import { eventually } from '../../testing/eventually';
import { provideTestGateway, requestTo } from '../../testing/gateway';
import { csvOf, injectReportPart } from './report-part';
import { fromPicked, lastMonths, rangeQuery, toPicked } from './report-range';

describe('the period of a report', () => {
  it.each([
    [6, new Date(2024, 8, 4), '2024-03-04', '2024-09-04'],
    [6, new Date(2024, 7, 31), '2024-02-29', '2024-08-31'],
    [3, new Date(2025, 1, 10), '2024-11-10', '2025-02-10'],
  ])('begins %s months before its end', (months, today, from, to) => {
    expect(lastMonths(months, today)).toEqual({ from, to });
  });

  it('keeps its days on the way to the picker and back, and refuses missing ones', () => {
    const range = { from: '2024-03-05', to: '2024-09-04' };
    expect(fromPicked(toPicked(range))).toEqual(range);
    expect(fromPicked({ ...toPicked(range), startDate: null })).toBeNull();
    expect(fromPicked({ ...toPicked(range), endDate: new Date('nonsense') })).toBeNull();
    expect(csvOf(`/analytics/jobs/posts${rangeQuery(range)}`)).toBe(
      '/analytics/jobs/posts/csv?from=2024-03-05&to=2024-09-04',
    );
  });
});

it('completes lines that have no points, also those that tell their total', async () => {
  TestBed.configureTestingModule({ providers: [provideTestGateway()] });
  const part = TestBed.runInInjectionContext(() => injectReportPart(() => '/report'));
  TestBed.tick();
  requestTo('/report').flush([{ name: 'Likes' }, { name: 'First goal', value: 0 }]);
  await eventually(() => expect(part.value()).toMatchObject([{ series: [] }, { series: [] }]));
});
