import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { answer, provideTestGateway } from '../../../testing/gateway';
import { RunningMatchComponent } from './running-match.component';

it('tells of a match until it is over', () => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  const fixture = TestBed.createComponent(RunningMatchComponent);
  const ended = vi.fn();
  fixture.componentInstance.ended.subscribe(ended);
  fixture.componentRef.setInput('programId', 'abc');
  const hear = (isRunning: boolean) => {
    fixture.detectChanges();
    answer('/mentoring-programs/abc/auto-match/manage-relationships/is-active', isRunning);
    fixture.detectChanges();
    return (fixture.nativeElement as HTMLElement).textContent.includes('autoMatch_CalculatingMatches');
  };
  expect(hear(true)).toBe(true);
  vi.advanceTimersByTime(10_000);
  expect(ended).not.toHaveBeenCalled();
  expect(hear(false)).toBe(false);
  expect(ended).toHaveBeenCalledOnce();
  vi.useRealTimers();
});
