import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { provideRouter } from '@angular/router';
import { of } from 'rxjs';
import { answer, provideTestGateway, requestTo } from '../../../testing/gateway';
import { RunningMatchComponent } from './running-match.component';

const isActive = '/mentoring-programs/abc/auto-match/manage-relationships/is-active';

afterEach(() => vi.useRealTimers());

function createPage() {
  vi.useFakeTimers();
  TestBed.configureTestingModule({
    providers: [
      provideTestGateway(),
      provideRouter([]),
      { provide: MatDialog, useValue: { open: () => ({ afterClosed: () => of(true) }) } },
    ],
  });
  const fixture = TestBed.createComponent(RunningMatchComponent);
  const ended = vi.fn();
  fixture.componentInstance.ended.subscribe(ended);
  fixture.componentRef.setInput('programId', 'abc');
  const page = fixture.nativeElement as HTMLElement;
  const hear = (isRunning: boolean) => {
    fixture.detectChanges();
    answer(isActive, isRunning);
    fixture.detectChanges();
    return page.textContent.includes('autoMatch_CalculatingMatches');
  };
  return { ended, hear, page };
}

it('tells of a match until it is over', () => {
  const { ended, hear } = createPage();
  expect(hear(true)).toBe(true);
  vi.advanceTimersByTime(10_000);
  requestTo(isActive).error(new ProgressEvent('error'));
  vi.advanceTimersByTime(10_000);
  expect(ended).not.toHaveBeenCalled();
  expect(hear(false)).toBe(false);
  expect(ended).toHaveBeenCalledOnce();
});

it('asks no more about a match that was stopped', async () => {
  const { ended, hear, page } = createPage();
  hear(true);
  vi.advanceTimersByTime(10_000);
  const question = requestTo(isActive);
  page.querySelector('button')!.click();
  await vi.advanceTimersByTimeAsync(0);
  answer('/mentoring-programs/abc/auto-match/manage-relationships/cancel', true);
  expect([question.cancelled, ended.mock.calls.length]).toEqual([true, 1]);
});
