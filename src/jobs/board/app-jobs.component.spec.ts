import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { UsersService } from '../../core/member/users.service';
import { EventLogService } from '../../core/usage-events/event-log.service';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import type { JobSearchRequest } from '../model/job-search';
import { AppJobsComponent } from './app-jobs.component';

const jobs = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => ({
    id: from + index,
    title: `Job ${from + index}`,
    description: '',
    company: { id: 1, name: 'Acme' },
  }));

describe('the job board', () => {
  let harness: RouterTestingHarness;
  const element = () => harness.routeNativeElement!;
  const titles = () => [...element().querySelectorAll('article h2')].map((title) => title.textContent.trim());
  const log = vi.fn();
  const button = (text: string) =>
    [...element().querySelectorAll('button')].find((one) => one.textContent.includes(text));
  /** Other requests of the page stay open: it never gets stable. */
  const settle = async (milliseconds = 0) => {
    for (const pause of [milliseconds, 0, 0]) {
      await vi.advanceTimersByTimeAsync(pause);
      harness.detectChanges();
    }
  };
  const answerSearch = async (data: object[], totalCount: number) => {
    const { request } = answer('/groups/5/jobs/search/', { data, totalCount });
    await settle();
    return request.body as JobSearchRequest;
  };
  const type = async (selector: string, text: string) => {
    const box = element().querySelector<HTMLInputElement>(selector)!;
    box.value = text;
    box.dispatchEvent(new Event('input'));
    await settle(300);
    await settle(600);
  };

  beforeEach(async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
    vi.stubGlobal('innerWidth', 1440);
    vi.stubGlobal(
      'ResizeObserver',
      class {
        observe = vi.fn();
        unobserve = vi.fn();
        disconnect = vi.fn();
      },
    );
    TestBed.configureTestingModule({
      providers: [
        provideTestGateway(),
        provideRouter([{ path: 'groups/:id/jobs', component: AppJobsComponent }]),
        { provide: EventLogService, useValue: { log: log.mockClear() } },
      ],
    });
    TestBed.inject(UsersService).currentUser.set({ id: 7 } as never);
    harness = await RouterTestingHarness.create('/groups/5/jobs');
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  it('shows the first six, and on request the others without a gap', async () => {
    // Rows without a height leave nothing to scroll: the list goes on by itself.
    vi.spyOn(HTMLElement.prototype, 'getClientRects').mockReturnValue([{}] as never);
    expect(await answerSearch(jobs(1, 6), 30)).toMatchObject({ offsetRowsToSkip: 0, maxRowsToFetch: 6 });
    expect(titles()).toHaveLength(6);
    button('seeAll')!.click();
    await settle();
    expect(await answerSearch(jobs(7, 26), 30)).toMatchObject({ offsetRowsToSkip: 6, maxRowsToFetch: 20 });
    expect(await answerSearch(jobs(27, 30), 30)).toMatchObject({ offsetRowsToSkip: 26, maxRowsToFetch: 20 });
    expect(titles()).toEqual(jobs(1, 30).map(({ title }) => title));
    expect(button('seeAll')).toBeUndefined();
  });

  it.each([
    ['posted', jobs(0, 5), jobs(6, 9)],
    ['deleted', jobs(2, 7), jobs(8, 9)],
  ])('neither doubles nor misses one where another was %s since', async (_, first, others) => {
    await answerSearch(jobs(1, 6), 9);
    button('seeAll')!.click();
    await settle();
    const all = [...first, ...others];
    expect(await answerSearch(others, all.length)).toMatchObject({ offsetRowsToSkip: 6 });
    expect(await answerSearch(first, all.length)).toMatchObject({ offsetRowsToSkip: 0, maxRowsToFetch: 6 });
    expect(titles()).toEqual(all.map(({ title }) => title));
  });

  it('advises another search only where something was looked for', async () => {
    await answerSearch([], 0);
    expect(element().textContent).toContain('noJobsAtTheMoment');
    expect(element().textContent).not.toContain('tryFewerFilters');
    await type('zn-search input', 'baker');
    await answerSearch([], 0);
    expect(element().textContent).toContain('tryFewerFilters');
    // There may well be jobs, as the next answer will tell.
    await type('zn-search input', '');
    expect(element().textContent).not.toContain('noJobsAtTheMoment');
  });

  it('answers the latest question only, and forgets the filters on request', async () => {
    await answerSearch(jobs(1, 2), 2);
    await type('zn-search input', ' Baker ');
    const older = requestTo('/groups/5/jobs/search/');
    await type('input[formcontrolname=jobTitle]', 'night');
    expect(older.cancelled).toBe(true);
    expect(await answerSearch(jobs(3, 3), 1)).toMatchObject({ freeText: 'baker', jobTitle: 'night' });
    expect(titles()).toEqual(['Job 3']);

    button('reset')!.click();
    await settle(600);
    expect(await answerSearch(jobs(1, 1), 1)).toMatchObject({ freeText: 'baker', jobTitle: '' });
    expect(element().querySelector<HTMLInputElement>('input[formcontrolname=jobTitle]')!.value).toBe('');
    harness.fixture.destroy();
    expect(log.mock.calls.map((call) => call.slice(1) as unknown[])).toEqual([
      ['job_search', { group_id: '5', keywords: 'baker' }],
      ['job_search_filters', { group_id: '5', type: 'jobTitle' }],
    ]);
  });
});
